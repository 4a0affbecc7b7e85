namespace Brox.Sdk;

/// <summary>A wallet as the client's wallet service knows it.</summary>
public interface IWalletModel;

/// <summary>The device's side of the wallet: it takes over the wallet that the service sent.</summary>
public interface IClientWalletService : IWalletService
{
    void SetWalletModel(Guid walletId, IWalletModel walletModel);
}
