namespace Corvel.UI;

public abstract partial class CorvelViewControllerBase
{
    const string RoutingParameter = "Routing";

    /// <summary>Follows a link after all checks, and shows the player why when it cannot.</summary>
    public void DeepLinkToState(DeepLinkToStateClientCommand command)
    {
        var link = command.DeepLink;
        if (link.HasFeatureUnlock && !Player.IsFeatureUnlocked(link.DeepLinkFeature))
            ShowFeatureUnlockDescription(new(link.DeepLinkFeature));
        else if (!command.IsDeeplinkValid(IocContainer, out var message)) OpenPopup(MessagePopup, message);
        else DeepLinkToState(link);
    }

    /// <summary>Follows a link without showing any message.</summary>
    public void DeepLinkToState(IDeepLink link)
    {
        if (string.IsNullOrEmpty(link.DeepLinkAddress)) Log.Warn(() => "Missing deeplink for: " + link.DeepLinkAddress);
        else if (link.HasFeatureUnlock && !Player.IsFeatureUnlocked(link.DeepLinkFeature))
            Log.Warn(() => $"Deeplink target feature {link.DeepLinkFeature} is not unlocked");
        else FollowAsync(ReadRoute(link.DeepLinkAddress)).Forget();
    }

    async Task FollowAsync(StateRouting routing)
    {
        await ClosePopupsAsync();
        // Who is there already stays, unless the screen is told something new.
        if (routing.Parameters is { Count: 0 } && StateMachine.GetStateStack().Reverse().Select(state => state.Id).SequenceEqual(routing.RoutePath)) return;
        await StateMachine.GoToStateAsync(routing);
    }

    internal static StateRouting ReadRoute(string address)
    {
        var routing = new StateRouting();
        foreach (var entry in address.Split(','))
        {
            var pieces = entry.Split(':');
            routing.WithPath(pieces[0]);
            if (pieces.Length > 1) routing.WithParameter(RoutingParameter, pieces[1]);
        }
        return routing;
    }
}
