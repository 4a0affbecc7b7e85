/*
 * Gathers the other gems whose Faction equals that of the picked one, filters and shuffles them,
 * and cuts the list to the allowed number.
 */
namespace Corvel.Model.Battle.Ability.Selector;

/// <summary>Adds random gems that have the colour of the picked one.</summary>
public sealed class ManualGemAndSameColorSelector : ManualGemSelector
{
    readonly int _maxAdditionalTargetCount;
    readonly IRandomModel _randomModel;

    /// <param name="targetCount">Counts the picked gem too.</param>
    public ManualGemAndSameColorSelector(
        IReadOnlyGridModel<Gem> source, int targetCount, IRandomModel randomModel, ITargetFilter<GridIndex> filter)
        : base(source, filter)
    {
        randomModel.ThrowIfNull("");
        // A targetCount of 3 leaves room for 2 more; 1 leaves none.
        _maxAdditionalTargetCount = targetCount - 1;
        _randomModel = randomModel;
    }

    protected override List<GridIndex> GetAdditionalTargets(GridIndex mainTarget)
    {
        // Filtered before the cut, so rejected gems use up no place. The shuffle happens even when
        // the picked gem itself then fails the filter.
        var gems = Filter(GetAllSameColorGems(mainTarget)).Shuffle(_randomModel);
        if (gems.Count > _maxAdditionalTargetCount)
            gems.RemoveRange(_maxAdditionalTargetCount, gems.Count - _maxAdditionalTargetCount);
        return gems;
    }

    List<GridIndex> GetAllSameColorGems(GridIndex mainTarget)
    {
        var color = Source.GetTileAt(mainTarget).Faction;
        var others = Source.GetAllCells();
        // The base class lists the picked cell itself; kept here, it would appear twice.
        others.RemoveAll(cell => cell == mainTarget || Source.GetTileAt(cell).Faction != color);
        return others;
    }
}
