namespace Brox.Sdk;

/// <summary>The store's proof that something was paid for.</summary>
/// <param name="ReceiptData">None once the purchase is delivered.</param>
public sealed record PurchaseReceipt(string StoreTransactionId, byte[]? ReceiptData, double ClientPrice, string ClientCurrency);
