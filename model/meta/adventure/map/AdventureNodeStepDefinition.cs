namespace Corvel.Model.Adventure;

/// <summary>One of the things that happen at a node, in order. Its type says what the parameters mean.</summary>
public sealed class AdventureNodeStepDefinition(
    string id, NodeStepType nodeStepType, string param1, string param2, string param3, string param4)
{
    /// <summary>Also names what the step owns in the campaign: a bag of relics, a board of enemies.</summary>
    public string Id { get; } = id;

    public NodeStepType NodeStepType { get; } = nodeStepType;

    public string Param1 { get; } = param1;

    public string Param2 { get; } = param2;

    public string Param3 { get; } = param3;

    public string Param4 { get; } = param4;
}
