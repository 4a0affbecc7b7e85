namespace Orlend.Sdk.Purchasing;

using Brox.Sdk.Iap;

/// <summary>The store transactions of this session that wait for their end.</summary>
public sealed class LocalTransactionStore
{
    readonly List<(Guid TransactionId, PurchaseProduct Product)> transactions = [];

    public void Store(Guid transactionId, PurchaseProduct product)
    {
        if (Contains(transactionId))
            throw new InvalidOperationException("TransactionId already exists");
        transactions.Add((transactionId, product));
    }

    public bool Contains(Guid transactionId) => transactions.Exists(entry => entry.TransactionId == transactionId);

    public bool Contains(string storeProductId) => transactions.Exists(entry => entry.Product.StoreProductId == storeProductId);

    /// <summary>Takes out the oldest transaction of that store product; the empty GUID when there is none.</summary>
    public Guid GetAndRemove(string storeProductId, out PurchaseProduct? product)
    {
        var index = transactions.FindIndex(entry => entry.Product.StoreProductId == storeProductId);
        if (index < 0)
        {
            product = null;
            return Guid.Empty;
        }
        (var transactionId, product) = transactions[index];
        transactions.RemoveAt(index);
        return transactionId;
    }
}
