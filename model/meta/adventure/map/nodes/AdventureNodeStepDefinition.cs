namespace Corvel.Model.Adventure;

/// <summary>One of the things that happen at a node, in order. Its type says what the parameters mean.</summary>
public sealed class AdventureNodeStepDefinition(
    string id, NodeStepType nodeStepType, string param1, string param2, string param3, string param4)
{
    /// <summary>Also names what the step owns in the campaign: a bag of relics, a board of enemies.</summary>
    public string Id { get; init; } = id;

    public NodeStepType NodeStepType { get; init; } = nodeStepType;

    public string Param1 { get; init; } = param1;

    public string Param2 { get; init; } = param2;

    public string Param3 { get; init; } = param3;

    public string Param4 { get; init; } = param4;
}
