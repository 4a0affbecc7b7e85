namespace Brox.Sdk;

/// <summary>One purchase for real money, from the first touch to the goods.</summary>
public sealed record Purchase
{
    public Guid TransactionId { get; set; }

    public PurchaseProduct Product { get; set; } = null!;

    public PurchaseStatus Status { get; set; }

    /// <summary>None until the store has sent it.</summary>
    public PurchaseReceipt? Receipt { get; set; }

    /// <summary>Why the goods could not be handed over.</summary>
    public string? ExceptionInfo { get; set; }

    public static Purchase Create(StoreProduct storeProduct) => Create(new PurchaseProduct(storeProduct));

    public static Purchase Create(PurchaseProduct product) => Create(product, Guid.NewGuid());

    public static Purchase Create(PurchaseProduct product, Guid transactionId) => new() { Product = product, TransactionId = transactionId };
}
