namespace Corvel.Model.Equipment;

using Newtonsoft.Json;

/// <summary>A character puts on a piece of equipment that nobody wears.</summary>
public sealed class EquipItemCommand(
    IEquipmentInventory inventory, InventoryItem targetCharacter, InventoryItem equipment, PlayerModel playerModel,
    EquipmentSlot targetSlot) : ModelCommand
{
    [JsonProperty] ModelRef<InventoryItem>? _equippableItem = equipment?.ToRef();
    [JsonProperty] ModelRef<InventoryItem>? _targetCharacter = targetCharacter?.ToRef();
    [JsonProperty] ModelRef<IEquipmentInventory>? _inventory = inventory?.ToRef();
    [JsonProperty] ModelRef<PlayerModel>? _playerModel = playerModel?.ToRef();
    [JsonProperty] EquipmentSlot _targetSlot = targetSlot;

    public EquipItemCommand() : this(null!, null!, null!, null!, default) { }

    public override void Execute(ModelCommandContext context)
    {
        var player = _playerModel.GetRequired();
        var character = _targetCharacter?.Ref ?? throw new InvalidOperationException("Character is null");
        var equipment = _equippableItem?.Ref ?? throw new InvalidOperationException("Equipment is null");
        if (!character.IsItemType(ItemType.Character))
            throw new InvalidOperationException($"Cannot equip items on item type {character.ItemType}");
        if (!equipment.IsItemType(ItemType.Equipment))
            throw new InvalidOperationException($"Cannot equip a non equipment type {equipment.ItemType} on a character");
        if (_inventory.GetRequired().FindWearer(equipment) is { } wearer)
            throw new InvalidOperationException(
                $"Equipment item {equipment.DefinitionId} refid: {equipment.RefId} already equipped on another character "
                + $"{wearer.DefinitionId} refid {wearer.RefId}");

        character.ReplaceEquipmentAtSlot(_targetSlot, equipment);
        player.MainInventory.EquippedItems.Refresh();
    }
}
