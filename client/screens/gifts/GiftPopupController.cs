/*
 * Claims the gift in the popup's data context and replaces the popup with the outcome. ClaimGift
 * checks the rule and the availability, runs the command, then reads the gift's state back from
 * the inventory to choose between the rewards and a message.
 */
namespace Corvel.UI.Gift;

/// <summary>Shows a gift and hands it over.</summary>
public sealed class GiftPopupController : PopupController
{
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _playerModel = null!;
    [Inject] IAvailabilityResolverModel _resolverModel = null!;
    [Inject] ILocalizationProvider _localization = null!;

    public async Task ClaimGift(ClaimClientCommand command)
    {
        var gift = ((GiftViewModel)DataContext!.ViewModelInstance!).Definition;
        // Time can pass while the popup is open, so both conditions are tested at the moment of
        // the claim, before any command runs.
        if (!_resolverModel.EvaluateRule(gift.ClaimableRule!) || !_resolverModel.IsDefinitionAvailable(gift, _commandPipeline.Time))
        {
            await CloseAndTell("Gift.ExpiredPopup.Title", "Gift.ExpiredPopup.Message");
            return;
        }
        _commandPipeline.ExecuteCommand(new ClaimGiftCommand(_playerModel.MainInventory, _playerModel.AvailabilityResolver, gift.Id));
        // A gift that the inventory refuses stays where it is.
        if (GiftHelper.GetGiftState(gift, _playerModel.MainInventory.AsBlackboard())) await CloseAndShowAsync("ShopRewards", new RewardViewModel(gift.Reward!, _commandPipeline));
        else await CloseAndTell("Gift.NotYet", "Toast.Refused");
    }

    Task CloseAndTell(string titleKey, string messageKey) =>
        CloseAndShowAsync("MessagePopup", new MessagePopupData(_localization.Get(titleKey), _localization.Get(messageKey), "", "-"));
}
