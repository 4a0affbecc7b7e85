namespace Orlend.Sdk.InventoryManagement;

/// <summary>A lazy list of items with their amounts.</summary>
public abstract class InventoryAmountDataView<T>()
    : InventoryDataView<T, InventoryAmountDataView<T>.ItemAmount>(lazyEvaluation: true)
    where T : class
{
    protected override ItemAmount Select(T item, long amount) => new(item, amount);

    public readonly record struct ItemAmount(T Item, long Amount);
}
