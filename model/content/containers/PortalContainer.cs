/*
 * Gathers the portal tables that Newtonsoft.Json fills from the document, each under the name of
 * its record type; it has no logic of its own and does not check links between records.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>Everything of which portals consist, as the document lists it.</summary>
[ContentTypeContainer("JsonPortalData", "Packages", false, "{ContentType}")]
public sealed class PortalContainer
{
    /// <summary>
    /// JsonProperty opens the private setter to the serializer, while other classes can read the
    /// table but not put another in its place.
    /// </summary>
    [JsonProperty(nameof(PortalDefinition))]
    public ContentTable<PortalDefinition> PortalDefinitions { get; private set; } = new();

    [JsonProperty(nameof(StageDefinition))]
    public ContentTable<StageDefinition> StageDefinitions { get; private set; } = new();

    [JsonProperty(nameof(RelicDefinition))]
    public ContentTable<RelicDefinition> RelicDefinitions { get; private set; } = new();

    [JsonProperty(nameof(PortalScheduleDefinition))]
    public ContentTable<PortalScheduleDefinition> PortalScheduleDefinitions { get; private set; } = new();

    [JsonProperty(nameof(PortalDynamicDifficultyDefinition))]
    public ContentTable<PortalDynamicDifficultyDefinition> PortalDynamicDifficultyDefinitions { get; private set; } = new();

    [JsonProperty(nameof(PortalDynamicRewardDefinition))]
    public ContentTable<PortalDynamicRewardDefinition> PortalDynamicRewardDefinitions { get; private set; } = new();
}
