/*
 * Gathers adventure records in lists that start out empty, so code can fill the ones it needs and
 * leave the rest alone.
 */
namespace Corvel.Model.Player;

/// <summary>Adventures put together in code, to be handed to an <see cref="AdventureDataContainer"/>.</summary>
public sealed class AdventureDataContainerContext
{
    public List<CampaignDefinition> CampaignDefinitions { get; set; } = [];

    public List<AdventureMapDefinition> MapDefinitions { get; set; } = [];

    public List<AdventureStageDefinition> StageDefinitions { get; set; } = [];

    public List<AdventureBackgroundTilesetDefinition> BackgroundTilesetDefinitions { get; set; } = [];

    public List<AdventureMissionDefinition> MissionDefinitions { get; set; } = [];

    public List<AdventureRelicDefinition> RelicDefinitions { get; set; } = [];

    public List<AdventureRewardDefinition> RewardDefinitions { get; set; } = [];

    /// <summary>
    /// AdventureDataProvider uses the first entry as its settings and fails validation when there
    /// is none.
    /// </summary>
    public List<AdventureConfigDefinition> ConfigDefinitions { get; set; } = [];

    public List<AdventureQuestDefinition> QuestDefinitions { get; set; } = [];

    public List<AdventureHiddenAreaSequenceDefinition> HiddenAreaSequenceDefinitions { get; set; } = [];

    public List<PowerGatedCampaignDefinition> PowerGatedCampaignDefinitions { get; set; } = [];

    /// <summary>
    /// Ids must differ: AdventureDataProvider indexes event campaigns with ToDictionary, which
    /// throws on a repeated key.
    /// </summary>
    public List<EventCampaignDefinition> EventCampaignDefinitions { get; set; } = [];

    public List<AdventurePuzzleDefinition> PuzzleDefinitions { get; set; } = [];

    public List<AdventureScheduledUnlockDefinition> ScheduledUnlockDefinition { get; set; } = [];

    /// <summary>
    /// Order carries meaning, as AdventureDataProvider picks by position: the entry for hero level
    /// 1 comes first, that for level 2 second.
    /// </summary>
    public List<AdventureDynamicDifficultyDefinition> DynamicDifficultyDefinitions { get; set; } = [];

    public List<AdventureStageEffectsDefinition> StageEffectsDefinitions { get; set; } = [];
}
