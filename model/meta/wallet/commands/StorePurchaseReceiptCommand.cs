namespace Orlend.Sdk.Iap;

/// <summary>Puts a receipt of the store into the wallet.</summary>
public sealed class StorePurchaseReceiptCommand : ModelCommand
{
    public Guid TransactionId { get; set; }

    public bool TransactionExists { get; set; }

    public PurchaseProduct Product { get; set; } = null!;

    public PurchaseReceipt Receipt { get; set; } = null!;

    public StorePurchaseReceiptCommand() { }

    /// <summary>For a purchase that was started in this session.</summary>
    public StorePurchaseReceiptCommand(Guid transactionId, PurchaseProduct product, PurchaseReceipt receipt) =>
        (TransactionId, TransactionExists, Product, Receipt) = (transactionId, true, product, receipt);

    /// <summary>For one of which the device knows nothing any more.</summary>
    public StorePurchaseReceiptCommand(PurchaseProduct product, PurchaseReceipt receipt) =>
        (TransactionId, Product, Receipt) = (Guid.NewGuid(), product, receipt);

    public override void Execute(ModelCommandContext context) => context.SendWalletCommand(
        new StorePurchaseReceiptSharedCommand { TransactionExists = TransactionExists, TransactionId = TransactionId, Product = Product, Receipt = Receipt });
}
