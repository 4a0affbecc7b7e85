namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>One stage of a portal run, through which the player finds a way from node to node.</summary>
public sealed class PortalStageNode : MissionWorkflow<PortalMissionNode, PortalEdge>
{
    public PortalStageNode()
    {
        AddLoggingService(new NullLogger());
        AddStateProvider(new MissionStateProvider());
    }

    public bool IsCurrentNode { get; set; }

    /// <summary>Counts from 1.</summary>
    public int Stage { get; set; }

    /// <summary>The node chosen for the next battle.</summary>
    [JsonIgnore]
    public string? SelectedNodeId { get; set; }

    /// <summary>Where the player stands: at the entry, then at the last completed node.</summary>
    [JsonIgnore]
    public string? CurrentPlayerNodeId { get; set; }

    /// <summary>One way out is enough.</summary>
    public bool IsStageCompleted => ExitNodes.Any(node => node.IsMissionCompleted);

    public PortalMissionNode? GetCurrentNode() => Nodes.FirstOrDefault(node => node.IsCurrentNode);

    public PortalMissionNode? FindNodeById(string? id) => Nodes.FirstOrDefault(node => node.Id == id);

    public void MoveToNode(PortalMissionNode? node)
    {
        EnsureNodeAvailable(node);
        foreach (var other in Nodes)
            other.IsCurrentNode = other == node;
        Update();
    }

    public void CompleteCurrentNode()
    {
        var node = GetCurrentNode();
        EnsureNodeAvailable(node);
        node.IsMissionCompleted = true;
        CurrentPlayerNodeId = node.Id;
        Update();
    }

    /// <summary>A node is open when it is reached and not completed.</summary>
    public void EnsureNodeAvailable([System.Diagnostics.CodeAnalysis.NotNull] PortalMissionNode? node)
    {
        node.ThrowIfNull(nameof(node));
        var state = GetNodeState(node);
        if (state != MissionStateFlags.Available)
        {
            throw new InvalidOperationException(
                $"Expected target node {node.Id} state {MissionStateFlags.Available}, but it is {state}");
        }
    }
}
