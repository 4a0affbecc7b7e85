namespace Corvel.Model.Equipment;

using Newtonsoft.Json;

/// <summary>A character takes off what it wears in a slot.</summary>
public sealed class UnequipItemCommand : ModelCommand
{
    [JsonProperty]
    ModelRef<InventoryItem>? _targetCharacter;

    [JsonProperty]
    EquipmentSlot _targetSlot;

    [JsonProperty]
    ModelRef<PlayerModel>? _playerModel;

    public UnequipItemCommand()
    {
    }

    public UnequipItemCommand(InventoryItem targetCharacter, PlayerModel playerModel, EquipmentSlot targetSlot)
    {
        _targetCharacter = targetCharacter.ToRef();
        _playerModel = playerModel.ToRef();
        _targetSlot = targetSlot;
    }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        var character = _targetCharacter.GetRequired();
        if (!character.IsItemType(ItemType.Character))
            throw new InvalidOperationException($"Cannot equip items on item type {character.ItemType}");
        character.RemoveEquipmentAtSlot(_targetSlot);
        player.MainInventory.EquippedItems.Refresh();
    }
}
