/*
 * Keeps entries in a plain list and compares items with Equals. Equal items may stand in several
 * entries until MergeItems folds them into the first one. InventoryEntryMap holds one such list
 * per key and hands the same removed list to each when it merges.
 */
namespace Orlend.Sdk.InventoryManagement;

using System.Collections;

/// <summary>Entries in order of adding, searched one by one.</summary>
sealed class InventoryEntryList<T>(int capacity) : IInventoryEntryCollection<T> where T : class
{
    readonly List<InventoryEntry<T>> _entries = new(capacity);

    public int Count => _entries.Count;

    public void Add(InventoryEntry<T> entry) => _entries.Add(entry);

    public bool Remove(InventoryEntry<T> entry)
    {
        // Matches by equal details, not by reference, and takes the last match, whereas FindEntry
        // returns the first.
        var index = _entries.FindLastIndex(candidate => candidate.Details.Equals(entry.Details));
        if (index < 0) return false;
        _entries.RemoveAt(index);
        return true;
    }

    public void Clear() => _entries.Clear();

    public InventoryEntry<T>? FindEntry(T item)
    {
        foreach (var entry in _entries)
        {
            if (entry.Details.Equals(item)) return entry;
        }
        return null;
    }

    public IReadOnlyList<T> MergeItems()
    {
        var removed = new List<T>();
        MergeItems(removed);
        return removed;
    }

    /// <summary>An entry that reaches zero by folding stays until the next merge.</summary>
    public void MergeItems(List<T> removed)
    {
        // No step here: after a removal the next entry has moved to i, and otherwise the inner
        // loop's ++i moves on.
        for (var i = 0; i < _entries.Count;)
        {
            var entry = _entries[i];
            if (entry is { Amount: 0, RemoveWhenAmountZero: true })
            {
                removed.Add(entry.Details);
                _entries.RemoveAt(i);
                continue;
            }
            for (var j = ++i; j < _entries.Count;)
            {
                var other = _entries[j];
                if (!entry.Details.Equals(other.Details))
                {
                    j++;
                    continue;
                }
                // The setters pass the new sums to the kept item. Equal entries of 5 and 3 become
                // one of 8, and the second one's item is reported as removed.
                entry.Amount += other.Amount;
                entry.AmountPaid += other.AmountPaid;
                removed.Add(other.Details);
                _entries.RemoveAt(j);
            }
        }
    }

    public IEnumerator<InventoryEntry<T>> GetEnumerator() => _entries.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
