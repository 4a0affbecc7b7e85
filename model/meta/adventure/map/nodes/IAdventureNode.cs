namespace Corvel.Model.Adventure;

/// <summary>A place on the map of a campaign where something happens.</summary>
public interface IAdventureNode
{
    string Id { get; }

    TileIndex Coordinates { get; }

    /// <summary>Quests have heard that the node is completed.</summary>
    bool CompletedEventSent { get; set; }

    AdventureNodeType NodeType { get; }

    IStepSequence<AdventureNodeStep> NodeSteps { get; }

    /// <summary>Counts as completed from now on, whatever steps are left.</summary>
    void CompleteNode();

    void CompleteCurrentStep();

    /// <summary>A node without steps is completed from the start.</summary>
    bool IsNodeCompleted { get; }
}
