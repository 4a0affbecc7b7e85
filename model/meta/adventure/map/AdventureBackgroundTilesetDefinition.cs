namespace Corvel.Model.Adventure.ContentDefinitions;

using Newtonsoft.Json;

/// <summary>The pictures of which the ground of a stage is made.</summary>
[ContentType("AdventureBackgroundTilesetDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureBackgroundTilesetDefinition : IGameDataEntry
{
    public string Id { get; init; } = null!;

    [JsonConverter(typeof(NestedJsonConverter))]
    public IReadOnlyList<string>? TileAssetKeys { get; init; }
}
