namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>
/// One thing that happens at a node. It keeps its definition, so a campaign that has begun goes on as it was when content changes.
/// </summary>
public sealed class AdventureNodeStep : IStep
{
    public AdventureNodeStep()
    {
    }

    public AdventureNodeStep(AdventureNodeStepDefinition definition) => Definition = definition;

    public AdventureNodeStepDefinition Definition { get; set; } = null!;

    public bool StepCompleted { get; set; }

    [JsonIgnore]
    public string StepId => Definition.Id;

    [JsonIgnore]
    public NodeStepType NodeStepType => Definition.NodeStepType;

    [JsonIgnore]
    public string Param1 => Definition.Param1;

    [JsonIgnore]
    public string Param2 => Definition.Param2;

    [JsonIgnore]
    public string Param3 => Definition.Param3;

    [JsonIgnore]
    public string Param4 => Definition.Param4;

    /// <summary>It only shows something and changes nothing.</summary>
    [JsonIgnore]
    public bool IsClientOnlyStep => NodeStepType is NodeStepType.None or NodeStepType.ShowDialog or NodeStepType.CameraZoomIn;

    public static StepSequence<AdventureNodeStep> CreateSequence(IEnumerable<AdventureNodeStepDefinition>? definitions) =>
        new((definitions ?? []).Select(definition => new AdventureNodeStep(definition)));
}
