namespace Corvel.Model;

using Orlend.Sdk.InventoryManagement;

/// <summary>Changes of what the player owns. Costs are negative.</summary>
public sealed class InventoryItemTransaction : InventoryTransaction<InventoryItem>;
