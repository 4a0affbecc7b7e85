namespace Corvel.Model.Ged;

using System.Text.RegularExpressions;

/// <summary>A node of a stage as content describes it. Its id is its step and lane: <c>3.1</c>.</summary>
public sealed partial class PortalMissionNodeDefinition : PortalMissionNodeBase
{
    /// <summary>By this the connections of the stage name the node.</summary>
    public int NodeNumber { get; set; }

    /// <summary>Runs begin the stage here.</summary>
    public bool EntryNode { get; set; }

    public bool ExitNode { get; set; }

    public List<int>? ConnectionsTo { get; set; }

    protected override Regex IdRegex => IdPattern;

    [GeneratedRegex(@"^(?<Step>\d+)\.(?<Lane>\d)$", RegexOptions.CultureInvariant)]
    private static partial Regex IdPattern { get; }
}
