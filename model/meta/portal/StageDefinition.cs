namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>A stage of a portal: a board of nodes and the ways between them.</summary>
[ContentType("Stages", "Portal", "{ContentType}", true)]
public sealed class StageDefinition : IGameDataEntry
{
    public string Id { get; init; } = null!;

    public string? Tileset { get; init; }

    public string? TitleLocalizationId { get; init; }

    [JsonProperty("Data")]
    [JsonConverter(typeof(NestedJsonConverter))]
    public List<PortalMissionNodeDefinition>? Nodes { get; init; }
}
