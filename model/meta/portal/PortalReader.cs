/*
 * Builds a portal's graph from text: each matching line gives two nodes and a way between them,
 * nodes are grouped into stages, and the stages are chained by rising number. ReadFromMermaidJson
 * collects and checks everything before it touches the portal. A way between two stages is not
 * kept as an edge; it only marks an exit of one and an entry of the other.
 */
namespace Corvel.Model;

using System.Text.RegularExpressions;

/// <summary>
/// Lays out a run from a Mermaid flowchart with one way a line, <c>1.1.1 --> 1.2.1</c>. Tests write their portals so.
/// </summary>
public static partial class PortalReader
{
    public readonly record struct Edge(PortalMissionNode From, PortalMissionNode To)
    {
        public override string ToString() => $"{From} --> {To}";
    }

    /// <summary>Fails without a change when the stages leave a gap.</summary>
    public static void ReadFromMermaidJson(PortalModel portal, string data)
    {
        var stages = new SortedDictionary<int, PortalStageNode>();
        var nodes = new OrderedDictionary<string, PortalMissionNode>();
        var edges = new List<Edge>();
        foreach (var line in data.Split('\n').Where(line => !line.StartsWith("```", StringComparison.Ordinal)))
        {
            // Groups 1 and 5 hold the whole ids, the others their single numbers. Lines without a
            // match, such as a flowchart header, are passed over.
            var match = EdgePattern.Match(line.Trim());
            if (match.Success)
                edges.Add(new Edge(GetOrAddNode(match.Groups[1].Value), GetOrAddNode(match.Groups[5].Value)));
        }
        if (stages.Count == 0) return;
        // Keys are distinct and sorted, so stages 1, 2 and 4 give 3 against 2 and are refused,
        // while 2, 3 and 4 pass.
        if (stages.Keys.Last() - stages.Keys.First() != stages.Count - 1)
            throw new ArgumentException("The stages of the portal are not numbered one after the other", nameof(data));

        foreach (var (from, to) in edges)
        {
            if (from.Stage == to.Stage)
            {
                stages[from.Stage].Builder.AddEdge(from, to, new PortalEdge(from.Id, to.Id));
                continue;
            }
            stages[from.Stage].Builder.AddExitNode(from);
            stages[to.Stage].Builder.AddEntryNode(to);
        }
        // Nodes with no way in or no way out are the outer ends, which the loop over the ways does
        // not mark.
        foreach (var node in nodes.Values)
        {
            if (edges.TrueForAll(edge => edge.To != node)) stages[node.Stage].Builder.AddEntryNode(node);
            if (edges.TrueForAll(edge => edge.From != node)) stages[node.Stage].Builder.AddExitNode(node);
        }
        Join(portal, [.. stages.Values]);

        PortalMissionNode GetOrAddNode(string id)
        {
            if (nodes.TryGetValue(id, out var node)) return node;
            node = new PortalMissionNode(id);
            nodes.Add(id, node);
            if (!stages.ContainsKey(node.Stage))
                stages.Add(node.Stage, new PortalStageNode(node.Stage, new StageDefinition()));
            return node;
        }
    }

    /// <summary>
    /// Needs at least one stage, which the early return above ensures. A single stage becomes both
    /// entry and exit.
    /// </summary>
    static void Join(PortalModel portal, PortalStageNode[] stages)
    {
        portal.Builder.AddEntryNode(stages[0]);
        for (var i = 1; i < stages.Length; i++)
            portal.Builder.AddEdge(stages[i - 1], stages[i], new PortalEdge(stages[i - 1].Id, stages[i].Id));
        portal.Builder.AddExitNode(stages[^1]);
    }

    [GeneratedRegex(@"((\d+)\.(\d+)\.(\d+))\s*-->\s*((\d+)\.(\d+)\.(\d+))", RegexOptions.CultureInvariant)]
    private static partial Regex EdgePattern { get; }
}
