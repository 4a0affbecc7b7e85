namespace Orlend.Sdk.InventoryManagement;

using System.Collections;

/// <summary>Something derived from an inventory's entries that follows every change.</summary>
public abstract class InventoryDataView<T> : IDisposable where T : class
{
    public Inventory<T>? Inventory { get; private set; }

    internal void Initialize(Inventory<T> inventory)
    {
        if (Inventory is not null)
            throw new InvalidOperationException($"DataView {this} already assigned to {Inventory}");
        ArgumentNullException.ThrowIfNull(inventory);
        Inventory = inventory;
    }

    internal abstract void Update(IInventoryEntryCollection<T> entries);

    protected void Reset()
    {
        Inventory?.RemoveDataView(this);
        Inventory = null;
    }

    public virtual void Dispose() => Reset();
}

/// <summary>A list of chosen and converted items. A lazy view is built when it is first read after a change.</summary>
public abstract class InventoryDataView<T, TResult>(bool lazyEvaluation) : InventoryDataView<T>, IEnumerable<TResult>
    where T : class
{
    IInventoryEntryCollection<T>? _changedEntries;
    List<TResult> _results = [];

    /// <summary>Looks again at once, for changes that the inventory does not hear of.</summary>
    public void Refresh()
    {
        if (Inventory is not { } inventory) return;
        Reset();
        inventory.WithDataView(this);
    }

    public IEnumerator<TResult> GetEnumerator()
    {
        if (Inventory is null) throw new InvalidOperationException("DataView must be initialized first");
        return Evaluate().GetEnumerator();
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal override void Update(IInventoryEntryCollection<T> entries)
    {
        _changedEntries = entries;
        if (!lazyEvaluation) Evaluate();
    }

    /// <summary>Gets the stored amount: recharging items show what was last saved.</summary>
    protected abstract TResult Select(T item, long amount);

    protected abstract bool Where(TResult result);

    /// <summary>Orders or expands the list.</summary>
    protected virtual IEnumerable<TResult> Map(IEnumerable<TResult> list) => list;

    /// <summary>Fills a new list, so that whoever still walks the old one is not disturbed.</summary>
    List<TResult> Evaluate()
    {
        if (_changedEntries is not { } entries) return _results;

        var results = new List<TResult>();
        foreach (var entry in entries)
        {
            var result = Select(entry.Details, entry.Amount);
            if (Where(result)) results.Add(result);
        }
        var mapped = Map(results);
        _results = ReferenceEquals(mapped, results) ? results : [.. mapped];
        // Only now: after a failure the next reader tries again.
        _changedEntries = null;
        return _results;
    }
}
