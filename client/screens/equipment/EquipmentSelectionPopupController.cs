/*
 * Dresses one hero from the wardrobe. Choosing a piece takes it from its wearer, equips it on the
 * hero and closes with the piece as the result. The buttons for head, torso, hands and legs keep
 * the popup open and swap its data context for one of another slot with the same hero.
 */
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
        // Goes before the equip command, also when the hero already wears the piece: it is then
        // taken off and put on again.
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

    public void OnChangeHead(ChangeEquipmentHeadClientCommand command) => LookAt(EquipmentSlot.Head);

    public void OnChangeTorso(ChangeEquipmentTorsoClientCommand command) => LookAt(EquipmentSlot.Torso);

    public void OnChangeHands(ChangeEquipmentHandsClientCommand command) => LookAt(EquipmentSlot.Hands);

    public void OnChangeLegs(ChangeEquipmentLegsClientCommand command) => LookAt(EquipmentSlot.Legs);

    /// <summary>Another place of the same hero.</summary>
    void LookAt(EquipmentSlot slot)
    {
        if (PopupClosing) return;
        // Built anew for each slot, because the constructor gathers the wearers for its slot
        // alone. Its injected fields are filled before it is shown.
        var wardrobe = new EquipmentSelectionViewModel(slot, _player.MainInventory, ((EquipmentSelectionViewModel)DataContext!.ViewModelInstance!).TargetCharacter);
        IocContainer.Inject(wardrobe);
        InitializeDataContext(wardrobe);
    }

    void TakeOff(InventoryItem equipment)
    {
        if (_player.MainInventory.FindWearer(equipment) is { } wearer)
            _commandPipeline.ExecuteCommand(new UnequipItemCommand(wearer, _player, equipment.EquipmentSlot));
    }
}
