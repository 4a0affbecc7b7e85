namespace Corvel.UI.Meta;

/// <summary>Here the player listens to what the radio offers, and answers.</summary>
public sealed class RadioOffersPopupController : PopupController
{
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;

    RadioOffersViewModel ViewModel => (RadioOffersViewModel)DataContext!.ViewModelInstance!;

    public void SelectTab(SelectTabClientCommand command)
    {
        ViewModel.Select(command.Id);
        DataContext!.Bind();
    }

    /// <summary>Asks before anything is paid, and shows what came, with everything unpacked.</summary>
    public async Task ClaimOffer(ClaimRadioOfferClientCommand command)
    {
        var offer = ViewModel.Offers.First(offer => offer.Id == command.OfferId);
        if (PopupClosing) return;
        if (!offer.IsFree && await OpenPopupAsync("RadioOfferConfirmation", offer) is not true) return;
        if (PopupClosing || !offer.CanAfford) return;
        IReadOnlyList<ItemAmountDefinition> goods = [];
        _commandPipeline.ExecuteCommand(new ClaimRadioOfferRewardsCommand(
            _player.MainInventory, _player.Seed, _player.AvailabilityResolver, _player.GachaModel, command.OfferId, _player.EventRuleBrokerModel)
        {
            OnDelivered = items => goods = items,
        });
        DataContext!.Bind();
        await ShowPopup("ShopRewards", IocContainer, new RewardViewModel(goods, _commandPipeline));
    }
}
