namespace Orlend.Sdk.InventoryManagement;

using System.Collections;

/// <summary>Entries in order of adding, searched one by one.</summary>
sealed class InventoryEntryList<T>(int capacity) : IInventoryEntryCollection<T> where T : class
{
    readonly List<InventoryEntry<T>> entries = new(capacity);

    public int Count => entries.Count;

    public void Add(InventoryEntry<T> entry) => entries.Add(entry);

    public bool Remove(InventoryEntry<T> entry)
    {
        var index = entries.FindLastIndex(candidate => candidate.Details.Equals(entry.Details));
        if (index < 0)
            return false;
        entries.RemoveAt(index);
        return true;
    }

    public void Clear() => entries.Clear();

    public InventoryEntry<T>? FindEntry(T item)
    {
        foreach (var entry in entries)
        {
            if (entry.Details.Equals(item))
                return entry;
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
        for (var i = 0; i < entries.Count;)
        {
            var entry = entries[i];
            if (entry is { Amount: 0, RemoveWhenAmountZero: true })
            {
                removed.Add(entry.Details);
                entries.RemoveAt(i);
                continue;
            }
            for (var j = ++i; j < entries.Count;)
            {
                var other = entries[j];
                if (!entry.Details.Equals(other.Details))
                {
                    j++;
                    continue;
                }
                entry.Amount += other.Amount;
                entry.AmountPaid += other.AmountPaid;
                removed.Add(other.Details);
                entries.RemoveAt(j);
            }
        }
    }

    public IEnumerator<InventoryEntry<T>> GetEnumerator() => entries.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
