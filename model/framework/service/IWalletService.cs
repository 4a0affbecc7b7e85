namespace Brox.Sdk;

/// <summary>The shared model that records the player's store purchases.</summary>
public interface IWalletService
{
    /// <summary>Empty while the player has no wallet.</summary>
    Guid WalletId { get; }

    void Create(byte[] data);

    void Send(byte[] payload);

    /// <summary>Purchases that are validated, or will be.</summary>
    List<Purchase> GetPendingPurchases();

    void ValidatePurchase(Guid transactionId, Guid productId);
}
