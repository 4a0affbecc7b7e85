namespace Corvel.UI.Events;

/// <summary>Tells about a festival, and leads to its games and its stall.</summary>
public sealed class TokenEventViewController : CorvelViewControllerBase
{
    [Inject] IEventDataProvider _eventData = null!;
    [Inject] EventChangeNotifier _eventChangeNotifier = null!;

    public override Task InitializeAsync()
    {
        if (StateContext?.Data is not IEventHubItem item)
            throw new InvalidOperationException(
                "TokenEventViewController was expecting StateContext data of type IEventHubItem but received type " + StateContext?.Data?.GetType().Name);
        OverrideViewModel(new TokenEventViewModel(_eventData.GetTokenEventWithId(item.EventDefinitionId!), Localization, Player, CommandPipeline));
        return base.InitializeAsync();
    }

    /// <summary>The tasks may close while the player looks at the way there.</summary>
    public override void StartState()
    {
        _eventChangeNotifier.Subscribe(Bind);
        base.StartState();
    }

    public override Task FinalizeAsync()
    {
        _eventChangeNotifier.Unsubscribe(Bind);
        return base.FinalizeAsync();
    }

    /// <summary>The market lies over a place, so the player goes there first.</summary>
    public async Task OpenEventLinkAsync(OpenTokenEventLinkClientCommand command)
    {
        var link = command.LinkViewModel!;
        if (!link.IsAvailable) ShowFeatureUnlockDescription(new(link.RequiredFeature));
        else if (!link.IsStoreLink) await DeepLinkToState(new DeepLinkToStateClientCommand { DeepLink = link.DeepLink });
        else
        {
            await OpenStateAsync("MetaState", "StoryState");
            await OpenShop(new() { ShopRootSectionId = link.StoreRootId, ShopSectionId = link.StoreSectionId });
        }
    }
}
