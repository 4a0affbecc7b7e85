/*
 * Gathers the tables of adventure records, filled either by Json.NET from a document or from the
 * lists of a context object. Each table starts out empty, so a key that the document lacks leaves
 * an empty table and not null. ContentTables finds the tables by reflection over public properties
 * of type ContentTable, which is why a new kind of record needs only a property here.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Everything of which adventures consist, as the document lists it.</summary>
[ContentTypeContainer("JsonAdventureData", "Packages", false, "{ContentType}")]
public sealed class AdventureDataContainer
{
    /// <summary>
    /// The key in the document is the name of the record type, so renaming the type changes the
    /// format. JsonProperty also lets Json.NET use the private setter; without the attribute the
    /// property would be skipped on reading.
    /// </summary>
    [JsonProperty(nameof(CampaignDefinition))]
    public ContentTable<CampaignDefinition> CampaignDefinitions { get; private set; } = new();

    /// <summary>
    /// The property's name is shorter than the key, which stays AdventureTileAssetDefinition.
    /// </summary>
    [JsonProperty(nameof(AdventureTileAssetDefinition))]
    public ContentTable<AdventureTileAssetDefinition> TileAssetDefinitions { get; private set; } = new();

    [JsonProperty(nameof(AdventureMapDefinition))]
    public ContentTable<AdventureMapDefinition> AdventureMapDefinitions { get; private set; } = new();

    [JsonProperty(nameof(AdventureStageDefinition))]
    public ContentTable<AdventureStageDefinition> AdventureStageDefinitions { get; private set; } = new();

    [JsonProperty(nameof(AdventureBackgroundTilesetDefinition))]
    public ContentTable<AdventureBackgroundTilesetDefinition> AdventureBackgroundTilesetDefinitions { get; private set; } = new();

    [JsonProperty(nameof(AdventureMissionDefinition))]
    public ContentTable<AdventureMissionDefinition> AdventureMissionDefinitions { get; private set; } = new();

    [JsonProperty(nameof(AdventureRelicDefinition))]
    public ContentTable<AdventureRelicDefinition> RelicDefinitions { get; private set; } = new();

    [JsonProperty(nameof(AdventureRewardDefinition))]
    public ContentTable<AdventureRewardDefinition> RewardDefinitions { get; private set; } = new();

    /// <summary>
    /// These settings are a record type of their own, apart from the ConfigDefinition entries that
    /// ConfigProvider serves.
    /// </summary>
    [JsonProperty(nameof(AdventureConfigDefinition))]
    public ContentTable<AdventureConfigDefinition> ConfigDefinitions { get; private set; } = new();

    [JsonProperty(nameof(AdventureQuestDefinition))]
    public ContentTable<AdventureQuestDefinition> QuestDefinitions { get; private set; } = new();

    [JsonProperty(nameof(AdventureHiddenAreaSequenceDefinition))]
    public ContentTable<AdventureHiddenAreaSequenceDefinition> HiddenAreaSequenceDefinitions { get; private set; } = new();

    [JsonProperty(nameof(EventCampaignDefinition))]
    public ContentTable<EventCampaignDefinition> EventCampaignDefinitions { get; private set; } = new();

    [JsonProperty(nameof(PowerGatedCampaignDefinition))]
    public ContentTable<PowerGatedCampaignDefinition> PowerGatedCampaignDefinitions { get; private set; } = new();

    /// <summary>
    /// Not to be confused with BrenmoorHeroesAdventureDynamicDifficultyDefinition, which has its
    /// own type, key and container.
    /// </summary>
    [JsonProperty(nameof(AdventureDynamicDifficultyDefinition))]
    public ContentTable<AdventureDynamicDifficultyDefinition> AdventureDynamicDifficultyDefinitions { get; private set; } = new();

    [JsonProperty(nameof(AdventurePuzzleDefinition))]
    public ContentTable<AdventurePuzzleDefinition> PuzzleDefinitions { get; private set; } = new();

    [JsonProperty(nameof(AdventureScheduledUnlockDefinition))]
    public ContentTable<AdventureScheduledUnlockDefinition> ScheduledUnlockDefinitions { get; private set; } = new();

    [JsonProperty(nameof(AdventureStageEffectsDefinition))]
    public ContentTable<AdventureStageEffectsDefinition> StageEffectsDefinitions { get; private set; } = new();

    public AdventureDataContainer()
    {
    }

    /// <summary>Takes over the lists themselves.</summary>
    public AdventureDataContainer(AdventureDataContainerContext context)
    {
        // The table wraps the given list without copying it, so a record added to the list
        // afterwards also shows up in the table, and the reverse holds for records the merger
        // adds. A null list throws here.
        CampaignDefinitions = new(context.CampaignDefinitions);
        AdventureMapDefinitions = new(context.MapDefinitions);
        AdventureStageDefinitions = new(context.StageDefinitions);
        AdventureBackgroundTilesetDefinitions = new(context.BackgroundTilesetDefinitions);
        AdventureMissionDefinitions = new(context.MissionDefinitions);
        RelicDefinitions = new(context.RelicDefinitions);
        RewardDefinitions = new(context.RewardDefinitions);
        ConfigDefinitions = new(context.ConfigDefinitions);
        QuestDefinitions = new(context.QuestDefinitions);
        HiddenAreaSequenceDefinitions = new(context.HiddenAreaSequenceDefinitions);
        PowerGatedCampaignDefinitions = new(context.PowerGatedCampaignDefinitions);
        EventCampaignDefinitions = new(context.EventCampaignDefinitions);
        PuzzleDefinitions = new(context.PuzzleDefinitions);
        // The context names this one in the singular, yet it is a list like its neighbours.
        ScheduledUnlockDefinitions = new(context.ScheduledUnlockDefinition);
        AdventureDynamicDifficultyDefinitions = new(context.DynamicDifficultyDefinitions);
        StageEffectsDefinitions = new(context.StageEffectsDefinitions);
    }
}
