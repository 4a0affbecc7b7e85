/*
 * Holds the nodes, edges and connections of a workflow in three saved lists, together with lookups
 * that are not saved. AddNode and AddEdge fill the lists and refuse a different object under an id
 * already in use. Initialize then fills the dictionaries and resolves the ids of each connection;
 * MissionWorkflow calls it on start, before it walks the graph.
 */
namespace Orlend.Sdk.MissionManagement;

using Newtonsoft.Json;

/// <summary>Nodes joined by edges, in the order in which they were added.</summary>
public sealed class MissionGraph<TNode, TEdge>
    where TNode : class, IMissionGraphItem
    where TEdge : class, IMissionGraphItem
{
    ILoggingService? _loggingService;
    bool _initialized;

    [JsonProperty("Nodes")]
    public List<GraphItemState<TNode>> NodeStates { get; private set; } = [];

    [JsonProperty("Edges")]
    public List<GraphItemState<TEdge>> EdgeStates { get; private set; } = [];

    [JsonProperty]
    public List<GraphConnection<TNode, TEdge>> Connections { get; private set; } = [];

    [JsonIgnore]
    public Dictionary<string, GraphItemState<TNode>> NodesById { get; } = [];

    [JsonIgnore]
    public Dictionary<string, GraphItemState<TEdge>> EdgesById { get; } = [];

    /// <summary>The ways that lead out of each node.</summary>
    [JsonIgnore]
    public Dictionary<GraphItemState<TNode>, List<GraphConnection<TNode, TEdge>>> ConnectionsByNode { get; } = [];

    public void AddLoggingService(ILoggingService service) => _loggingService = service;

    /// <summary>Adding a node again can only make it an entry or exit as well.</summary>
    public void AddNode(TNode node, bool isEntry, bool isExit)
    {
        if (string.IsNullOrEmpty(node.Id))
            throw new InvalidOperationException("Node id may not be null or empty string");
        var state = FindExistingNode(node);
        if (state is null) NodeStates.Add(state = new GraphItemState<TNode>(node));
        if (isEntry) state.Flags |= GraphItemFlags.Entry;
        if (isExit) state.Flags |= GraphItemFlags.Exit;
    }

    public void AddEdge(TNode fromNode, TNode toNode, TEdge edge)
    {
        if (string.IsNullOrEmpty(edge.Id))
            throw new InvalidOperationException("Edge id may not be null or empty string");
        var connection = new GraphConnection<TNode, TEdge> { FromNodeId = fromNode.Id, ToNodeId = toNode.Id, EdgeId = edge.Id };
        // The same edge between the same nodes is a repeat and changes nothing. With other ends it
        // throws, since an edge has one state and so can serve only one connection.
        if (FindExistingEdge(edge) is not null)
        {
            if (Connections.Find(existing => existing.EdgeId == edge.Id && !existing.Equals(connection)) is { } other)
                throw new InvalidOperationException(
                    $"Attempted to add edge {edge.Id} from node {fromNode.Id} to {toNode.Id}, " +
                    $"but the edge is already used from {other.FromNodeId} to {other.ToNodeId}");
            return;
        }
        // Both ends join without flags; a node already present keeps the flags it has.
        AddNode(fromNode, isEntry: false, isExit: false);
        AddNode(toNode, isEntry: false, isExit: false);
        // Added only after both nodes were accepted, so a node refused by AddNode leaves no edge
        // or connection behind.
        EdgeStates.Add(new GraphItemState<TEdge>(edge));
        Connections.Add(connection);
    }

    public GraphItemState<TNode>? FindExistingNode(TNode node) => FindExisting(NodeStates, node, "nodes");

    public GraphItemState<TEdge>? FindExistingEdge(TEdge edge) => FindExisting(EdgeStates, edge, "edges");

    /// <summary>Resolves the connections, once; the graph must not grow afterwards.</summary>
    public void Initialize()
    {
        if (_initialized) return;
        _initialized = true;
        _loggingService?.Debug(() => $"Initializing lookup data for {NodeStates.Count} nodes and {EdgeStates.Count} edges");

        foreach (var node in NodeStates)
        {
            NodesById[node.Item.Id] = node;
            // A node without ways out gets an empty list too, so the walk can index by node
            // without a check. This must happen before the connections are sorted in below.
            ConnectionsByNode[node] = [];
        }
        foreach (var edge in EdgeStates)
            EdgesById[edge.Item.Id] = edge;
        foreach (var connection in Connections)
        {
            // An id that no node or edge carries, for instance in a saved graph, throws
            // KeyNotFoundException here.
            connection.FromNode = NodesById[connection.FromNodeId];
            connection.ToNode = NodesById[connection.ToNodeId];
            connection.Edge = EdgesById[connection.EdgeId];
            ConnectionsByNode[connection.FromNode].Add(connection);
        }
    }

    static GraphItemState<T>? FindExisting<T>(List<GraphItemState<T>> states, T item, string kind)
        where T : class, IMissionGraphItem
    {
        // Searches the list because the dictionaries are still empty while the graph is being
        // built.
        var state = states.Find(candidate => candidate.Item.Id == item.Id);
        // The same id is accepted only for the same object; otherwise the later object's data
        // would be silently ignored.
        if (state is not null && !ReferenceEquals(state.Item, item))
            throw new InvalidOperationException(
                $"Attempt to add two {kind} that are different objects, but have the same id {item.Id}");
        return state;
    }
}
