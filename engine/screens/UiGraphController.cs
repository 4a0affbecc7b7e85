namespace Corvel.Engine;

/// <summary>
/// Holds the one node that is active over all graphs, and shows and hides the views that nodes name. It moves when it is told
/// to go to a node, or by the events "Enter…", "Return…" and "Return", which follow the connections.
/// </summary>
public sealed class UiGraphController : Component
{
    const string Enter = "Enter", Return = "Return", Graph = "Graph", State = "State";

    /// <summary>Where the player came from, the latest last.</summary>
    readonly List<UiNode> past = [];

    public List<UiGraph> Graphs { get; set; } = [];

    public UiNode? ActiveNode { get; private set; }

    public event Action<UiNode>? ActiveNodeChanged;

    /// <summary>Leaves the active node and enters this one, whatever the connections say.</summary>
    public void SetActive(UiNode node)
    {
        var left = ActiveNode;
        if (left == node) return;
        var known = past.LastIndexOf(node);
        if (known >= 0) past.RemoveRange(known, past.Count - known);
        else if (left is not null) past.Add(left);
        ActiveNode = node;
        if (left is not null) Run(left.ExitShow, left.ExitHide);
        Run(node.EnterShow, node.EnterHide);
        ActiveNodeChanged?.Invoke(node);
    }

    public void SendEvent(string name)
    {
        if (name == Return)
        {
            if (FindWayOut() is { } outside) SetActive(outside);
            else Log.Warning($"Nothing lies behind \"{ActiveNode}\" to return to.");
            return;
        }
        var state = name.StartsWith(Enter) ? name[Enter.Length..] : name.StartsWith(Return) ? name[Return.Length..] : "";
        if (FindByName(state) is not { } target)
        {
            Log.Warning($"No node answers the event \"{name}\".");
            return;
        }
        if (!Leads(ActiveNode, target))
            Log.Warning($"No connection leads from \"{ActiveNode}\" to \"{target}\"; going there all the same.");
        SetActive(target);
    }

    UiNode? FindByName(string name)
    {
        foreach (var graph in Graphs)
            foreach (var node in graph.Nodes)
                if (node.Kind == UiNodeKind.UINode && node.Name == name) return node;
        return null;
    }

    /// <summary>The latest screen outside the present graph, or simply the latest.</summary>
    UiNode? FindWayOut()
    {
        for (var i = past.Count - 1; i >= 0; i--)
            if (past[i].Graph != ActiveNode?.Graph) return past[i];
        return past.Count > 0 ? past[^1] : null;
    }

    bool Leads(UiNode? from, UiNode to)
    {
        if (from is null || past.Contains(to) || Reaches(from, to)) return true;
        foreach (var graph in Graphs)
            foreach (var node in graph.Nodes)
                if (node.Kind is UiNodeKind.PortalNode or UiNodeKind.StartNode && Reaches(node, to)) return true;
        return false;
    }

    static bool Reaches(UiNode from, UiNode to)
    {
        foreach (var output in from.Outputs)
            for (var next = First(output, from.Graph); next is not null; next = next.Outputs.Count > 0 ? First(next.Outputs[0], next.Graph) : null)
            {
                if (next == to || next.Kind == UiNodeKind.SubGraphNode && next.Name.Replace(Graph, State) == to.Name)
                    return true;
                if (next.Kind != UiNodeKind.PassThroughNode) break;
            }
        return false;
    }

    static UiNode? First(UiOutput output, UiGraph graph) => output.Targets.Count > 0 ? graph.Find(output.Targets[0]) : null;

    static void Run(List<ViewReference> show, List<ViewReference> hide)
    {
        foreach (var reference in show)
            foreach (var view in Views.Find(reference.Category, reference.View))
                view.Show();
        foreach (var reference in hide)
            foreach (var view in Views.Find(reference.Category, reference.View))
                view.Hide();
    }
}
