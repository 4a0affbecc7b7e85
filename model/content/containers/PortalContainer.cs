namespace Corvel.Model;

using Corvel.Model.Ged;
using Newtonsoft.Json;
using Orlend.Sdk.ContentManagement.Annotations;

/// <summary>Everything of which portals consist, as the document lists it.</summary>
[ContentTypeContainer("JsonPortalData", "Packages", false, "{ContentType}")]
public sealed class PortalContainer
{
    [JsonProperty(nameof(PortalDefinition))]
    [GameDataEntryCollection(typeof(PortalDefinition))]
    readonly List<PortalDefinition> _portalDefinitions = [];

    [JsonProperty(nameof(StageDefinition))]
    [GameDataEntryCollection(typeof(StageDefinition))]
    readonly List<StageDefinition> _portalStageDefinitions = [];

    [JsonProperty(nameof(RelicDefinition))]
    [GameDataEntryCollection(typeof(RelicDefinition))]
    readonly List<RelicDefinition> _portalRelicDefinitions = [];

    [JsonProperty(nameof(PortalScheduleDefinition))]
    [GameDataEntryCollection(typeof(PortalScheduleDefinition))]
    readonly List<PortalScheduleDefinition> _portalScheduleDefinitions = [];

    [JsonProperty(nameof(PortalDynamicDifficultyDefinition))]
    [GameDataEntryCollection(typeof(PortalDynamicDifficultyDefinition))]
    readonly List<PortalDynamicDifficultyDefinition> _portalDynamicDifficultDefinitions = [];

    [JsonProperty(nameof(PortalDynamicRewardDefinition))]
    [GameDataEntryCollection(typeof(PortalDynamicRewardDefinition))]
    readonly List<PortalDynamicRewardDefinition> _portalDynamicRewardDefinitions = [];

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
