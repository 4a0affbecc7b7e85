namespace Corvel.UI;

/// <summary>Knows what the game has behind its doors. A door leads to a state or to a popup.</summary>
public static class Doors
{
    const string StateSuffix = "State";

    /// <summary>The places that stand side by side in the bar. Everything else opens on top of one of them.</summary>
    static readonly string[] Places = ["RosterState", "StoryState", "BrenmoorState", "BasementState"];

    public static bool LeadsToState(string to) => to.EndsWith(StateSuffix, StringComparison.Ordinal);

    public static bool LeadsToPlace(string to) => Places.Contains(to);

    /// <summary>The game has the screen or the popup, not only its name. A page of signs counts once one of them leads somewhere.</summary>
    public static bool LeadsSomewhere(string to) => LeadsToState(to)
        ? FindScreen(to) is { } screen && screen.Get<BrenmoorViewController>()?.HasOpenWays != false
        : Popups.Names.Contains(to);

    /// <summary>The first view of a state is its own; others, such as the bar, it shares.</summary>
    public static View? FindScreen(string stateId) =>
        World.Find<DravoConnector>()?.Graphs.SelectMany(graph => graph.Nodes).FirstOrDefault(node => node.Name == stateId)?.EnterShow is [var own, ..]
            ? Views.Find(own.Category, own.View).FirstOrDefault()
            : null;
}
