namespace Corvel.UI.GamingTable;

/// <summary>Asks before a seat or a wait is paid. It closes with the number of the seat.</summary>
public sealed class GamingTablePurchasePopupController : PopupController
{
    [Inject] ILocalizationProvider _localization = null!;

    public void OnPurchaseGamingTableClientCommand(PurchaseGamingTableClientCommand command)
    {
        if (((GamingTablePurchaseViewModel)DataContext!.ViewModelInstance!).CanAfford) ClosePopup(command.Index);
        else OpenPopup("MessagePopup", new MessagePopupData(
            _localization.Get("GamingTablePurchase.InsufficientFunds.Title"), _localization.Get("GamingTablePurchase.InsufficientFunds.Text")));
    }
}

/// <summary>Asks before a hero gets up. It closes with the number of the seat.</summary>
public sealed class GamingTableRemoveHeroPopupController : PopupController
{
    public void OnRemoveHeroConfirm(RemoveHeroFromSlotGamingTableClientCommand command) => ClosePopup(command.Index);
}

/// <summary>Closes with what the player chose.</summary>
public sealed class ItemSelectionPopupController : PopupController
{
    ItemSelectionViewModel Selection => (ItemSelectionViewModel)DataContext!.ViewModelInstance!;

    public void OnSelectItem(ItemSelectionPopupSelectClientCommand command)
    {
        Selection.SelectItem(command.Item!);
        DataContext!.Bind();
    }

    public void OnConfirm(ItemSelectionPopupConfirmationClientCommand command)
    {
        if (Selection.IsItemSelected) ClosePopup(Selection.SelectedItem);
    }
}

/// <summary>Shows what a seat does for a hero, and lets the hero sit down. It closes with whether that happened.</summary>
public sealed class GamingTableHeroLevelUpPopupController : PopupController
{
    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject(optional: true)] MetaVfxManager? _flights = null;

    public void OnAddToSlot(GamingTableAddToSlotClientCommand command)
    {
        var (table, hero) = (_player.GamingTable!, ((GamingTableHeroChangedViewModel)DataContext!.ViewModelInstance!).OriginalItem);
        if (PopupClosing || table.GetNextOpenAndAvailableSlotIndex(_commandPipeline.Time) < 0 || table.IsItemOccupyingASlot(hero))
            return;
        _flights?.SpawnFlyingMovement(Owner.AllInChildren<FlyingMovementBinding>(), "Default", _commandPipeline.ContentManager!);
        _commandPipeline.ExecuteCommand(new GamingTableAddToSlotCommand(_player.MainInventory, table, hero));
        ClosePopup(true);
    }

    public void OnCancel(GamingTableCancelSlottingCommand command) => ClosePopup(false);
}
