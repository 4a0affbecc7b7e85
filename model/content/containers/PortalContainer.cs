namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Everything of which portals consist, as the document lists it.</summary>
[ContentTypeContainer("JsonPortalData", "Packages", false, "{ContentType}")]
public sealed class PortalContainer
{
    [JsonProperty(nameof(PortalDefinition))]
    [GameDataEntryCollection(typeof(PortalDefinition))]
    List<PortalDefinition> _portalDefinitions = [];

    [JsonProperty(nameof(StageDefinition))]
    [GameDataEntryCollection(typeof(StageDefinition))]
    List<StageDefinition> _portalStageDefinitions = [];

    [JsonProperty(nameof(RelicDefinition))]
    [GameDataEntryCollection(typeof(RelicDefinition))]
    List<RelicDefinition> _portalRelicDefinitions = [];

    [JsonProperty(nameof(PortalScheduleDefinition))]
    [GameDataEntryCollection(typeof(PortalScheduleDefinition))]
    List<PortalScheduleDefinition> _portalScheduleDefinitions = [];

    [JsonProperty(nameof(PortalDynamicDifficultyDefinition))]
    [GameDataEntryCollection(typeof(PortalDynamicDifficultyDefinition))]
    List<PortalDynamicDifficultyDefinition> _portalDynamicDifficultDefinitions = [];

    [JsonProperty(nameof(PortalDynamicRewardDefinition))]
    [GameDataEntryCollection(typeof(PortalDynamicRewardDefinition))]
    List<PortalDynamicRewardDefinition> _portalDynamicRewardDefinitions = [];

    [JsonIgnore]
    public IReadOnlyList<PortalDefinition> PortalDefinitions => _portalDefinitions;

    [JsonIgnore]
    public IReadOnlyList<StageDefinition> StageDefinitions => _portalStageDefinitions;

    [JsonIgnore]
    public IReadOnlyList<RelicDefinition> RelicDefinitions => _portalRelicDefinitions;

    [JsonIgnore]
    public IReadOnlyList<PortalScheduleDefinition> PortalScheduleDefinitions => _portalScheduleDefinitions;

    [JsonIgnore]
    public IReadOnlyList<PortalDynamicDifficultyDefinition> PortalDynamicDifficultyDefinitions => _portalDynamicDifficultDefinitions;

    [JsonIgnore]
    public IReadOnlyList<PortalDynamicRewardDefinition> PortalDynamicRewardDefinitions => _portalDynamicRewardDefinitions;
}
