namespace Brox.Sdk;

/// <summary>Validates store purchases.</summary>
public interface IIapService
{
    /// <summary>The answer comes later, as a command to the wallet.</summary>
    void Validate(Guid transactionId, PurchaseProduct product, PurchaseReceipt receipt);

    void UpdatePurchaseStatus(Guid transactionId, PurchaseStatus status);

    void UpdatePurchaseStatus(Guid transactionId, PurchaseStatus status, string message);
}
