namespace Corvel.Model.Equipment;

public static class EquipmentExtensions
{
    public static InventoryItem? FindWearer(this IEquipmentInventory inventory, InventoryItem equipment) =>
        inventory.Characters.FirstOrDefault(character => character.EquippedItems.Contains(equipment));
}
