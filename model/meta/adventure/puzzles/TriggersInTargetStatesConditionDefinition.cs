namespace Corvel.Model.Adventure.ContentDefinitions;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>Holds when every trigger of the puzzle is in the position given here.</summary>
public sealed class TriggersInTargetStatesConditionDefinition
{
    public string Id { get; init; } = null!;

    [JsonProperty("TargetStates")]
    public string TargetStateText { get; init; } = "";

    /// <summary>In the order in which the puzzle lists its triggers.</summary>
    [JsonIgnore]
    public IReadOnlyList<int> TargetStates =>
        [.. TargetStateText.Split(',').Select(state => int.Parse(state, CultureInfo.InvariantCulture))];
}
