namespace Orlend.Sdk.InventoryManagement;

/// <summary>One value worked out from all items and amounts, and kept until the inventory changes.</summary>
public sealed class InventoryDataViewQuery<T, TResult>(
    Func<IEnumerable<(T Details, long Amount)>, TResult> map, bool lazyEvaluation)
    : InventoryDataView<T>
    where T : class
{
    IInventoryEntryCollection<T>? inventoryEntries;
    bool evaluated;
    TResult value = default!;

    public TResult Value
    {
        get
        {
            if (!evaluated)
                Evaluate();
            return value;
        }
    }

    public void Evaluate()
    {
        value = map((inventoryEntries ?? throw new InvalidOperationException("DataView must be initialized first"))
            .Select(entry => (entry.Details, entry.Amount)));
        evaluated = true;
    }

    internal override void Update(IInventoryEntryCollection<T> entries)
    {
        inventoryEntries = entries;
        evaluated = false;
        if (!lazyEvaluation)
            Evaluate();
    }
}
