namespace Corvel.Model.Adventure.ContentDefinitions;

using Corvel.Model.Ged;
using Newtonsoft.Json;
using Orlend.Sdk.ContentManagement.Annotations;
using Orlend.Sdk.ContentManagement.Extensions;

/// <summary>The pictures of which the ground of a stage is made.</summary>
[ContentType("AdventureBackgroundTilesetDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureBackgroundTilesetDefinition : IGameDataEntry
{
    public string Id { get; init; } = null!;

    [JsonConverter(typeof(NestedJsonConverter))]
    public IReadOnlyList<string>? TileAssetKeys { get; init; }
}
