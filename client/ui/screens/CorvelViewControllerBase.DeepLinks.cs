namespace Corvel.UI;

public abstract partial class CorvelViewControllerBase
{
    protected internal const string RoutingParameter = "Routing";

    const string WayToMap = "MetaState,StoryState", WayToTown = "MetaState,BrenmoorState";

    /// <summary>Follows a link after all checks, and shows the player why when it cannot.</summary>
    public async Task DeepLinkToState(DeepLinkToStateClientCommand command)
    {
        var link = command.DeepLink;
        if (Doors.FindLock(Player, link) is { } closed) ShowFeatureUnlockDescription(new(closed));
        else if (!command.IsDeeplinkValid(IocContainer, out var message)) OpenPopup(MessagePopup, message);
        else await DeepLinkToState(link);
    }

    /// <summary>Follows a link without showing any message.</summary>
    public async Task DeepLinkToState(IDeepLink link)
    {
        if (string.IsNullOrEmpty(link.DeepLinkAddress)) Log.Warn(() => "Missing deeplink for: " + link.DeepLinkAddress);
        else if (Doors.FindLock(Player, link) is { } closed) Log.Warn(() => $"Deeplink target feature {closed} is not unlocked");
        else await FollowAsync(link.DeepLinkAddress);
    }

    /// <summary>Leads to where a task can be done, or tells what opens the way. After the last diary the fights are in the town, behind its doors.</summary>
    protected Task GoToTaskAsync(ITaskModel task)
    {
        var way = task.GetDeepLink()!;
        if (way == WayToMap && !IocContainer.GetRequiredSingleton<IDiaryStateResolver>().CanAnyBePlayed(IocContainer.GetRequiredSingleton<IDiaryAvailabilityResolver>()))
            way = WayToTown;
        var link = new DeepLink(way, task.GetDeepLinkFeatureUnlockRequirement() ?? "");
        if (Doors.FindLock(Player, link) is not { } closed) return DeepLinkToState(link);
        ShowFeatureUnlockDescription(new(closed));
        return Task.CompletedTask;
    }

    /// <summary>A touch beside the button of a task that is still to be done means that button.</summary>
    protected bool TryGoToOpenTask(ITaskModel task)
    {
        var isOpen = !task.Claimed && !task.IsClaimable(Player.MainInventory.AsBlackboard());
        if (!isOpen || string.IsNullOrEmpty(task.GetDeepLink()) || !Player.IsFeatureUnlocked(FeatureUnlock.Deeplinks))
            return false;
        GoToTaskAsync(task).Forget();
        return true;
    }

    /// <summary>The link that led here means something that is not there. Meanwhile the page shows what is.</summary>
    protected async Task RefuseLinkAsync()
    {
        while (StateMachine.ChangingState) await Loop.NextFrame();
        await ShowErrorPopup("Error.InvalidDeepLink.Title", "Error.InvalidDeepLink.InvalidDeepLinkMessage");
        await ChangeStateAsync(new("", CommandStateChangeType.Exit));
    }

    async Task FollowAsync(string address)
    {
        await ClosePopupsAsync();
        // The market is no state: it lies over the last one of the way.
        var leadsToMarket = address.EndsWith("," + ShopPopup, StringComparison.Ordinal);
        var routing = ReadRoute(leadsToMarket ? address[..address.LastIndexOf(',')] : address);
        // Who is there already stays, unless the screen is told something new.
        if (routing.Parameters is not { Count: 0 } || !StateMachine.GetStateStack().Reverse().Select(state => state.Id).SequenceEqual(routing.RoutePath))
            await StateMachine.GoToStateAsync(routing);
        if (leadsToMarket) await OpenShop(new());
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
