/*
 * Sets how many of an item to use and claims that many. The amount commands only change the view
 * model; both claim commands go through TryClaimItemsAsync, which differs between them just in the
 * model command it is handed.
 */
namespace Corvel.UI;

/// <summary>Opens hampers, and puts torn portraits together.</summary>
public sealed class ItemDetailsPopupController : PopupController
{
    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _commandPipeline = null!;

    ItemDetailsViewModel Details => (ItemDetailsViewModel)DataContext!.ViewModelInstance!;

    public void OnSetAmount(SetClaimAmountClientCommand command) => Details.SetUseCount(command.Amount);

    public void OnChangeAmount(ChangeClaimAmountClientCommand command) => Details.ChangeUseCount(command.AmountDelta);

    public Task OnClaimGeneratorItem(ClaimGeneratorItemClientCommand command) =>
        TryClaimItemsAsync(details => new ClaimResourceGeneratorItemCommand(_player, details.Item, (int)details.SelectedAmount));

    public Task OnClaimShardItem(ClaimShardItemClientCommand command) => TryClaimItemsAsync(details => new ClaimShardItemCommand(
        _player.Rewards!, _player.MainInventory, details.Item, _player.GachaModel, _player.AvailabilityResolver, _player, (int)details.SelectedAmount));

    /// <returns>Whether anything came out.</returns>
    async Task<bool> TryClaimItemsAsync(Func<ItemDetailsViewModel, IModelCommand> createCommand)
    {
        // Taken once, so that the same view model is used before and after the awaits.
        var details = Details;
        if (!details.CanClaimItems) return false;
        // The map shows waiting rewards by itself: not these, they come here.
        using var hold = await QuietGate.Of(StateMachine).HoldAsync(StateMachine.GetCancellationToken());
        _commandPipeline.ExecuteCommand(createCommand(details));
        // Clears the count that was just used up, so the next claim starts from a fresh choice.
        details.SetUseCount(0);
        await OpenPopupAsync("GenericRewards", _player);
        // The popup may have gone while the rewards were open, and must then be neither closed nor
        // bound.
        if (!IsAlive) return true;
        // Nothing usable is left, so there is no reason to stay; otherwise the view is bound again
        // to show the smaller stock.
        if (details.MaxAmount == 0) ClosePopup(null);
        else DataContext!.Bind();
        return true;
    }
}
