namespace Corvel.UI;

using System.Diagnostics.CodeAnalysis;

/// <summary>Follows a link, or tells why that cannot be.</summary>
public sealed class DeepLinkToStateClientCommand : IClientCommand
{
    public IDeepLink DeepLink { get; set; } = new ExternalDeepLink(null);

    /// <param name="message">What to tell the player when the link is not valid.</param>
    public bool IsDeeplinkValid(IocContainer iocContainer, [NotNullWhen(false)] out MessagePopupData? message)
    {
        message = null;
        if (!string.IsNullOrEmpty(DeepLink.DeepLinkAddress) && DeepLink.IsMasterEnabled && HasScreens(DeepLink.DeepLinkAddress) && IsOn(DeepLink.DeepLinkAddress, iocContainer.GetRequiredSingleton<PlayerModel>()))
            return true;
        var texts = iocContainer.GetRequiredSingleton<ILocalizationProvider>();
        message = new(texts.Get("Error.InvalidDeepLink.Title"), texts.Get("Error.InvalidDeepLink.InvalidDeepLinkMessage"), "", "-");
        return false;
    }

    /// <summary>A festival that is over has no page any more.</summary>
    internal static bool IsOn(string address, PlayerModel player)
    {
        var route = CorvelViewControllerBase.ReadRoute(address);
        if (!route.RoutePath.Contains("EventQuestsState")) return true;
        var events = player.EventQuestsListModel.EventList;
        return route.Parameters!.TryGetValue(CorvelViewControllerBase.RoutingParameter, out var id) ? events.Any(quest => quest.DefinitionId == id) : events.Count > 0;
    }

    static bool HasScreens(string address) => CorvelViewControllerBase.ReadRoute(address).RoutePath.All(state => Doors.FindScreen(state) is not null);
}
