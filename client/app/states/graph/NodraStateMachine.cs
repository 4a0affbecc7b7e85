namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>The state machine of the application, read from the graphs that say which screen leads where.</summary>
public sealed class NodraStateMachine : StateMachine
{
    const string Graph = "Graph", State = "State";

    /// <summary>By the ids of their nodes, in the order of the graphs.</summary>
    readonly OrderedDictionary<string, NodraState> _statesByNode = [];

    /// <param name="nonNestedStates">Names of the nodes that stand on their own instead of on top of others.</param>
    public NodraStateMachine(IReadOnlyList<UiGraph> graphs, IReadOnlyCollection<string> nonNestedStates)
    {
        foreach (var graph in graphs)
            foreach (var node in graph.Nodes)
                _statesByNode[node.Id] = new(node, !nonNestedStates.Contains(node.Name));
        foreach (var graph in graphs) FindTransitions(graph);
    }

    /// <summary>Follows a way out of a node to the screen, graph or exit behind it; none when it leads nowhere.</summary>
    /// <exception cref="InvalidOperationException">The way leads to something, but never to a screen.</exception>
    public static UiNode? FindNextState(UiOutput output, UiGraph graph)
    {
        if (output.Targets is []) return null;
        var passed = new HashSet<UiNode>();
        for (var next = output; next is { Targets: [var target, ..] };)
        {
            var node = graph.Find(target)!;
            if (node.Name.EndsWith(State, StringComparison.Ordinal) || node.Kind is UiNodeKind.SubGraphNode or UiNodeKind.ExitNode)
                return node;
            if (!passed.Add(node)) break;
            next = node.Outputs.FirstOrDefault();
        }
        throw new InvalidOperationException($"Node {graph.Find(output.Source)} has connection without target state!");
    }

    void FindTransitions(UiGraph graph)
    {
        foreach (var node in graph.Nodes)
            foreach (var output in node.Outputs)
            {
                var from = _statesByNode[node.Id];
                if (FindNextState(output, graph) is { } target) Declare(from, target);
                else from.HasReturnConnection = false;
            }
    }

    void Declare(NodraState from, UiNode target)
    {
        var to = _statesByNode[target.Id];
        if (from.Node.Kind == UiNodeKind.StartNode) WithInitialState(to);
        else if (from.Node.Kind == UiNodeKind.PortalNode) WithWildcardTransition(to);
        else if (target.Kind == UiNodeKind.SubGraphNode)
        {
            var first = FirstStateOf(target);
            first.HasReturnState = false;
            WithTransition(from, first, twoWay: true);
        }
        else if (from.Node.Kind is not (UiNodeKind.EnterNode or UiNodeKind.SubGraphNode) && target.Kind != UiNodeKind.ExitNode)
            WithTransition(from, to, twoWay: false);
    }

    /// <summary>The node "MetaGraph" leads to the screen "MetaState".</summary>
    NodraState FirstStateOf(UiNode subGraph)
    {
        var id = subGraph.Name.Replace(Graph, State);
        return _statesByNode.Values.FirstOrDefault(state => state.Id == id)
            ?? throw new InvalidOperationException($"Node {subGraph} leads to the state \"{id}\", and no graph has it");
    }
}
