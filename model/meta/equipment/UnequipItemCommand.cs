namespace Corvel.Model.Equipment;

using Newtonsoft.Json;

/// <summary>A character takes off what it wears in a slot.</summary>
public sealed class UnequipItemCommand(
    InventoryItem targetCharacter, PlayerModel playerModel, EquipmentSlot targetSlot) : ModelCommand
{
    [JsonProperty] ModelRef<InventoryItem>? _targetCharacter = targetCharacter?.ToRef();
    [JsonProperty] EquipmentSlot _targetSlot = targetSlot;
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();

    public UnequipItemCommand() : this(null!, null!, default) { }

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
