namespace Corvel.Model;

using Orlend.Sdk.MissionManagement;

/// <summary>One stage of a portal run, through which the player finds a way from node to node.</summary>
public sealed class PortalStageNode : MissionWorkflow<PortalMissionNode, PortalEdge>
{
    public bool IsCurrentNode { get; set; }

    /// <summary>Counts from 1.</summary>
    public int Stage { get; set; }

    public PortalMissionNode? GetCurrentNode() => Nodes.FirstOrDefault(node => node.IsCurrentNode);
}
