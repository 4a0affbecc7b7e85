namespace Corvel.Model.Adventure;

/// <summary>One thing that happens at a node.</summary>
public sealed class AdventureNodeStep(AdventureNodeStepDefinition definition)
{
    public string StepId => definition.Id;

    public NodeStepType NodeStepType => definition.NodeStepType;
}
