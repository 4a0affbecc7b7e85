/*
 * Indexes the portal content once, on construction, and answers lookups by id, time, hero level
 * and stage. Portals and stages are found by id, and the schedule is searched in the order content
 * lists it. Difficulty and reward records are sorted into arrays, where level or stage minus one
 * is the place. Methods named Find give null when nothing matches, while those named Get need an
 * existing key or place.
 */
namespace Corvel.Model;

/// <summary>
/// The portals and their schedule. Difficulty and rewards are places in a list, so content gives a record for every hero
/// level and every stage, without gaps.
/// </summary>
[ContentTypeProvider("PortalData", "JsonPortalData", "JsonPortalData", typeof(PortalContainer), false)]
public sealed class PortalProvider : IPortalProvider, IContentProvider
{
    readonly OrderedDictionary<string, PortalDefinition> _definitions;
    readonly OrderedDictionary<string, StageDefinition> _stageDefinitions;
    readonly IReadOnlyList<PortalScheduleDefinition> _scheduleDefinitions;
    readonly IReadOnlyList<RelicDefinition> _relicDefinitions;
    readonly PortalDynamicDifficultyDefinition[] _dynamicDifficultDefinitions;
    readonly OrderedDictionary<PortalBattleType, PortalDynamicRewardDefinition>[] _dynamicRewardDefinitions;

    public PortalProvider(PortalContainer container)
    {
        _definitions = container.PortalDefinitions.ToOrderedDictionary(portal => portal.Id);
        _stageDefinitions = container.StageDefinitions.ToOrderedDictionary(stage => stage.Id);
        _scheduleDefinitions = container.PortalScheduleDefinitions;
        _relicDefinitions = container.RelicDefinitions;
        // An invalid relic stops the construction here, before a run can be offered it.
        foreach (var relic in _relicDefinitions)
            relic.ThrowIfInvalid();
        // Sorting makes the place follow the level: records for levels 3, 1 and 2 end up at 0, 1
        // and 2 in the order 1, 2, 3.
        _dynamicDifficultDefinitions =
            [.. container.PortalDynamicDifficultyDefinitions.OrderBy(difficulty => difficulty.AverageHeroLevel)];
        // One entry per stage in rising order, keyed inside by battle type. The stage number
        // itself isn't kept as a key, so stages 1, 2 and 4 would put stage 4 where 3 is looked up.
        _dynamicRewardDefinitions =
        [
            .. from reward in container.PortalDynamicRewardDefinitions
               group reward by reward.PortalStage into stage
               orderby stage.Key
               select stage.ToOrderedDictionary(reward => reward.StageNodeType),
        ];
    }

    public IReadOnlyCollection<PortalDefinition> Definitions => _definitions.Values;

    public IReadOnlyList<RelicDefinition> RelicDefinitions => _relicDefinitions;

    public IReadOnlyList<PortalDynamicDifficultyDefinition> DynamicDifficultyDefinitions => _dynamicDifficultDefinitions;

    public IEnumerable<PortalDynamicRewardDefinition> DynamicRewardDefinitions =>
        _dynamicRewardDefinitions.SelectMany(stage => stage.Values);

    public IReadOnlyList<PortalScheduleDefinition> ScheduleDefinitions => _scheduleDefinitions;

    public PortalDefinition GetDefinition(string id) => _definitions[id];

    public PortalDefinition? FindDefinition(long time) =>
        FindScheduleDefinition(time) is { } schedule ? GetDefinition(schedule.PortalId) : null;

    /// <summary>
    /// Both ends belong to the window. With windows 0 to 10 and 10 to 20, time 10 gives whichever
    /// is listed first.
    /// </summary>
    public PortalScheduleDefinition? FindScheduleDefinition(long time) =>
        _scheduleDefinitions.FirstOrDefault(schedule => schedule.StartDate <= time && time <= schedule.EndDate);

    public StageDefinition? FindStageDefinition(string id) => _stageDefinitions.GetValueOrDefault(id);

    /// <summary>
    /// Levels count from 1; level 0 or one above the last record throws.
    /// </summary>
    public PortalDynamicDifficultyDefinition GetDynamicDifficultyDefinition(int averageHeroLevel) =>
        _dynamicDifficultDefinitions[averageHeroLevel - 1];

    /// <summary>
    /// Throws both for a stage out of range and for a battle type without a record in that stage.
    /// </summary>
    public PortalDynamicRewardDefinition GetDynamicRewardDefinition(int portalStage, PortalBattleType portalBattleType) =>
        _dynamicRewardDefinitions[portalStage - 1][portalBattleType];

    /// <summary>
    /// The keys are the field names, so renaming a field changes what callers look up.
    /// </summary>
    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new OrderedDictionary<string, object?>
    {
        [nameof(_definitions)] = _definitions,
        [nameof(_scheduleDefinitions)] = _scheduleDefinitions,
        [nameof(_stageDefinitions)] = _stageDefinitions,
        [nameof(_relicDefinitions)] = _relicDefinitions,
        [nameof(_dynamicDifficultDefinitions)] = _dynamicDifficultDefinitions,
        [nameof(_dynamicRewardDefinitions)] = _dynamicRewardDefinitions,
    };
}
