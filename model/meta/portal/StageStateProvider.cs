namespace Corvel.Model;

/// <summary>A portal run goes on to the next stage when one is completed.</summary>
public sealed class StageStateProvider : IGraphStateProvider<PortalStageNode, PortalEdge>
{
    public bool IsNodeAvailable(PortalStageNode node) => true;

    public bool IsNodeTraversable(PortalStageNode node) => node.IsStageCompleted;

    public bool IsNodeCompleted(PortalStageNode node) => node.IsStageCompleted;

    public bool IsEdgeTraversable(PortalStageNode from, PortalStageNode to, PortalEdge edge) => true;

    public bool IsCompleted(PortalStageNode[] exitNodes) => exitNodes.Any(stage => stage.IsCompleted);
}
