/*
 * Caches the result of the caller's map function over the inventory's entries. Update stores the
 * new entries and clears the flag; map then runs at once, or at the next read of Value when the
 * view is lazy.
 */
namespace Orlend.Sdk.InventoryManagement;

/// <summary>One value worked out from all items and amounts, and kept until the inventory changes.</summary>
public sealed class InventoryDataViewQuery<T, TResult>(
    Func<IEnumerable<(T Details, long Amount)>, TResult> map, bool lazyEvaluation)
    : InventoryDataView<T>
    where T : class
{
    IInventoryEntryCollection<T>? _inventoryEntries;
    bool _evaluated;
    TResult _value = default!;

    public TResult Value
    {
        get
        {
            if (!_evaluated) Evaluate();
            return _value;
        }
    }

    public void Evaluate()
    {
        _value = map((_inventoryEntries ?? throw new InvalidOperationException("DataView must be initialized first"))
            .Select(entry => (entry.Details, entry.Amount)));
        // Set only after map has returned, so when map throws, the next read of Value runs it
        // again.
        _evaluated = true;
    }

    internal override void Update(IInventoryEntryCollection<T> entries)
    {
        _inventoryEntries = entries;
        _evaluated = false;
        if (!lazyEvaluation) Evaluate();
    }
}
