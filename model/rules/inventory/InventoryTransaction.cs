namespace Orlend.Sdk.InventoryManagement;

/// <summary>Changes of several items that happen together or not at all. Costs are negative.</summary>
public abstract class InventoryTransaction<T> where T : class
{
    readonly List<TransactionPart<T>> _parts = [];

    /// <summary>One part for each item, in order of adding.</summary>
    public IReadOnlyList<TransactionPart<T>> Parts => _parts;

    /// <summary>Free for the owner.</summary>
    public string? Id { get; set; }

    public void Add(T item, long totalAmount, ExchangeBehavior behavior = ExchangeBehavior.Default) =>
        Add(item, totalAmount, 0, behavior);

    public void AddPaid(T item, long totalAmount, ExchangeBehavior behavior = ExchangeBehavior.Default) =>
        Add(item, totalAmount, totalAmount, behavior);

    public void AddClaim(T item, long claimAmount) => Add(item, claimAmount, 0, ExchangeBehavior.Claim);

    internal void Add(T item, long totalAmount, long paidAmount, ExchangeBehavior behavior)
    {
        ArgumentNullException.ThrowIfNull(item);
        var part = _parts.Find(candidate => candidate.Item.Equals(item));
        if (part is null)
        {
            part = new TransactionPart<T>(item, behavior);
            _parts.Add(part);
        }
        else if (part.Behavior != behavior)
        {
            throw new InvalidOperationException(
                "When adding same item multiple times, they must have the same exchange behavior.");
        }
        part.AmountChange += totalAmount;
        part.AmountPaidChange += paidAmount;
    }

    /// <summary>Whether the items could move from the source to the target.</summary>
    public bool Validate(Inventory<T> source, Inventory<T> target) =>
        source.ValidateTransaction(new InverseTransaction<T>(this)) && target.ValidateTransaction(this);

    /// <summary>Moves the items from the source to the target, or changes neither.</summary>
    public bool Commit(Inventory<T> source, Inventory<T> target)
    {
        var inverse = new InverseTransaction<T>(this);
        if (!source.ValidateTransaction(inverse) || !target.ValidateTransaction(this)) return false;
        source.CommitTransaction(inverse);
        target.CommitTransaction(this);
        return true;
    }
}

/// <summary>Takes away what another transaction gives.</summary>
public sealed class InverseTransaction<T> : InventoryTransaction<T> where T : class
{
    public InverseTransaction(InventoryTransaction<T> transaction)
    {
        foreach (var part in transaction.Parts)
            Add(part.Item, -part.AmountChange, -part.AmountPaidChange, part.Behavior);
    }
}

/// <summary>A transaction without meaning of its own.</summary>
public sealed class InternalTransaction<T> : InventoryTransaction<T> where T : class;
