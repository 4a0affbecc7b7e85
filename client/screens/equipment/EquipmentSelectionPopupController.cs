namespace Corvel.UI.Character;

/// <summary>
/// The wardrobe. It closes with the piece that was put on, or with true after one was taken off.
/// </summary>
public sealed class EquipmentSelectionPopupController : PopupController
{
    [Inject] PlayerModel _player = null!;
    [Inject] CommandPipeline _commandPipeline = null!;

    /// <summary>Whoever wears the piece now goes without it.</summary>
    public void OnSelectItem(SelectItemClientCommand command)
    {
        if (PopupClosing) return;
        var target = ((EquipmentSelectionViewModel)DataContext!.ViewModelInstance!).TargetCharacter;
        var equipment = command.Item!;
        TakeOff(equipment);
        _commandPipeline.ExecuteCommand(new EquipItemCommand(_player.MainInventory, target, equipment, _player, equipment.EquipmentSlot));
        ClosePopup(equipment);
    }

    public void OnUnequipItem(UnequipItemClientCommand command)
    {
        if (PopupClosing) return;
        TakeOff(command.Item!);
        ClosePopup(true);
    }

    void TakeOff(InventoryItem equipment)
    {
        if (_player.MainInventory.FindWearer(equipment) is { } wearer)
            _commandPipeline.ExecuteCommand(new UnequipItemCommand(wearer, _player, equipment.EquipmentSlot));
    }
}
