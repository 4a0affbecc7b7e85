/*
 * Looks up adventure game data, from campaigns down to stages, nodes, puzzles, quests and relics.
 * Callers go from a campaign id to its map and stages, and from a stage id to its nodes, areas,
 * triggers and targets. Several lookups have a Has or Does member to ask first, and a few return
 * null or use Try instead. Events are found by time as well as by id, and difficulty by hero
 * level.
 */
namespace Corvel.Model.Ged;

using System.Diagnostics.CodeAnalysis;

/// <summary>Finds everything of which adventures consist. What is named "Get" must exist unless its summary says otherwise.</summary>
public interface IAdventureDefinitionProvider : IContentProvider
{
    IReadOnlyList<CampaignDefinition> CampaignDefinitions { get; }

    IReadOnlyList<AdventureTileAssetDefinition> TileAssetDefinitions { get; }

    IReadOnlyList<EventCampaignDefinition> EventCampaignDefinitions { get; }

    /// <summary>Nothing when there is no such campaign.</summary>
    CampaignDefinition? GetCampaignDefinition(string campaignDefinitionId);

    /// <summary>
    /// Goes the other way from GetPowerGatedCampaignIndex, which turns a campaign id into this
    /// index.
    /// </summary>
    PowerGatedCampaignDefinition GetPowerGatedCampaignDefinitionWithCampaignIndex(int campaignIndex);

    /// <summary>The map of a campaign, which must exist; nothing when the map does not.</summary>
    AdventureMapDefinition? GetAdventureMapDefinition(string campaignDefinitionId);

    IReadOnlyList<string> GetCampaignDefinitionIds();

    AdventureRewardDefinition GetRewardDefinition(string rewardDefinitionId);

    IReadOnlyList<AdventureRewardDefinition> GetAdventureRewardDefinitions();

    AdventureStageDefinition GetAdventureStageDefinition(string stageId);

    IReadOnlyList<AdventureStageDefinition> GetAdventureStageDefinitions();

    /// <summary>The stages of a campaign in the order in which it plays them.</summary>
    IReadOnlyList<AdventureStageDefinition> GetAdventureStages(string campaignDefinitionId);

    AdventureBackgroundTilesetDefinition GetAdventureBackgroundTilesetDefinition(string tilesetId);

    IReadOnlyList<AdventureBackgroundTilesetDefinition> GetAdventureBackgroundTilesetDefinitions();

    IReadOnlyList<AdventureMissionDefinition> GetAdventureMissionDefinitions();

    IReadOnlyList<AdventureQuestDefinition> GetAdventureQuestDefinitions();

    AdventureQuestDefinition GetAdventureQuestDefinition(string questId);

    IReadOnlyCollection<AdventureRelicDefinition> GetRelicDefinitions();

    AdventureRelicDefinition GetRelicDefinition(string relicDefinitionId);

    bool HasRelicDefinition(string relicId);

    bool HasRelicDefinitions();

    IReadOnlyList<AdventureRelicDefinition> GetAbilityRelicDefinitions();

    /// <summary>
    /// Takes no id because the first AdventureConfigDefinition record is the one that counts.
    /// </summary>
    AdventureConfigDefinition GetConfigDefinition();

    IEnumerable<AdventureNodeDefinition> GetNodeDefinitionsFromStage(string stageId);

    IEnumerable<AdventureNodeDefinition> GetNodeDefinitionsFromCampaign(string campaignId);

    /// <summary>
    /// Needs the stage as well as the trigger, since triggers are looked up within a stage.
    /// </summary>
    AdventurePuzzleTriggerDefinition GetPuzzleTriggerDefinition(string stageId, string triggerId);

    AdventurePuzzleTargetDefinition GetPuzzleTargetDefinition(string stageId, string targetId);

    IEnumerable<AdventurePuzzleTriggerDefinition> GetPuzzleTriggerDefinitions(string stageId);

    IEnumerable<AdventurePuzzleTargetDefinition> GetPuzzleTargetDefinitions(string stageId);

    int GetPowerGatedCampaignIndex(string campaignId);

    /// <summary>
    /// The sequence comes first and the campaign second, while the stage lookups take the wider id
    /// first. Both are strings, so swapped arguments still compile.
    /// </summary>
    bool DoesCampaignHaveHiddenAreaSequence(string sequenceId, string campaignId);

    AdventureHiddenAreaSequenceDefinition GetHiddenAreaSequenceDefinition(string sequenceId);

    /// <summary>The sequence that a quest sets off when it is completed.</summary>
    AdventureHiddenAreaSequenceDefinition GetQuestCompletedHiddenAreaSequenceDefinition(string questId);

    /// <summary>
    /// Ask this before GetQuestCompletedHiddenAreaSequenceDefinition, which expects the sequence to
    /// exist.
    /// </summary>
    bool DoesQuestCompletedHiddenAreaSequenceExist(string questId);

    bool DoesStageHaveAreaDefinition(string stageId, string areaId);

    AdventureAreaDefinition GetAreaDefinition(string stageId, string areaId);

    /// <summary>
    /// Takes EventCampaignDefinition.Id, not its CampaignDefinitionId.
    /// </summary>
    EventCampaignDefinition GetEventCampaignDefinition(string eventCampaignId);

    bool HasEventCampaignDefinition(string eventCampaignId);

    bool HasOngoingEventCampaignDefinition(long currentTime);

    /// <summary>
    /// Also true when no event is running but one is still to come, so a true answer does not allow
    /// a call to GetOngoingEventCampaignDefinition.
    /// </summary>
    bool HasOngoingOrNextEventCampaignDefinition(long currentTime);

    EventCampaignDefinition GetOngoingEventCampaignDefinition(long time);

    EventCampaignDefinition GetOngoingOrNextEventCampaignDefinition(long time);

    PowerGatedCampaignDefinition GetPowerGatedCampaignDefinition(string campaignDefinitionId);

    IReadOnlyCollection<PowerGatedCampaignDefinition> GetPowerGatedCampaignDefinitions();

    /// <summary>
    /// The level is a place in the list counted from 1, so level 12 takes the twelfth record,
    /// whatever its id.
    /// </summary>
    AdventureDynamicDifficultyDefinition GetDynamicDifficultyDefinition(int averageHeroLevel);

    AdventurePuzzleDefinition GetPuzzleDefinition(string id);

    IReadOnlyList<AdventurePuzzleDefinition> GetPuzzleDefinitions();

    TriggersInTargetStatesConditionDefinition GetTriggersInTargetStatesConditionDefinition(string conditionId, string puzzleId);

    AdventureScheduledUnlockDefinition GetScheduledUnlockDefinition(string id);

    IReadOnlyList<AdventureScheduledUnlockDefinition> GetScheduledUnlockDefinitions();

    /// <summary>
    /// For stages that may have no effects: the attribute tells the compiler that definition is not
    /// null when this returns true.
    /// </summary>
    bool TryGetStageEffectsDefinition(string stageId, [NotNullWhen(true)] out AdventureStageEffectsDefinition? definition);
}
