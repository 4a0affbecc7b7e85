namespace Brox.Sdk;

/// <summary>A player's wallet as the services know it.</summary>
public interface IWalletModel
{
    /// <summary>The oldest first.</summary>
    IReadOnlyList<Purchase> Purchases { get; }

    Purchase? GetPurchase(Guid transactionId);
}

/// <summary>The device's side of the wallet: it takes over the wallet that the service sent.</summary>
public interface IClientWalletService : IWalletService
{
    void SetWalletModel(Guid walletId, IWalletModel walletModel);
}
