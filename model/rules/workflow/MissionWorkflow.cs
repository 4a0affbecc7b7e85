/*
 * Keeps the states of a mission graph in step with the rules of its providers. Nodes, edges,
 * providers and the logging service come first; then Start resolves the graph and computes the
 * first states. Each public Update remembers the old flags, computes all node states afresh
 * through Visit and raises events for the differences. GetNodeState, GetEdgeState and IsCompleted
 * only read the last result, so a changed answer from a provider shows after the next Update.
 */
namespace Orlend.Sdk.MissionManagement;

using System.Text;
using Newtonsoft.Json;

/// <summary>
/// Missions joined by ways. It walks from the entries along every open way and works out which missions are reached,
/// available and completed; the rules come from its state providers. A workflow can itself be a node of another one.
/// </summary>
public class MissionWorkflow<TNode, TEdge> : IMissionGraphItem
    where TNode : class, IMissionGraphItem
    where TEdge : class, IMissionGraphItem
{
    /// <summary>
    /// With an empty list TrueForAll answers true, so without providers each visited node becomes
    /// available and completed, and each walked edge is open.
    /// </summary>
    readonly List<IGraphStateProvider<TNode, TEdge>> _stateProviders = [];
    ILoggingService? _loggingService;
    MissionWorkflowBuilder<TNode, TEdge>? _builder;

    public event EventHandler<GraphItemStateChangeEventArgs<TNode>>? OnNodeStateChange;

    public event EventHandler<GraphItemStateChangeEventArgs<TEdge>>? OnEdgeStateChange;

    public event EventHandler<bool>? OnCompleteStateChange;

    public virtual string Id { get; set; } = null!;

    [JsonProperty]
    public MissionGraph<TNode, TEdge> Graph { get; private set; } = new();

    /// <summary>
    /// Neither this nor the providers and the logging service are saved, so a loaded workflow has
    /// to be given them and started again.
    /// </summary>
    [JsonIgnore]
    public bool Started { get; private set; }

    [JsonIgnore]
    public MissionWorkflowBuilder<TNode, TEdge> Builder => _builder ??= new MissionWorkflowBuilder<TNode, TEdge>(this);

    [JsonIgnore]
    public IEnumerable<TNode> Nodes => Graph.NodeStates.Select(state => state.Item);

    [JsonIgnore]
    public IEnumerable<TNode> EntryNodes => Graph.NodeStates.Where(state => state.IsEntry).Select(state => state.Item);

    [JsonIgnore]
    public IEnumerable<TNode> ExitNodes => Graph.NodeStates.Where(state => state.IsExit).Select(state => state.Item);

    [JsonIgnore]
    public IEnumerable<TEdge> Edges => Graph.EdgeStates.Select(state => state.Item);

    /// <summary>Whether every exit is completed.</summary>
    [JsonIgnore]
    public bool IsCompleted
    {
        // Reads the flags of the last update. A graph without exits counts as completed.
        get
        {
            ThrowIfNotStarted();
            return Graph.NodeStates.TrueForAll(
                state => !state.IsExit || state.CurrentState.HasFlag(MissionStateFlags.Completed));
        }
    }

    public void AddLoggingService(ILoggingService service)
    {
        _loggingService = service;
        Graph.AddLoggingService(service);
    }

    public void AddStateProvider(IGraphStateProvider<TNode, TEdge> provider)
    {
        ThrowIfStarted();
        _stateProviders.Add(provider);
    }

    /// <summary>Fixes the layout and works out the first states, without events.</summary>
    public void Start()
    {
        ThrowIfStarted();
        Started = true;
        if (!Graph.NodeStates.Exists(state => state.IsEntry))
            throw new InvalidOperationException("The workflow graph must have at least one entry node.");
        if (_loggingService is null)
            throw new InvalidOperationException(
                "Logging service must be provided, call AddLoggingService(ILoggingService) first");
        // Must come before the update: the walk needs the lists of ways by node and the resolved
        // ends of each connection.
        Graph.Initialize();
        Update(_loggingService);
    }

    /// <summary>Works out all states again and reports what changed.</summary>
    public void Update()
    {
        ThrowIfNotStarted();
        var log = _loggingService!;
        // Copies the flags by value, because the update overwrites them in the same state objects.
        // Old and new are later matched by position, so the lists must keep their order and length
        // meanwhile.
        var oldNodeStates = Graph.NodeStates.ConvertAll(state => state.CurrentState);
        var oldEdgeStates = Graph.EdgeStates.ConvertAll(state => state.CurrentState);
        var wasCompleted = IsCompleted;

        Update(log);

        log.Trace(() => "Detecting changes to graph items");
        // Events come only after the whole graph has been worked out, so a handler that reads
        // other nodes sees their new states. Nodes are reported first, then edges, then
        // completion.
        ReportChanges("Node", Graph.NodeStates, oldNodeStates, OnNodeStateChange);
        ReportChanges("Edge", Graph.EdgeStates, oldEdgeStates, OnEdgeStateChange);
        var isCompleted = IsCompleted;
        if (isCompleted != wasCompleted)
        {
            log.Trace(() => $"- Workflow state completedness changed to {isCompleted}");
            OnCompleteStateChange?.Invoke(this, isCompleted);
        }
        log.Trace(() => "Graph update completed");
    }

    /// <summary>
    /// Finds the node by its id, and throws KeyNotFoundException for an id that is not in the
    /// graph.
    /// </summary>
    public MissionStateFlags GetNodeState(TNode node)
    {
        ThrowIfNotStarted();
        return Graph.NodesById[node.Id].CurrentState;
    }

    public MissionStateFlags GetEdgeState(TEdge edge)
    {
        ThrowIfNotStarted();
        return Graph.EdgesById[edge.Id].CurrentState;
    }

    /// <summary>Draws the connected nodes with their states as a Mermaid diagram.</summary>
    public string GetStateGraphAsMermaid()
    {
        // Looks items up in the lists by id, not in the dictionaries, so a diagram can also be
        // drawn before Start.
        var text = new StringBuilder("```mermaid\ngraph LR;\n");
        var styles = new OrderedDictionary<string, string>();
        foreach (var connection in Graph.Connections)
        {
            var from = Graph.NodeStates.Find(state => state.Item.Id == connection.FromNodeId)!;
            var to = Graph.NodeStates.Find(state => state.Item.Id == connection.ToNodeId)!;
            var edge = Graph.EdgeStates.Find(state => state.Item.Id == connection.EdgeId)!;
            text.Append($"    {DescribeNode(from)}-->|{edge.Item.Id} {edge.CurrentState}|{DescribeNode(to)}\n");
            // A node with several connections appears on several lines but needs one style; TryAdd
            // keeps the first.
            styles.TryAdd(from.Item.Id, DescribeStyle(from));
            styles.TryAdd(to.Item.Id, DescribeStyle(to));
        }
        foreach (var style in styles.Values)
            text.Append(style);
        return text.Append("```\n").ToString();
    }

    void Update(ILoggingService log)
    {
        log.Trace(() => "Starting graph update");
        // Visits only improve a node's state, so each update has to begin from the worst one.
        // Edges need no reset, because the walk assigns their state anew.
        foreach (var node in Graph.NodeStates)
            node.CurrentState = GraphItemState<TNode>.Unreached;

        // Shared by all entries, so an edge already walked from one entry is not walked again from
        // another.
        var traversedEdges = new HashSet<GraphItemState<TEdge>>();
        foreach (var node in Graph.NodeStates)
        {
            if (node.IsEntry) Visit(node, isAccessible: true, traversedEdges);
        }
    }

    /// <summary>Walks each edge once, so circles end; a node that several ways reach only gains by every visit.</summary>
    void Visit(GraphItemState<TNode> node, bool isAccessible, HashSet<GraphItemState<TEdge>> traversedEdges)
    {
        // Flags change bit by bit: an unreached node has 4 + 8 = 12, an open way leaves 8, being
        // available turns that into 2, and being completed makes it 3.
        if (isAccessible) node.CurrentState &= ~MissionStateFlags.Inaccessible;
        // Asks only the providers, not whether the node was reached, so a node behind a closed way
        // can be both Available and Inaccessible. The same holds for Completed below.
        if (_stateProviders.TrueForAll(provider => provider.IsNodeAvailable(node.Item)))
            node.CurrentState = (node.CurrentState & ~MissionStateFlags.Locked) | MissionStateFlags.Available;
        if (_stateProviders.TrueForAll(provider => provider.IsNodeCompleted(node.Item)))
            node.CurrentState |= MissionStateFlags.Completed;

        var isNodeTraversable = _stateProviders.TrueForAll(provider => provider.IsNodeTraversable(node.Item));
        foreach (var connection in Graph.ConnectionsByNode[node])
        {
            // Marked before the recursion below, so a circle back to this node finds the edge
            // already taken and stops.
            if (!traversedEdges.Add(connection.Edge)) continue;
            var isEdgeTraversable = _stateProviders.TrueForAll(
                provider => provider.IsEdgeTraversable(node.Item, connection.ToNode.Item, connection.Edge.Item));
            // Shows the rule for the edge alone; it can be Available although its starting node
            // cannot be traversed.
            connection.Edge.CurrentState = isEdgeTraversable ? MissionStateFlags.Available : MissionStateFlags.Inaccessible;
            // The walk goes on over closed ways too, so the nodes behind them still get their
            // Available and Completed flags. Only the removal of Inaccessible depends on this
            // argument.
            Visit(connection.ToNode, isEdgeTraversable && isNodeTraversable, traversedEdges);
        }
    }

    void ReportChanges<T>(
        string kind,
        List<GraphItemState<T>> states,
        List<MissionStateFlags> oldStates,
        EventHandler<GraphItemStateChangeEventArgs<T>>? onChange)
        where T : class, IMissionGraphItem
    {
        // Position i means the same item in both lists, as the old flags were taken from this list
        // in its order.
        for (var i = 0; i < states.Count; i++)
        {
            var (state, oldState) = (states[i], oldStates[i]);
            if (state.CurrentState == oldState) continue;
            _loggingService!.Trace(() => $"- {kind} {state.Item.Id} change: {oldState} --> {state.CurrentState}");
            onChange?.Invoke(this, new GraphItemStateChangeEventArgs<T>(state.Item, oldState, state.CurrentState));
        }
    }

    /// <summary>
    /// The id in front is the name that the style lines refer to; the quoted text is the label.
    /// Several flags print with commas, such as "Completed, Available".
    /// </summary>
    static string DescribeNode(GraphItemState<TNode> node) => $"{node.Item.Id}[\"{node.Item.Id} {node.CurrentState}\"]";

    static string DescribeStyle(GraphItemState<TNode> node)
    {
        // Completed is tested first because a node can have both flags. The stroke is chosen apart
        // from the fill, so a completed node that no open way reaches still has a red border.
        var fill = node.CurrentState.HasFlag(MissionStateFlags.Completed) ? "#dddddd"
            : node.CurrentState.HasFlag(MissionStateFlags.Available) ? "#ddffdd"
            : "#ffdddd";
        var stroke = node.CurrentState.HasFlag(MissionStateFlags.Inaccessible) ? "#aa4444" : "#44aa44";
        return $"    style {node.Item.Id} fill:{fill}, stroke:{stroke}, stroke-width:6\n";
    }

    void ThrowIfStarted()
    {
        if (Started) throw new InvalidOperationException("Workflow engine has been started.");
    }

    void ThrowIfNotStarted()
    {
        if (!Started)
            throw new InvalidOperationException("Workflow engine hasn't been started yet. Call Start() first.");
    }
}
