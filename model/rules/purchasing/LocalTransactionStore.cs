namespace Orlend.Sdk.Purchasing;

/// <summary>The store transactions of this session that wait for their end. Nothing is sold for money yet: it is there for a device with a store.</summary>
public sealed class LocalTransactionStore
{
    readonly List<(Guid TransactionId, PurchaseProduct Product)> _transactions = [];

    public void Store(Guid transactionId, PurchaseProduct product)
    {
        if (Contains(transactionId)) throw new InvalidOperationException("TransactionId already exists");
        _transactions.Add((transactionId, product));
    }

    public bool Contains(Guid transactionId) => _transactions.Exists(entry => entry.TransactionId == transactionId);

    public bool Contains(string storeProductId) => _transactions.Exists(entry => entry.Product.StoreProductId == storeProductId);

    /// <summary>Takes out the oldest transaction of that store product; the empty GUID when there is none.</summary>
    public Guid GetAndRemove(string storeProductId, out PurchaseProduct? product)
    {
        var index = _transactions.FindIndex(entry => entry.Product.StoreProductId == storeProductId);
        if (index < 0)
        {
            product = null;
            return Guid.Empty;
        }
        (var transactionId, product) = _transactions[index];
        _transactions.RemoveAt(index);
        return transactionId;
    }
}
