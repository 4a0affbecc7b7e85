namespace Corvel.Model;

/// <summary>Changes of what the player owns. Costs are negative.</summary>
public sealed class InventoryItemTransaction : InventoryTransaction<InventoryItem>;
