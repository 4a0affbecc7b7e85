/*
 * Lists the ids of a campaign's stages, while the stages themselves are held in
 * AdventureStageDefinition.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>The stages of a campaign, in order.</summary>
[ContentType("AdventureMapDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureMapDefinition : IGameDataEntry
{
    /// <summary>
    /// Leaves both properties null until an initializer or the JSON reader sets them.
    /// </summary>
    public AdventureMapDefinition()
    {
    }

    public AdventureMapDefinition(string id, IReadOnlyList<string> stageIds)
    {
        Id = id;
        StageIds = stageIds;
    }

    public string Id { get; init; } = null!;

    [JsonConverter(typeof(NestedJsonConverter))]
    public IReadOnlyList<string> StageIds { get; init; } = null!;
}
