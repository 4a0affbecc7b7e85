namespace Orlend.Sdk.InventoryManagement;

/// <summary>Chooses how an inventory finds its entries.</summary>
public abstract class InventoryEntryCollectionFactory<T> where T : class
{
    internal abstract IInventoryEntryCollection<T> Create();
}

/// <summary>Finds entries by a key that equal items share.</summary>
public sealed class InventoryEntryCollectionFactory<T, TKey>(Func<T, TKey> keyMap, IEqualityComparer<TKey> comparer)
    : InventoryEntryCollectionFactory<T>
    where T : class
    where TKey : notnull
{
    internal override IInventoryEntryCollection<T> Create() => new InventoryEntryMap<T, TKey>(keyMap, comparer);
}
