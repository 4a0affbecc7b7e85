namespace Orlend.Sdk.InventoryManagement;

/// <summary>The change of one item: the paid share is part of the whole change.</summary>
public sealed class TransactionPart<T> where T : class
{
    public T Item { get; }

    public long AmountChange { get; internal set; }

    public long AmountPaidChange { get; internal set; }

    public ExchangeBehavior Behavior { get; }

    internal TransactionPart(T item, ExchangeBehavior behavior)
    {
        Item = item;
        Behavior = behavior;
    }
}
