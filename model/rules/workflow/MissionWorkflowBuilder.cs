namespace Orlend.Sdk.MissionManagement;

/// <summary>Lays out a workflow before it starts.</summary>
public sealed class MissionWorkflowBuilder<TNode, TEdge>
    where TNode : class, IMissionGraphItem
    where TEdge : class, IMissionGraphItem
{
    readonly MissionWorkflow<TNode, TEdge> _result;

    internal MissionWorkflowBuilder(MissionWorkflow<TNode, TEdge> result) => _result = result;

    public MissionWorkflowBuilder<TNode, TEdge> AddNode(TNode node) => AddNode(node, isEntry: false, isExit: false);

    public MissionWorkflowBuilder<TNode, TEdge> AddEntryNode(TNode node) => AddNode(node, isEntry: true, isExit: false);

    public MissionWorkflowBuilder<TNode, TEdge> AddExitNode(TNode node) => AddNode(node, isEntry: false, isExit: true);

    public MissionWorkflowBuilder<TNode, TEdge> AddEdge(TNode from, TNode to, TEdge edge)
    {
        AddNode(from).AddNode(to);
        _result.Graph.AddEdge(from, to, edge);
        return this;
    }

    MissionWorkflowBuilder<TNode, TEdge> AddNode(TNode node, bool isEntry, bool isExit)
    {
        if (_result.Started)
            throw new InvalidOperationException("Graph cannot be modified after the workflow has been started.");
        _result.Graph.AddNode(node, isEntry, isExit);
        return this;
    }
}
