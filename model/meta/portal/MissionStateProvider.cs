namespace Corvel.Model;

/// <summary>
/// How the player walks a stage: from a completed node to any that it leads to. With the first step on one of them the ways
/// to the others close.
/// </summary>
public sealed class MissionStateProvider : IGraphStateProvider<PortalMissionNode, PortalEdge>
{
    public bool NodeCompleted(PortalMissionNode node) => node.IsMissionCompleted || node.NodeType == PortalNodeType.Start;

    public bool IsNodeAvailable(PortalMissionNode node) => true;

    public bool IsNodeTraversable(PortalMissionNode node) => NodeCompleted(node);

    public bool IsNodeCompleted(PortalMissionNode node) => NodeCompleted(node);

    public bool IsEdgeTraversable(PortalMissionNode from, PortalMissionNode to, PortalEdge edge) =>
        NodeCompleted(from) && (from.IsCurrentNode || to.IsMissionCompleted || to.IsCurrentNode);

    public bool IsCompleted(PortalMissionNode[] exitNodes) => exitNodes.Any(node => node.IsMissionCompleted);
}
