namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Everything of which adventures consist, as the document lists it.</summary>
[ContentTypeContainer("JsonAdventureData", "Packages", false, "{ContentType}")]
public sealed class AdventureDataContainer
{
    [JsonProperty(nameof(CampaignDefinition))]
    [GameDataEntryCollection(typeof(CampaignDefinition))]
    List<CampaignDefinition> _campaignDefinitions = [];

    [JsonProperty(nameof(AdventureTileAssetDefinition))]
    [GameDataEntryCollection(typeof(AdventureTileAssetDefinition))]
    List<AdventureTileAssetDefinition> _tileDefinitions = [];

    [JsonProperty(nameof(AdventureMapDefinition))]
    [GameDataEntryCollection(typeof(AdventureMapDefinition))]
    List<AdventureMapDefinition> _adventureMapDefinitions = [];

    [JsonProperty(nameof(AdventureStageDefinition))]
    [GameDataEntryCollection(typeof(AdventureStageDefinition))]
    List<AdventureStageDefinition> _adventureStageDefinitions = [];

    [JsonProperty(nameof(AdventureBackgroundTilesetDefinition))]
    [GameDataEntryCollection(typeof(AdventureBackgroundTilesetDefinition))]
    List<AdventureBackgroundTilesetDefinition> _backgroundTilesetDefinitions = [];

    [JsonProperty(nameof(AdventureMissionDefinition))]
    [GameDataEntryCollection(typeof(AdventureMissionDefinition))]
    List<AdventureMissionDefinition> _adventureMissionDefinitions = [];

    [JsonProperty(nameof(AdventureRelicDefinition))]
    [GameDataEntryCollection(typeof(AdventureRelicDefinition))]
    List<AdventureRelicDefinition> _relicDefinitions = [];

    [JsonProperty(nameof(AdventureRewardDefinition))]
    [GameDataEntryCollection(typeof(AdventureRewardDefinition))]
    List<AdventureRewardDefinition> _rewardDefinitions = [];

    [JsonProperty(nameof(AdventureConfigDefinition))]
    [GameDataEntryCollection(typeof(AdventureConfigDefinition))]
    List<AdventureConfigDefinition> _configDefinitions = [];

    [JsonProperty(nameof(AdventureQuestDefinition))]
    [GameDataEntryCollection(typeof(AdventureQuestDefinition))]
    List<AdventureQuestDefinition> _questDefinitions = [];

    [JsonProperty(nameof(AdventureHiddenAreaSequenceDefinition))]
    [GameDataEntryCollection(typeof(AdventureHiddenAreaSequenceDefinition))]
    List<AdventureHiddenAreaSequenceDefinition> _hiddenAreaSequenceDefinitions = [];

    [JsonProperty(nameof(EventCampaignDefinition))]
    [GameDataEntryCollection(typeof(EventCampaignDefinition))]
    List<EventCampaignDefinition> _eventCampaignDefinitions = [];

    [JsonProperty(nameof(PowerGatedCampaignDefinition))]
    [GameDataEntryCollection(typeof(PowerGatedCampaignDefinition))]
    List<PowerGatedCampaignDefinition> _powerGatedCampaignDefinitions = [];

    [JsonProperty(nameof(AdventureDynamicDifficultyDefinition))]
    [GameDataEntryCollection(typeof(AdventureDynamicDifficultyDefinition))]
    List<AdventureDynamicDifficultyDefinition> _adventureDynamicDifficultyDefinitions = [];

    [JsonProperty(nameof(AdventurePuzzleDefinition))]
    [GameDataEntryCollection(typeof(AdventurePuzzleDefinition))]
    List<AdventurePuzzleDefinition> _puzzleDefinitions = [];

    [JsonProperty(nameof(AdventureScheduledUnlockDefinition))]
    [GameDataEntryCollection(typeof(AdventureScheduledUnlockDefinition))]
    List<AdventureScheduledUnlockDefinition> _scheduledUnlockDefinitions = [];

    [JsonProperty(nameof(AdventureStageEffectsDefinition))]
    [GameDataEntryCollection(typeof(AdventureStageEffectsDefinition))]
    List<AdventureStageEffectsDefinition> _stageEffectsDefinitions = [];

    public AdventureDataContainer()
    {
    }

    /// <summary>Takes over the lists themselves.</summary>
    public AdventureDataContainer(AdventureDataContainerContext context)
    {
        _campaignDefinitions = context.CampaignDefinitions;
        _adventureMapDefinitions = context.MapDefinitions;
        _adventureStageDefinitions = context.StageDefinitions;
        _backgroundTilesetDefinitions = context.BackgroundTilesetDefinitions;
        _adventureMissionDefinitions = context.MissionDefinitions;
        _relicDefinitions = context.RelicDefinitions;
        _rewardDefinitions = context.RewardDefinitions;
        _configDefinitions = context.ConfigDefinitions;
        _questDefinitions = context.QuestDefinitions;
        _hiddenAreaSequenceDefinitions = context.HiddenAreaSequenceDefinitions;
        _powerGatedCampaignDefinitions = context.PowerGatedCampaignDefinitions;
        _eventCampaignDefinitions = context.EventCampaignDefinitions;
        _puzzleDefinitions = context.PuzzleDefinitions;
        _scheduledUnlockDefinitions = context.ScheduledUnlockDefinition;
        _adventureDynamicDifficultyDefinitions = context.DynamicDifficultyDefinitions;
        _stageEffectsDefinitions = context.StageEffectsDefinitions;
    }

    [JsonIgnore]
    public IReadOnlyList<CampaignDefinition> CampaignDefinitions => _campaignDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureTileAssetDefinition> TileAssetDefinitions => _tileDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureMapDefinition> AdventureMapDefinitions => _adventureMapDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureStageDefinition> AdventureStageDefinitions => _adventureStageDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureBackgroundTilesetDefinition> AdventureBackgroundTilesetDefinitions => _backgroundTilesetDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureMissionDefinition> AdventureMissionDefinitions => _adventureMissionDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureRelicDefinition> RelicDefinitions => _relicDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureRewardDefinition> RewardDefinitions => _rewardDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureConfigDefinition> ConfigDefinitions => _configDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureQuestDefinition> QuestDefinitions => _questDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureHiddenAreaSequenceDefinition> HiddenAreaSequenceDefinitions => _hiddenAreaSequenceDefinitions;

    [JsonIgnore]
    public IReadOnlyList<EventCampaignDefinition> EventCampaignDefinitions => _eventCampaignDefinitions;

    [JsonIgnore]
    public IReadOnlyList<PowerGatedCampaignDefinition> PowerGatedCampaignDefinitions => _powerGatedCampaignDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureDynamicDifficultyDefinition> AdventureDynamicDifficultyDefinitions => _adventureDynamicDifficultyDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventurePuzzleDefinition> PuzzleDefinitions => _puzzleDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureScheduledUnlockDefinition> ScheduledUnlockDefinitions => _scheduledUnlockDefinitions;

    [JsonIgnore]
    public IReadOnlyList<AdventureStageEffectsDefinition> StageEffectsDefinitions => _stageEffectsDefinitions;
}
