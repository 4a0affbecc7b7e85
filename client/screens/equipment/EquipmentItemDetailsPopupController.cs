/*
 * Carries out what a player can do with one worn piece: change, upgrade or remove it. Changing and
 * upgrading open a further popup and wait for it under one shared flag, so a second touch
 * meanwhile does nothing. Removing sends a command and closes at once. The piece is read from the
 * data context each time, so a new context is enough to show another one.
 */
namespace Corvel.UI.Character;

/// <summary>One piece of clothing: change it, make it better, take it off.</summary>
public sealed class EquipmentItemDetailsPopupController : PopupController
{
    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] MetricPrefixFormatter _metricPrefixFormatter = null!;
    [Inject] ILocalizationProvider _localization = null!;

    /// <summary>Another popup lies on this one.</summary>
    bool _stopInput;

    ItemDetailsViewModel Details => (ItemDetailsViewModel)DataContext!.ViewModelInstance!;

    /// <summary>Afterwards the popup shows what is worn now, or goes when that is nothing.</summary>
    public Task OnChange(OpenChangeEquipmentPopupClientCommand command) => WithOtherPopupAsync(async () =>
    {
        var (slot, target) = (Details.Item.EquipmentSlot, Details.TargetCharacter!);
        var wardrobe = new EquipmentSelectionViewModel(slot, _player.MainInventory, target);
        IocContainer.Inject(wardrobe);
        // The wardrobe answers with the piece put on, or with true after one was taken off. Any
        // other result, such as null, leaves this popup as it is.
        switch (await OpenPopupAsync("EquipmentSelection", wardrobe))
        {
            case InventoryItem chosen:
                var details = new ItemDetailsViewModel(chosen, target);
                IocContainer.Inject(details);
                InitializeDataContext(details);
                break;
            case bool:
                ClosePopup(null);
                break;
        }
    });

    public Task OnUpgrade(OpenUpgradeEquipmentPopupClientCommand command) => WithOtherPopupAsync(async () =>
    {
        var upgrade = new EquipmentUpgradeViewModel(_player, Details.Item, _metricPrefixFormatter, _commandPipeline.ContentManager!);
        if (upgrade.IsMaxLevel)
        {
            await OpenPopupAsync("MessagePopup", EquipmentUpgradePopupController.GetMaxLevelReached(_localization));
            return;
        }
        await OpenPopupAsync("EquipmentUpgrade", upgrade);
        // The popup may have gone during the wait, so it binds again only while it lives.
        if (IsAlive) DataContext!.Bind();
    });

    public void OnRemove(RemoveEquipmentClientCommand command)
    {
        if (PopupClosing) return;
        _commandPipeline.ExecuteCommand(new UnequipItemCommand(Details.TargetCharacter!, _player, Details.Item.EquipmentSlot));
        ClosePopup(null);
    }

    async Task WithOtherPopupAsync(Func<Task> open)
    {
        if (_stopInput) return;
        _stopInput = true;
        try
        {
            await open();
        }
        finally
        {
            // Reset even when the other popup fails, or change and upgrade would stay blocked.
            _stopInput = false;
        }
    }
}
