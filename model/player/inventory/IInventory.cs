namespace Corvel.Model;

/// <summary>Items that change through transactions.</summary>
public interface IInventory
{
    int Count { get; }

    IEnumerable<InventoryItem> Entries { get; }

    IReadOnlyList<InventoryItem> MergeItems();

    bool ValidateTransaction(InventoryTransaction<InventoryItem> transaction);

    bool CommitTransaction(InventoryTransaction<InventoryItem> transaction);
}
