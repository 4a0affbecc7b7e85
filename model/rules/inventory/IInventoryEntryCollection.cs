namespace Orlend.Sdk.InventoryManagement;

/// <summary>The entries of an inventory. The stored item decides whether it equals another.</summary>
interface IInventoryEntryCollection<T> : IReadOnlyCollection<InventoryEntry<T>> where T : class
{
    /// <summary>Does not look for duplicates: <see cref="MergeItems"/> folds them.</summary>
    void Add(InventoryEntry<T> entry);

    bool Remove(InventoryEntry<T> entry);

    void Clear();

    InventoryEntry<T>? FindEntry(T item);

    /// <summary>Folds equal entries into the first and drops spent ones; returns the items that left.</summary>
    IReadOnlyList<T> MergeItems();
}
