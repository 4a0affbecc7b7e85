namespace Corvel.Model.Adventure.ContentDefinitions;

using Newtonsoft.Json;

/// <summary>Triggers and targets that belong together, and the conditions that lock some of them.</summary>
[ContentType("AdventurePuzzleDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventurePuzzleDefinition : IGameDataEntry
{
    public string Id { get; init; } = null!;

    /// <summary>Which trigger or target waits for which condition; one entry for each at most.</summary>
    [JsonConverter(typeof(NestedJsonConverter))]
    public IReadOnlyList<OwnerToCondition>? OwnersToConditions { get; init; }

    [JsonConverter(typeof(NestedJsonConverter))]
    public IReadOnlyList<TriggersInTargetStatesConditionDefinition>? TriggersInTargetStatesConditions { get; init; }

    [JsonProperty("TriggerIds")]
    public string TriggerText { get; init; } = "";

    [JsonIgnore]
    public IReadOnlyList<string> TriggerIds => TriggerText.Split(',');
}

/// <summary>Locks a trigger or target until a condition holds.</summary>
public sealed class OwnerToCondition
{
    public string OwnerId { get; init; } = null!;

    public PuzzleConditionType ConditionType { get; init; }

    public string ConditionId { get; init; } = null!;

    /// <summary>Locks it while the condition holds.</summary>
    public bool ReverseCondition { get; init; }
}
