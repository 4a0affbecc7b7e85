namespace Corvel.UI;

/// <summary>Knows what the game has behind its doors. A door leads to a state or to a popup.</summary>
public static class Doors
{
    const string StateSuffix = "State";

    /// <summary>The places that stand side by side in the bar. Everything else opens on top of one of them.</summary>
    static readonly string[] Places = ["RosterState", "StoryState", "BrenmoorState", "BasementState"];

    /// <summary>
    /// What closes a state to every way that leads there: doors, links, tasks and the posters of the fair. A door or link may ask
    /// for more.
    /// </summary>
    static readonly Dictionary<string, FeatureUnlock> Locks = new()
    {
        ["RosterState"] = FeatureUnlock.Roster,
        ["BasementState"] = FeatureUnlock.Basement,
        ["TokenEventState"] = FeatureUnlock.TokenEvent,
    };

    public static bool LeadsToState(string to) => to.EndsWith(StateSuffix, StringComparison.Ordinal);

    public static bool LeadsToPlace(string to) => Places.Contains(to);

    /// <summary>The game has the screen or the popup, not only its name. A page of signs counts once one of them leads somewhere.</summary>
    public static bool LeadsSomewhere(string to) => LeadsToState(to)
        ? FindScreen(to) is { } screen && screen.Get<BrenmoorViewController>()?.HasOpenWays != false
        : Popups.Names.Contains(to);

    /// <param name="feature">What the door or link itself asks for; may be empty.</param>
    /// <param name="way">The states that it leads through.</param>
    /// <returns>The feature that has to open first; none: the player may go.</returns>
    public static string? FindLock(PlayerModel player, string feature, params IEnumerable<string> way) =>
        feature.Length > 0 && !player.IsFeatureUnlocked(feature)
            ? feature
            : way.Where(Locks.ContainsKey).Select(state => Locks[state]).Where(needed => !player.IsFeatureUnlocked(needed)).Select(needed => needed.ToString()).FirstOrDefault();

    /// <inheritdoc cref="FindLock(PlayerModel, string, IEnumerable{string})"/>
    public static string? FindLock(PlayerModel player, IDeepLink link) =>
        FindLock(player, link.DeepLinkFeature ?? "", CorvelViewControllerBase.ReadRoute(link.DeepLinkAddress ?? "").RoutePath);

    /// <summary>The first view of a state is its own; others, such as the bar, it shares.</summary>
    public static View? FindScreen(string stateId) =>
        World.Find<DravoConnector>()?.Graphs.SelectMany(graph => graph.Nodes).FirstOrDefault(node => node.Name == stateId)?.EnterShow is [var own, ..]
            ? Views.Find(own.Category, own.View).FirstOrDefault()
            : null;
}
