namespace Orlend.Sdk.InventoryManagement;

using System.Collections;

/// <summary>
/// Entries found by a key that equal items share. They are listed key by key, in the order in which the keys first came;
/// an emptied key keeps its place. Whoever walks the entries walks a snapshot and may change the inventory meanwhile.
/// </summary>
sealed class InventoryEntryMap<T, TKey>(Func<T, TKey> keyMap, IEqualityComparer<TKey> comparer)
    : IInventoryEntryCollection<T>
    where T : class
    where TKey : notnull
{
    readonly Dictionary<TKey, InventoryEntryList<T>> entriesByKey = new(comparer);
    readonly List<InventoryEntryList<T>> entriesInOrder = [];
    List<InventoryEntry<T>>? snapshot;

    public int Count => Snapshot.Count;

    List<InventoryEntry<T>> Snapshot => snapshot ??= [.. entriesInOrder.SelectMany(entries => entries)];

    public void Add(InventoryEntry<T> entry)
    {
        var key = keyMap(entry.Details);
        if (!entriesByKey.TryGetValue(key, out var entries))
        {
            entries = new InventoryEntryList<T>(capacity: 1);
            entriesByKey.Add(key, entries);
            entriesInOrder.Add(entries);
        }
        entries.Add(entry);
        snapshot = null;
    }

    public bool Remove(InventoryEntry<T> entry)
    {
        snapshot = null;
        return entriesByKey.TryGetValue(keyMap(entry.Details), out var entries) && entries.Remove(entry);
    }

    public void Clear()
    {
        snapshot = null;
        foreach (var entries in entriesInOrder)
            entries.Clear();
    }

    public InventoryEntry<T>? FindEntry(T item) =>
        entriesByKey.TryGetValue(keyMap(item), out var entries) ? entries.FindEntry(item) : null;

    public IReadOnlyList<T> MergeItems()
    {
        snapshot = null;
        var removed = new List<T>();
        foreach (var entries in entriesInOrder)
            entries.MergeItems(removed);
        return removed;
    }

    public IEnumerator<InventoryEntry<T>> GetEnumerator() => Snapshot.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
