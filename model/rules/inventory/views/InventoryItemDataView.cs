namespace Orlend.Sdk.InventoryManagement;

/// <summary>A lazy list of the items themselves.</summary>
public abstract class InventoryItemDataView<T>() : InventoryDataView<T, T>(lazyEvaluation: true) where T : class
{
    protected override T Select(T item, long amount) => item;
}
