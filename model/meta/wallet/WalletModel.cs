namespace Brox.Sdk.Iap;

using Newtonsoft.Json;

/// <summary>The player's purchases for real money. The game service keeps it, and only shared commands change it.</summary>
public class WalletModel : SharedModel, IWalletModel
{
    [JsonProperty("Purchases")]
    List<Purchase> _purchases = [];

    [JsonIgnore]
    public IReadOnlyList<Purchase> Purchases => _purchases;

    public Purchase? GetPurchase(Guid transactionId) => _purchases.Find(purchase => purchase.TransactionId == transactionId);

    public PurchaseStatus GetPurchaseStatus(Guid id) => GetRequiredPurchase(id).Status;

    public void AddPurchase(Purchase purchase)
    {
        if (GetPurchase(purchase.TransactionId) is not null)
            throw new InvalidOperationException("Purchase already exists");
        if (purchase.Receipt is not null) throw new ArgumentException("Unexpected Receipt");
        _purchases.Add(purchase);
    }

    /// <summary>The purchase that a receipt is about; without a transaction of the store, the last one that still waits for a receipt.</summary>
    public Purchase? FindPurchase(string storeProductId, string? storeTransactionId) => string.IsNullOrEmpty(storeTransactionId)
        ? _purchases.FindLast(purchase => purchase.Product.StoreProductId == storeProductId && purchase.Status is PurchaseStatus.New or PurchaseStatus.Failed)
        : _purchases.Find(purchase => purchase.Product.StoreProductId == storeProductId && purchase.Receipt?.StoreTransactionId == storeTransactionId);

    public void SetPurchaseStatus(Guid id, PurchaseStatus status)
    {
        GetRequiredPurchase(id).Status = status;
        CleanupPurchases();
    }

    public void SetPurchaseFailed(Guid id, string exception)
    {
        var purchase = GetPurchase(id) ?? throw new InvalidOperationException($"Purchase does not exist, id={id} exception={exception}");
        (purchase.Status, purchase.ExceptionInfo) = (PurchaseStatus.Failed, exception);
    }

    /// <summary>Forgets what nobody will ask for: canceled purchases, the bytes of delivered ones, and all failures but the newest.</summary>
    public void CleanupPurchases()
    {
        var newestFailure = _purchases.FindLast(purchase => purchase.Status == PurchaseStatus.Failed);
        _purchases.RemoveAll(purchase => purchase.Status == PurchaseStatus.Canceled || purchase.Status == PurchaseStatus.Failed && !ReferenceEquals(purchase, newestFailure));
        foreach (var purchase in _purchases.Where(purchase => purchase is { Status: PurchaseStatus.Consumed, Receipt.ReceiptData: not null }))
            purchase.Receipt = purchase.Receipt! with { ReceiptData = null };
    }

    public int GetValidPurchaseCount() => _purchases.Count(IsPaid);

    public double GetTotalPurchaseUsdValue() => _purchases.Where(IsPaid).Sum(purchase => purchase.Product.UsdPrice);

    static bool IsPaid(Purchase purchase) => purchase.Status is PurchaseStatus.Valid or PurchaseStatus.Consumed;

    Purchase GetRequiredPurchase(Guid id) => GetPurchase(id) ?? throw new InvalidOperationException($"Purchase does not exist, id={id}");
}

public static class WalletExtensions
{
    /// <summary>Purchases with a receipt and without goods.</summary>
    public static List<Purchase> GetPendingPurchases(this IWalletModel wallet) =>
        [.. wallet.Purchases.Where(purchase => purchase.Status is PurchaseStatus.Validating or PurchaseStatus.Valid)];
}
