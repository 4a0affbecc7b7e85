namespace Orlend.Sdk.MissionManagement;

/// <summary>The rules of a workflow. When it has several providers, all must agree.</summary>
public interface IGraphStateProvider<in TNode, in TEdge>
{
    bool IsNodeAvailable(TNode node);

    bool IsNodeTraversable(TNode node);

    bool IsNodeCompleted(TNode node);

    bool IsEdgeTraversable(TNode from, TNode to, TEdge edge);

    bool IsCompleted(TNode[] exitNodes);
}
