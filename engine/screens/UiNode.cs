namespace Corvel.Engine;

/// <summary>A screen, or one of the signposts between screens.</summary>
[SettingGroup]
public sealed class UiNode
{
    public string Id { get; set; } = "";

    /// <summary>The state that the node stands for; without a name, its id.</summary>
    public string Name { get => field.Length > 0 ? field : Id; set; } = "";

    public UiNodeKind Kind { get; set; }

    public List<UiOutput> Outputs { get; set; } = [];

    public List<ViewReference> EnterShow { get; set; } = [];

    public List<ViewReference> EnterHide { get; set; } = [];

    public List<ViewReference> ExitShow { get; set; } = [];

    public List<ViewReference> ExitHide { get; set; } = [];

    public UiGraph Graph { get; internal set; } = null!;

    public override string ToString() => Name;
}

/// <summary>
/// Start leads to the first screen and Portal to one that can be reached from everywhere; SubGraph stands for another graph,
/// Enter and Exit for its ends.
/// </summary>
public enum UiNodeKind { UINode, PassThroughNode, StartNode, PortalNode, SubGraphNode, EnterNode, ExitNode }

/// <summary>A way out of a node. Only its first target counts.</summary>
[SettingGroup]
public sealed class UiOutput
{
    public List<string> Targets { get; set; } = [];

    /// <summary>The id of the node that it leaves.</summary>
    public string Source { get; internal set; } = "";
}

/// <summary>Names the views of one category and name.</summary>
[SettingGroup]
public sealed class ViewReference
{
    public string Category { get; set; } = "";

    public string View { get; set; } = "";
}
