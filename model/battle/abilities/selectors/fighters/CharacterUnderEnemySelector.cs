/*
 * Leads from the enemy's place to gem columns, from those to character slots and from the slots to
 * the characters of the source, anew on each draw. The selection type sets the order of the pool,
 * of which the base class takes the first one that the filter leaves.
 */
namespace Corvel.Model.Battle.Ability.Selector;

using static Corvel.Model.Battle.Ability.TargetSelectorsDataTypes;

/// <summary>Draws the characters who stand below the enemy that owns the ability.</summary>
public sealed class CharacterUnderEnemySelector : SourceSelectorBase<CharacterBattleModel>
{
    readonly EnemyBattleModel _owner;
    readonly IRandomModel _randomModel;
    readonly int _maxSelectionCount;
    readonly ColumnsSelectionType _selectionType;

    public CharacterUnderEnemySelector(
        IBattleEntity owner,
        IModelSource<CharacterBattleModel> source,
        ColumnsSelectionType selectionType,
        bool allowRepeat,
        int maxSelectionCount,
        bool canSelectDeadTargets,
        IRandomModel randomModel,
        ITargetFilter<CharacterBattleModel> filter)
        : base(source, maxSelectionCount, canSelectDeadTargets, allowRepeat, filter)
    {
        var enemyBattleModel = owner as EnemyBattleModel;
        enemyBattleModel.ThrowIfNull(nameof(enemyBattleModel));
        randomModel.ThrowIfNull(nameof(randomModel));
        _owner = enemyBattleModel;
        _randomModel = randomModel;
        _maxSelectionCount = maxSelectionCount;
        _selectionType = selectionType;
    }

    /// <summary>
    /// An enemy at position 2 with width 2 covers gem column 1 alone (2 / 2 to 3 / 2); in a team of
    /// four that column lies over slots 0 and 1.
    /// </summary>
    protected override void GenerateOriginalPool(
        SelectionState<CharacterBattleModel> selectionState, List<CharacterBattleModel> pool)
    {
        var columns = TargetSelectorsHelper.GetColumnsUnderEnemy(_owner);
        // The slots index Source.Models later on, so the team size must be the count of that same
        // list, not of the living alone.
        var slots = TargetSelectorsHelper.GetCharactersSlotsUnderColumns(columns, Source.Models.Count);
        switch (_selectionType)
        {
            case ColumnsSelectionType.All:
                AddCharacters(selectionState, slots, pool, slots.Count);
                break;
            case ColumnsSelectionType.Random:
                AddCharacters(selectionState, slots, pool, slots.Count);
                pool.Shuffle(_randomModel);
                break;
            case ColumnsSelectionType.Center:
                // Slots 0, 1, 2 become 1, 0, 2. With a limit of 2 the pool is 1 and 0, but if 0
                // cannot be drawn, 2 moves up, since only characters who entered the pool count
                // towards the limit.
                AddCharacters(selectionState, TargetSelectorsHelper.FromCenterOut(slots), pool, _maxSelectionCount);
                break;
        }
    }

    void AddCharacters(
        SelectionState<CharacterBattleModel> selectionState, List<int> slots, List<CharacterBattleModel> pool, int limit)
    {
        for (var i = 0; i < slots.Count && pool.Count < limit; i++)
        {
            var character = Source.Models[slots[i]];
            if (CanBeDrawn(selectionState, character)) pool.Add(character);
        }
    }
}
