/*
 * Checks that each portal has an allowed number of stages, and that the nodes of each stage form a
 * graph in which every node lies between the entry and the exit. The inner FindMistakes yields
 * plain texts, which the public one ties to the stage's record. It settles the single entry and
 * exit first, because the later tests measure from them, and then takes node by node: cell,
 * connections, loops, reachability and settings. Walk supplies the reachable nodes for the last
 * tests.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>Does every way behind the gate lead to the far door, over a board that can be drawn?</summary>
sealed class LostStages : IContentCheck
{
    /// <summary>Rewards are written for so many.</summary>
    const int MostStages = 3;

    const int LastColumn = 3;

    /// <summary>
    /// A stage without Nodes is checked as an empty list, so it is reported for its missing entry
    /// instead of throwing.
    /// </summary>
    public IEnumerable<string> FindMistakes(WrittenContent content) =>
    [
        .. from record in content["PortalDefinition"]
           where ((PortalDefinition)record.Read).StageIds.Count is < 1 or > MostStages
           select record.Mistake("a portal has one to three stages", "Join some, or write rewards for more"),
        .. from record in content["StageDefinition"]
           from mistake in FindMistakes(((StageDefinition)record.Read).Nodes ?? [], content.Game)
           select record.Mistake(mistake, "Mend its Data"),
    ];

    static IEnumerable<string> FindMistakes(IReadOnlyList<PortalMissionNodeDefinition> nodes, IContentManager game)
    {
        // A lookup takes numbers used twice and answers unknown ones with nothing, so both cases
        // can be reported below.
        var places = nodes.ToLookup(node => node.NodeNumber);
        // The pattern fits only an array of exactly one node, and only if that node has the right
        // type; none, two or a wrong type all end the check.
        if (nodes.Where(node => node.EntryNode).ToArray() is not [{ NodeType: PortalNodeType.Start } entry])
        {
            yield return "it needs one entry, of type Start";
            yield break;
        }
        if (nodes.Where(node => node.ExitNode).ToArray() is not [{ NodeType: PortalNodeType.Portal } exit])
        {
            yield return "it needs one exit, of type Portal: with two it would never be complete";
            yield break;
        }
        foreach (var node in nodes)
        {
            if (node.X is < 0 or > LastColumn || node.Y < 0) yield return $"node {node.Id} lies beside the board";
            foreach (var number in node.ConnectionsTo ?? [])
            {
                // Only a number borne by exactly one node gives a next. Diagonal steps are
                // allowed: from (1,2) to (2,3) is fine, to (3,2) is not, because X changes by 2.
                if (places[number].ToArray() is not [var next])
                    yield return $"node {node.Id} leads to node number {number}, which is there {places[number].Count()} times";
                else if (next == node || Math.Abs(next.X - node.X) > 1 || Math.Abs(next.Y - node.Y) > 1)
                    yield return $"the way from {node.Id} to {next.Id} does not join neighbouring cells";
            }
            var reached = Walk(node, places);
            // Walk leaves out its starting node unless some connection leads back to it, so
            // finding it here means a loop.
            if (reached.Contains(node)) yield return $"the way from {node.Id} leads back to it";
            // The exit need not reach itself, nor the entry be reached from itself: without these
            // exceptions both would fail in a stage free of loops.
            if (node != exit && !reached.Contains(exit) || node != entry && !Walk(entry, places).Contains(node))
                yield return $"node {node.Id} lies on no way from the entry to the exit";
            if (node.AddCharacterSettings is { MinLevel: < 0 })
                yield return $"who joins at node {node.Id} may be weaker than anybody: LevelRange begins at 0";
            if (node.BattleSettings is { BattleLevelDefinition: { } battle } && game.GetBattleDataProvider().GetBattleLevelDefinition(battle).IsEnragingBattle)
                yield return $"the foes of node {node.Id} grow with every blow, and that battle would have no end here";
        }
    }

    /// <summary>Everything that lies behind a node.</summary>
    static HashSet<PortalMissionNodeDefinition> Walk(PortalMissionNodeDefinition start, ILookup<int, PortalMissionNodeDefinition> places)
    {
        HashSet<PortalMissionNodeDefinition> reached = [];
        Stack<PortalMissionNodeDefinition> open = new([start]);
        while (open.TryPop(out var node))
        {
            foreach (var next in (node.ConnectionsTo ?? []).SelectMany(number => places[number]))
            {
                // Add is false for a node already seen, so each is pushed once at most and the
                // walk ends even in a loop.
                if (reached.Add(next)) open.Push(next);
            }
        }
        return reached;
    }
}
