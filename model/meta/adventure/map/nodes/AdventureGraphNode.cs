/*
 * Keeps a node's place and type together with the player's progress through its steps. A node
 * counts as completed when its sequence is, or when CompleteNode has set the override.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <inheritdoc />
public sealed class AdventureGraphNode : IAdventureNode
{
    public AdventureGraphNode()
    {
    }

    public AdventureGraphNode(
        string id, int xCoord, int yCoord, AdventureNodeType nodeType, IStepSequence<AdventureNodeStep> steps)
    {
        steps.ThrowIfNull("");
        Id = id;
        Coordinates = new TileIndex(xCoord, yCoord);
        NodeType = nodeType;
        NodeSteps = steps;
    }

    public string Id { get; set; } = null!;

    public TileIndex Coordinates { get; set; }

    public bool CompletedEventSent { get; set; }

    [JsonConverter(typeof(AsTypeJsonConverter<StepSequence<AdventureNodeStep>>))]
    public IStepSequence<AdventureNodeStep> NodeSteps { get; set; } = null!;

    public bool OverrideCompleteNode { get; set; }

    public AdventureNodeType NodeType { get; set; }

    /// <summary>
    /// Derived from the two stored values, so it is not written to JSON itself.
    /// </summary>
    [JsonIgnore]
    public bool IsNodeCompleted => OverrideCompleteNode || NodeSteps.Completed;

    public void CompleteNode() => OverrideCompleteNode = true;

    public void CompleteCurrentStep()
    {
        NodeSteps.CompleteCurrentStep();
        // Records the end of the sequence in the override too, so the node stays completed until
        // ResetNode.
        if (NodeSteps.Completed) CompleteNode();
    }

    /// <summary>Everything there can be done once more.</summary>
    public void ResetNode()
    {
        // Both must be reset, as either one alone would keep the node completed.
        OverrideCompleteNode = false;
        NodeSteps.ResetSequence();
    }
}
