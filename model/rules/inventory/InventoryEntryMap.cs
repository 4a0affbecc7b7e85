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
    readonly Dictionary<TKey, InventoryEntryList<T>> _entriesByKey = new(comparer);
    readonly List<InventoryEntryList<T>> _entriesInOrder = [];
    List<InventoryEntry<T>>? _snapshot;

    public int Count => Snapshot.Count;

    List<InventoryEntry<T>> Snapshot => _snapshot ??= [.. _entriesInOrder.SelectMany(entries => entries)];

    public void Add(InventoryEntry<T> entry)
    {
        var key = keyMap(entry.Details);
        if (!_entriesByKey.TryGetValue(key, out var entries))
        {
            entries = new InventoryEntryList<T>(capacity: 1);
            _entriesByKey.Add(key, entries);
            _entriesInOrder.Add(entries);
        }
        entries.Add(entry);
        _snapshot = null;
    }

    public bool Remove(InventoryEntry<T> entry)
    {
        _snapshot = null;
        return _entriesByKey.TryGetValue(keyMap(entry.Details), out var entries) && entries.Remove(entry);
    }

    public void Clear()
    {
        _snapshot = null;
        foreach (var entries in _entriesInOrder)
            entries.Clear();
    }

    public InventoryEntry<T>? FindEntry(T item) =>
        _entriesByKey.TryGetValue(keyMap(item), out var entries) ? entries.FindEntry(item) : null;

    public IReadOnlyList<T> MergeItems()
    {
        _snapshot = null;
        var removed = new List<T>();
        foreach (var entries in _entriesInOrder)
            entries.MergeItems(removed);
        return removed;
    }

    public IEnumerator<InventoryEntry<T>> GetEnumerator() => Snapshot.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
