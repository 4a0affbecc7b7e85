namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>A portal: the stages of a run, in order.</summary>
[ContentType("Portals", "Portal", "{ContentType}", true)]
public sealed class PortalDefinition : IGameDataEntry
{
    readonly Lazy<IReadOnlyList<string>> _stageIds;

    public PortalDefinition(string id, string? stages)
    {
        Id = id;
        StageText = stages;
        _stageIds = new(() => StageText?.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? []);
    }

    public string Id { get; init; }

    /// <summary>The ids of the stages, separated by commas.</summary>
    [JsonProperty("Stages")]
    public string? StageText { get; init; }

    [JsonIgnore]
    public IReadOnlyList<string> StageIds => _stageIds.Value;
}
