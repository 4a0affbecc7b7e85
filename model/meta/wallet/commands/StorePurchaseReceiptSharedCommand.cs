namespace Brox.Sdk.Iap;

/// <summary>The store has sent a receipt: it goes to its purchase, and is validated.</summary>
public sealed class StorePurchaseReceiptSharedCommand : WalletSharedCommand
{
    /// <summary>The wallet must know the transaction; else the purchase is looked for, or begins with the receipt.</summary>
    public bool TransactionExists { get; set; }

    public Guid TransactionId { get; set; }

    public PurchaseProduct Product { get; set; } = null!;

    public PurchaseReceipt Receipt { get; set; } = null!;

    protected override Purchase? Change(WalletModel wallet, ICommandExecutionContext2 services)
    {
        var purchase = TransactionExists
            ? wallet.GetPurchase(TransactionId) ?? throw new InvalidOperationException($"Purchase does not exist, id={TransactionId}")
            : wallet.FindPurchase(Product.StoreProductId, Receipt.StoreTransactionId) ?? FindWaiting(wallet) ?? Begin(wallet);
        if (purchase.Receipt is not null)
        {
            services.LoggingService.Debug(() => $"Duplicate receipt received for purchase {TransactionId}, ignored");
            return null;
        }
        if (purchase.Status != PurchaseStatus.New)
            services.LoggingService.Warn(() => $"Receipt data received for purchase with {purchase.Status} status");
        (purchase.Receipt, purchase.Status) = (Receipt, PurchaseStatus.Validating);
        services.IapService.Validate(purchase.TransactionId, purchase.Product, Receipt);
        return purchase;
    }

    /// <summary>One that has failed with a receipt of its own keeps it: this one was paid as well.</summary>
    Purchase? FindWaiting(WalletModel wallet) => wallet.FindPurchase(Product.StoreProductId, null) is { Receipt: null } waiting ? waiting : null;

    Purchase Begin(WalletModel wallet)
    {
        var purchase = Purchase.Create(Product, TransactionId);
        wallet.AddPurchase(purchase);
        return purchase;
    }
}
