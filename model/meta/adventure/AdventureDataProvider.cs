/*
 * Indexes the records of one AdventureDataContainer and answers lookups from them. The constructor
 * builds the dictionaries and arrays once, and the readonly fields are shared by all parts of the
 * class. Records asked for by id sit in dictionaries, while those read whole, by scan or by
 * position stay in lists. GetDataForValidation lists what is to be checked, this provider
 * included, and ThrowIfInvalid holds the checks that span several records.
 */
namespace Corvel.Model;

using System.Diagnostics.CodeAnalysis;

/// <summary>The adventures of the game, read when the player first sets out on one.</summary>
[ContentTypeProvider("AdventureData", "JsonAdventureData", "JsonAdventureData", typeof(AdventureDataContainer), true)]
public sealed partial class AdventureDataProvider : IAdventureDefinitionProvider, IValidData
{
    readonly IReadOnlyList<AdventureMissionDefinition> _adventureMissionDefinitions;
    readonly IReadOnlyList<AdventureQuestDefinition> _questDefinitions;
    readonly IReadOnlyList<AdventureConfigDefinition> _configDefinitions;
    /// <summary>
    /// Position is the key: index 0 belongs to average hero level 1.
    /// </summary>
    readonly IReadOnlyList<AdventureDynamicDifficultyDefinition> _adventureDynamicDifficultyDefinitions;
    readonly string[] _campaignDefinitionIds;
    /// <summary>
    /// Keyed by the id of the campaign that the record refers to, so a campaign has at most one
    /// such record here.
    /// </summary>
    readonly OrderedDictionary<string, PowerGatedCampaignDefinition> _powerGatedCampaignDefinitionsByCampaignDefinitionId;
    readonly OrderedDictionary<string, CampaignDefinition> _campaignDefinitionsById;
    readonly OrderedDictionary<string, AdventureMapDefinition> _adventureMapDefinitionsById;
    readonly OrderedDictionary<string, AdventureRewardDefinition> _rewardDefinitionsById;
    readonly OrderedDictionary<string, AdventureStageDefinition> _adventureStageDefinitionsById;
    readonly OrderedDictionary<string, AdventureBackgroundTilesetDefinition> _backgroundTilesetDefinitionsById;
    readonly OrderedDictionary<string, AdventureHiddenAreaSequenceDefinition> _hiddenAreaSequenceDefinitionsById;
    readonly OrderedDictionary<string, AdventurePuzzleDefinition> _puzzleDefinitionsById;
    readonly OrderedDictionary<string, AdventureScheduledUnlockDefinition> _scheduledUnlockDefinitions;
    readonly OrderedDictionary<string, AdventureRelicDefinition> _relicDefinitionsById;
    /// <summary>
    /// The relics of type Ability, the same objects as in _relicDefinitionsById.
    /// </summary>
    readonly AdventureRelicDefinition[] _abilityRelicDefinitions;
    /// <summary>
    /// Serves lookup by id only; questions that depend on order or time go through the
    /// EventCampaignDefinitions list.
    /// </summary>
    readonly Dictionary<string, EventCampaignDefinition> _eventCampaignDefinitionsById;
    /// <summary>
    /// Keyed by stage, not by an id of the effects, so a stage has at most one record here.
    /// </summary>
    readonly OrderedDictionary<string, AdventureStageEffectsDefinition> _stageEffectsByStageId;

    public AdventureDataProvider(AdventureDataContainer container)
    {
        CampaignDefinitions = container.CampaignDefinitions;
        TileAssetDefinitions = container.TileAssetDefinitions;
        EventCampaignDefinitions = container.EventCampaignDefinitions;
        _adventureMissionDefinitions = container.AdventureMissionDefinitions;
        _questDefinitions = container.QuestDefinitions;
        _configDefinitions = container.ConfigDefinitions;
        _adventureDynamicDifficultyDefinitions = container.AdventureDynamicDifficultyDefinitions;
        // This array and the dictionaries below are built once: a record added to a container list
        // afterwards would not show up in them.
        _campaignDefinitionIds = [.. container.CampaignDefinitions.Select(campaign => campaign.Id)];
        _powerGatedCampaignDefinitionsByCampaignDefinitionId =
            container.PowerGatedCampaignDefinitions.ToOrderedDictionary(campaign => campaign.CampaignDefinitionId);
        _campaignDefinitionsById = container.CampaignDefinitions.ToOrderedDictionary(campaign => campaign.Id);
        _adventureMapDefinitionsById = container.AdventureMapDefinitions.ToOrderedDictionary(map => map.Id);
        _rewardDefinitionsById = container.RewardDefinitions.ToOrderedDictionary(reward => reward.Id);
        _adventureStageDefinitionsById = container.AdventureStageDefinitions.ToOrderedDictionary(stage => stage.Id);
        _backgroundTilesetDefinitionsById =
            container.AdventureBackgroundTilesetDefinitions.ToOrderedDictionary(tileset => tileset.Id);
        _hiddenAreaSequenceDefinitionsById =
            container.HiddenAreaSequenceDefinitions.ToOrderedDictionary(sequence => sequence.Id);
        _puzzleDefinitionsById = container.PuzzleDefinitions.ToOrderedDictionary(puzzle => puzzle.Id);
        _scheduledUnlockDefinitions = container.ScheduledUnlockDefinitions.ToOrderedDictionary(unlock => unlock.Id);
        _relicDefinitionsById = container.RelicDefinitions.ToOrderedDictionary(relic => relic.Id);
        // Filtered once here, so that GetAbilityRelicDefinitions need not search the relics on
        // each call.
        _abilityRelicDefinitions = [.. container.RelicDefinitions.Where(relic => relic.RelicType == RelicType.Ability)];
        // ToDictionary throws ArgumentException on a repeated id, so such event data stops the
        // provider from being created.
        _eventCampaignDefinitionsById = container.EventCampaignDefinitions.ToDictionary(campaign => campaign.Id);
        _stageEffectsByStageId = container.StageEffectsDefinitions.ToOrderedDictionary(effects => effects.StageId);
    }

    public IReadOnlyList<CampaignDefinition> CampaignDefinitions { get; }

    public IReadOnlyList<AdventureTileAssetDefinition> TileAssetDefinitions { get; }

    public IReadOnlyList<EventCampaignDefinition> EventCampaignDefinitions { get; }

    public IReadOnlyList<AdventureMissionDefinition> GetAdventureMissionDefinitions() => _adventureMissionDefinitions;

    public IReadOnlyList<AdventureRewardDefinition> GetAdventureRewardDefinitions() => _rewardDefinitionsById.Values;

    /// <summary>
    /// An unknown id throws KeyNotFoundException from the indexer, not the
    /// InvalidOperationException that GetRelicDefinition and others use.
    /// </summary>
    public AdventureRewardDefinition GetRewardDefinition(string rewardDefinitionId) =>
        _rewardDefinitionsById[rewardDefinitionId];

    public IReadOnlyList<AdventureQuestDefinition> GetAdventureQuestDefinitions() => _questDefinitions;

    /// <summary>
    /// Searches the list from the start, so the cost grows with the number of quests and the first
    /// match wins.
    /// </summary>
    public AdventureQuestDefinition GetAdventureQuestDefinition(string questId) =>
        _questDefinitions.FirstOrDefault(quest => quest.Id == questId)
        ?? throw NotFound(nameof(AdventureQuestDefinition), questId);

    /// <summary>
    /// Only the first entry is used. ThrowIfInvalid makes sure that there is one, so validation
    /// should have passed before this is called.
    /// </summary>
    public AdventureConfigDefinition GetConfigDefinition() => _configDefinitions[0];

    /// <summary>
    /// Level 1 reads index 0 and level 5 index 4. A level below 1 or above the number of entries
    /// throws as out of range, so callers must keep to that range.
    /// </summary>
    public AdventureDynamicDifficultyDefinition GetDynamicDifficultyDefinition(int averageHeroLevel) =>
        _adventureDynamicDifficultyDefinitions[averageHeroLevel - 1];

    public IReadOnlyCollection<AdventureRelicDefinition> GetRelicDefinitions() => _relicDefinitionsById.Values;

    public AdventureRelicDefinition GetRelicDefinition(string relicDefinitionId) =>
        _relicDefinitionsById.GetValueOrDefault(relicDefinitionId)
        ?? throw new InvalidOperationException(
            "Attempting to get non existing relic definition with id " + relicDefinitionId);

    public bool HasRelicDefinition(string relicId) => _relicDefinitionsById.ContainsKey(relicId);

    public bool HasRelicDefinitions() => _relicDefinitionsById.Count > 0;

    public IReadOnlyList<AdventureRelicDefinition> GetAbilityRelicDefinitions() => _abilityRelicDefinitions;

    public AdventurePuzzleDefinition GetPuzzleDefinition(string id)
    {
        // The dictionary would refuse a null key too; checking here passes on the name of this
        // method's own argument.
        id.ThrowIfNull(nameof(id));
        return _puzzleDefinitionsById.GetValueOrDefault(id) ?? throw NotFound(nameof(AdventurePuzzleDefinition), id);
    }

    public IReadOnlyList<AdventurePuzzleDefinition> GetPuzzleDefinitions() => _puzzleDefinitionsById.Values;

    /// <summary>
    /// An unknown puzzle throws from GetPuzzleDefinition before any condition is looked at. A
    /// puzzle without conditions ends in the exception below, just like an unmatched id.
    /// SingleOrDefault would throw on two matches, which ThrowIfInvalid rules out by demanding
    /// unique ids.
    /// </summary>
    public TriggersInTargetStatesConditionDefinition GetTriggersInTargetStatesConditionDefinition(
        string conditionId, string puzzleId) =>
        GetPuzzleDefinition(puzzleId).TriggersInTargetStatesConditions?.SingleOrDefault(condition => condition.Id == conditionId)
        ?? throw new InvalidOperationException(
            $"Couldn't find a {nameof(TriggersInTargetStatesConditionDefinition)} with id {conditionId} "
            + $"from {nameof(AdventurePuzzleDefinition)} with id {puzzleId}.");

    /// <summary>
    /// Unlike GetPuzzleDefinition, which guards against null only, this also has the guard look for
    /// an empty id.
    /// </summary>
    public AdventureScheduledUnlockDefinition GetScheduledUnlockDefinition(string id)
    {
        id.ThrowIfNullOrEmpty(nameof(id));
        return _scheduledUnlockDefinitions.GetValueOrDefault(id)
            ?? throw NotFound(nameof(AdventureScheduledUnlockDefinition), id);
    }

    public IReadOnlyList<AdventureScheduledUnlockDefinition> GetScheduledUnlockDefinitions() =>
        _scheduledUnlockDefinitions.Values;

    public AdventureHiddenAreaSequenceDefinition GetHiddenAreaSequenceDefinition(string sequenceId)
    {
        sequenceId.ThrowIfNull(nameof(sequenceId));
        return _hiddenAreaSequenceDefinitionsById.GetValueOrDefault(sequenceId)
            ?? throw NotFound(nameof(AdventureHiddenAreaSequenceDefinition), sequenceId);
    }

    /// <summary>
    /// Shares its search with DoesQuestCompletedHiddenAreaSequenceExist, so after true from that
    /// method the same quest id is found here.
    /// </summary>
    public AdventureHiddenAreaSequenceDefinition GetQuestCompletedHiddenAreaSequenceDefinition(string questId) =>
        FindSequenceOfQuest(questId)
        ?? throw new InvalidOperationException(
            $"Couldn't find a quest-completed {nameof(AdventureHiddenAreaSequenceDefinition)} with quest-id {questId}.");

    public bool DoesQuestCompletedHiddenAreaSequenceExist(string questId) => FindSequenceOfQuest(questId) is not null;

    /// <summary>
    /// Yields the power-gated campaigns, then the stage effects, then this provider. The type
    /// argument of Concat is needed to join two kinds of record in one sequence. A further kind of
    /// record with checks of its own has to be added here to be included.
    /// </summary>
    public IEnumerable<IValidData> GetDataForValidation() =>
        GetPowerGatedCampaignDefinitions().Concat<IValidData>(_stageEffectsByStageId.Values).Append(this);

    /// <summary>
    /// Exposes the collections themselves under the names of their fields. The keys come from
    /// nameof, so renaming a field changes its key for whoever reads this. The campaign ids are the
    /// exception: their key is a literal spelled differently from the field, and must be looked up
    /// in just that spelling.
    /// </summary>
    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new OrderedDictionary<string, object?>
    {
        [nameof(_adventureMissionDefinitions)] = _adventureMissionDefinitions,
        [nameof(_questDefinitions)] = _questDefinitions,
        [nameof(_configDefinitions)] = _configDefinitions,
        ["_campaingDefinitionIds"] = _campaignDefinitionIds,
        [nameof(_adventureDynamicDifficultyDefinitions)] = _adventureDynamicDifficultyDefinitions,
        [nameof(_powerGatedCampaignDefinitionsByCampaignDefinitionId)] = _powerGatedCampaignDefinitionsByCampaignDefinitionId,
        [nameof(_campaignDefinitionsById)] = _campaignDefinitionsById,
        [nameof(_adventureMapDefinitionsById)] = _adventureMapDefinitionsById,
        [nameof(_rewardDefinitionsById)] = _rewardDefinitionsById,
        [nameof(_adventureStageDefinitionsById)] = _adventureStageDefinitionsById,
        [nameof(_backgroundTilesetDefinitionsById)] = _backgroundTilesetDefinitionsById,
        [nameof(_hiddenAreaSequenceDefinitionsById)] = _hiddenAreaSequenceDefinitionsById,
        [nameof(_puzzleDefinitionsById)] = _puzzleDefinitionsById,
        [nameof(_scheduledUnlockDefinitions)] = _scheduledUnlockDefinitions,
        [nameof(_relicDefinitionsById)] = _relicDefinitionsById,
        [nameof(_abilityRelicDefinitions)] = _abilityRelicDefinitions,
    };

    /// <summary>Checks what no single record can: conditions of puzzles need ids of their own, and there must be settings.</summary>
    public void ThrowIfInvalid()
    {
        // Groups the conditions of all puzzles by id, so a repeat counts within one puzzle and
        // across two. With a and b in one puzzle and b and c in another, only b forms a group of
        // two, and the list becomes [b]. A puzzle without conditions adds nothing.
        var duplicates = (
            from puzzle in _puzzleDefinitionsById.Values
            from condition in puzzle.TriggersInTargetStatesConditions ?? []
            group condition by condition.Id into sameId
            where sameId.Count() > 1
            select sameId.Key).ToList();
        // All repeated ids are gathered before throwing, so one run reports them together.
        if (duplicates.Count > 0)
            throw new ArgumentException(
                $"The ids of puzzle-conditions nested in {nameof(AdventurePuzzleDefinition)}s should all be unique. "
                + $"Found {duplicates.Count} duplicate ids: {string.Join(", ", duplicates)}.");
        // GetConfigDefinition reads entry 0 without a check of its own and relies on this one.
        // Data with both problems reports the duplicates first.
        if (_configDefinitions.Count == 0)
            throw new InvalidOperationException("Can't find any AdventureConfigDefinitions.");
    }

    AdventureHiddenAreaSequenceDefinition? FindSequenceOfQuest(string questId)
    {
        // Guards for both public methods that call this.
        questId.ThrowIfNull(nameof(questId));
        // Asks the sequences in order whether this quest starts them; if several say yes, the
        // first is taken.
        return _hiddenAreaSequenceDefinitionsById.Values.FirstOrDefault(sequence => sequence.HasQuestCompletedStarter(questId));
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write "?? throw" and the
    /// compiler knows that their result is not null. The stage lookups use it too.
    /// </summary>
    static InvalidOperationException NotFound(string record, string id) => new($"Couldn't find an {record} with id {id}.");
}
