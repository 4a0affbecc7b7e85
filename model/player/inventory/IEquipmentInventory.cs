namespace Corvel.Model;

/// <summary>The equipment of an inventory and the characters who wear it.</summary>
public interface IEquipmentInventory : IModel
{
    IEnumerable<InventoryItem> Equipment { get; }

    IEnumerable<InventoryItem> EquippedItems { get; }

    IEnumerable<InventoryItem> Characters { get; }
}
