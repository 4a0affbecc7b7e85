namespace Corvel.Model.Player;

using System.Diagnostics.CodeAnalysis;

/// <summary>Stands in for the adventures from the start of the game, and has them read when somebody first asks.</summary>
public sealed class AdventureDataProviderProxy : IAdventureDefinitionProvider
{
    readonly IContentManager _contentManager;
    IAdventureDefinitionProvider? _dataProvider;

    public AdventureDataProviderProxy(IContentManager contentManager)
    {
        contentManager.ThrowIfNull(nameof(contentManager));
        _contentManager = contentManager;
    }

    public IAdventureDefinitionProvider DataProvider => _dataProvider ??= _contentManager.GetAdventureData();

    public IReadOnlyList<CampaignDefinition> CampaignDefinitions => DataProvider.CampaignDefinitions;

    public IReadOnlyList<AdventureTileAssetDefinition> TileAssetDefinitions => DataProvider.TileAssetDefinitions;

    public IReadOnlyList<EventCampaignDefinition> EventCampaignDefinitions => DataProvider.EventCampaignDefinitions;

    public CampaignDefinition? GetCampaignDefinition(string campaignDefinitionId) =>
        DataProvider.GetCampaignDefinition(campaignDefinitionId);

    public PowerGatedCampaignDefinition GetPowerGatedCampaignDefinitionWithCampaignIndex(int campaignIndex) =>
        DataProvider.GetPowerGatedCampaignDefinitionWithCampaignIndex(campaignIndex);

    public AdventureMapDefinition? GetAdventureMapDefinition(string campaignDefinitionId) =>
        DataProvider.GetAdventureMapDefinition(campaignDefinitionId);

    public IReadOnlyList<string> GetCampaignDefinitionIds() => DataProvider.GetCampaignDefinitionIds();

    public AdventureRewardDefinition GetRewardDefinition(string rewardDefinitionId) =>
        DataProvider.GetRewardDefinition(rewardDefinitionId);

    public IReadOnlyList<AdventureRewardDefinition> GetAdventureRewardDefinitions() =>
        DataProvider.GetAdventureRewardDefinitions();

    public AdventureStageDefinition GetAdventureStageDefinition(string stageId) =>
        DataProvider.GetAdventureStageDefinition(stageId);

    public IReadOnlyList<AdventureStageDefinition> GetAdventureStageDefinitions() =>
        DataProvider.GetAdventureStageDefinitions();

    public IReadOnlyList<AdventureStageDefinition> GetAdventureStages(string campaignDefinitionId) =>
        DataProvider.GetAdventureStages(campaignDefinitionId);

    public AdventureBackgroundTilesetDefinition GetAdventureBackgroundTilesetDefinition(string tilesetId) =>
        DataProvider.GetAdventureBackgroundTilesetDefinition(tilesetId);

    public IReadOnlyList<AdventureBackgroundTilesetDefinition> GetAdventureBackgroundTilesetDefinitions() =>
        DataProvider.GetAdventureBackgroundTilesetDefinitions();

    public IReadOnlyList<AdventureMissionDefinition> GetAdventureMissionDefinitions() =>
        DataProvider.GetAdventureMissionDefinitions();

    public IReadOnlyList<AdventureQuestDefinition> GetAdventureQuestDefinitions() =>
        DataProvider.GetAdventureQuestDefinitions();

    public AdventureQuestDefinition GetAdventureQuestDefinition(string questId) =>
        DataProvider.GetAdventureQuestDefinition(questId);

    public IReadOnlyCollection<AdventureRelicDefinition> GetRelicDefinitions() => DataProvider.GetRelicDefinitions();

    public AdventureRelicDefinition GetRelicDefinition(string relicDefinitionId) =>
        DataProvider.GetRelicDefinition(relicDefinitionId);

    public bool HasRelicDefinition(string relicId) => DataProvider.HasRelicDefinition(relicId);

    public bool HasRelicDefinitions() => DataProvider.HasRelicDefinitions();

    public IReadOnlyList<AdventureRelicDefinition> GetAbilityRelicDefinitions() => DataProvider.GetAbilityRelicDefinitions();

    public AdventureConfigDefinition GetConfigDefinition() => DataProvider.GetConfigDefinition();

    public IEnumerable<AdventureNodeDefinition> GetNodeDefinitionsFromStage(string stageId) =>
        DataProvider.GetNodeDefinitionsFromStage(stageId);

    public IEnumerable<AdventureNodeDefinition> GetNodeDefinitionsFromCampaign(string campaignId) =>
        DataProvider.GetNodeDefinitionsFromCampaign(campaignId);

    public AdventurePuzzleTriggerDefinition GetPuzzleTriggerDefinition(string stageId, string triggerId) =>
        DataProvider.GetPuzzleTriggerDefinition(stageId, triggerId);

    public AdventurePuzzleTargetDefinition GetPuzzleTargetDefinition(string stageId, string targetId) =>
        DataProvider.GetPuzzleTargetDefinition(stageId, targetId);

    public IEnumerable<AdventurePuzzleTriggerDefinition> GetPuzzleTriggerDefinitions(string stageId) =>
        DataProvider.GetPuzzleTriggerDefinitions(stageId);

    public IEnumerable<AdventurePuzzleTargetDefinition> GetPuzzleTargetDefinitions(string stageId) =>
        DataProvider.GetPuzzleTargetDefinitions(stageId);

    public int GetPowerGatedCampaignIndex(string campaignId) => DataProvider.GetPowerGatedCampaignIndex(campaignId);

    public bool DoesCampaignHaveHiddenAreaSequence(string sequenceId, string campaignId) =>
        DataProvider.DoesCampaignHaveHiddenAreaSequence(sequenceId, campaignId);

    public AdventureHiddenAreaSequenceDefinition GetHiddenAreaSequenceDefinition(string sequenceId) =>
        DataProvider.GetHiddenAreaSequenceDefinition(sequenceId);

    public AdventureHiddenAreaSequenceDefinition GetQuestCompletedHiddenAreaSequenceDefinition(string questId) =>
        DataProvider.GetQuestCompletedHiddenAreaSequenceDefinition(questId);

    public bool DoesQuestCompletedHiddenAreaSequenceExist(string questId) =>
        DataProvider.DoesQuestCompletedHiddenAreaSequenceExist(questId);

    public bool DoesStageHaveAreaDefinition(string stageId, string areaId) =>
        DataProvider.DoesStageHaveAreaDefinition(stageId, areaId);

    public AdventureAreaDefinition GetAreaDefinition(string stageId, string areaId) =>
        DataProvider.GetAreaDefinition(stageId, areaId);

    public EventCampaignDefinition GetEventCampaignDefinition(string eventCampaignId) =>
        DataProvider.GetEventCampaignDefinition(eventCampaignId);

    public bool HasEventCampaignDefinition(string eventCampaignId) =>
        DataProvider.HasEventCampaignDefinition(eventCampaignId);

    public bool HasOngoingEventCampaignDefinition(long currentTime) =>
        DataProvider.HasOngoingEventCampaignDefinition(currentTime);

    public bool HasOngoingOrNextEventCampaignDefinition(long currentTime) =>
        DataProvider.HasOngoingOrNextEventCampaignDefinition(currentTime);

    public EventCampaignDefinition GetOngoingEventCampaignDefinition(long time) =>
        DataProvider.GetOngoingEventCampaignDefinition(time);

    public EventCampaignDefinition GetOngoingOrNextEventCampaignDefinition(long time) =>
        DataProvider.GetOngoingOrNextEventCampaignDefinition(time);

    public PowerGatedCampaignDefinition GetPowerGatedCampaignDefinition(string campaignDefinitionId) =>
        DataProvider.GetPowerGatedCampaignDefinition(campaignDefinitionId);

    public IReadOnlyCollection<PowerGatedCampaignDefinition> GetPowerGatedCampaignDefinitions() =>
        DataProvider.GetPowerGatedCampaignDefinitions();

    public AdventureDynamicDifficultyDefinition GetDynamicDifficultyDefinition(int averageHeroLevel) =>
        DataProvider.GetDynamicDifficultyDefinition(averageHeroLevel);

    public AdventurePuzzleDefinition GetPuzzleDefinition(string id) => DataProvider.GetPuzzleDefinition(id);

    public IReadOnlyList<AdventurePuzzleDefinition> GetPuzzleDefinitions() => DataProvider.GetPuzzleDefinitions();

    public TriggersInTargetStatesConditionDefinition GetTriggersInTargetStatesConditionDefinition(string conditionId, string puzzleId) =>
        DataProvider.GetTriggersInTargetStatesConditionDefinition(conditionId, puzzleId);

    public AdventureScheduledUnlockDefinition GetScheduledUnlockDefinition(string id) =>
        DataProvider.GetScheduledUnlockDefinition(id);

    public IReadOnlyList<AdventureScheduledUnlockDefinition> GetScheduledUnlockDefinitions() =>
        DataProvider.GetScheduledUnlockDefinitions();

    public bool TryGetStageEffectsDefinition(string stageId, [NotNullWhen(true)] out AdventureStageEffectsDefinition? definition) =>
        DataProvider.TryGetStageEffectsDefinition(stageId, out definition);

    public IEnumerable<IValidData> GetDataForValidation() => DataProvider.GetDataForValidation();

    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => DataProvider.GetDataEntryCollections();
}
