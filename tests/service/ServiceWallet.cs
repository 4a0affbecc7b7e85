/*
 * Treats a player's wallet as a shared model: ServiceWallet creates it and sends its commands
 * through SharedModels, and ServiceStore has receipts validated and sends the verdict to the
 * wallet as such a command. WalletId must be set, by Create or from outside, before the other
 * wallet methods are used.
 */
namespace Corvel.Service;

using Brox.Sdk.Iap;

/// <summary>Keeps a player's wallet for all sessions.</summary>
sealed class ServiceWallet(GameService service, ServicePlayer player) : IWalletService
{
    public Guid WalletId { get; internal set; }

    public void Create(byte[] data) => WalletId = service.SharedModels.Create(player, data);

    public void Send(byte[] payload) => service.SharedModels.Execute(WalletId, player.PublicId, payload);

    public List<Purchase> GetPendingPurchases() => service.SharedModels.Find<WalletModel>(WalletId)!.GetPendingPurchases();

    public void ValidatePurchase(Guid transactionId, Guid productId)
    {
        // A missing wallet or purchase yields null, which equals no product id, so that throws
        // too.
        if (service.SharedModels.Find<WalletModel>(WalletId)?.GetPurchase(transactionId)?.Product.ProductId != productId)
            throw new InvalidOperationException($"Nobody has paid for {productId} in transaction {transactionId}");
    }
}

/// <summary>Asks the store about receipts.</summary>
sealed class ServiceStore(GameService service, ServicePlayer player) : IIapService
{
    public void Validate(Guid transactionId, PurchaseProduct product, PurchaseReceipt receipt)
    {
        var answer = new PurchaseValidatedSharedCommand { PurchaseId = transactionId, ProductId = product.ProductId, Result = service.Validate(receipt) };
        // Goes the way of the wallet's other commands, so that every copy gets the verdict in the
        // same order.
        player.Services.WalletService.Send(service.Serializer.SerializeWithType(answer));
    }

    public void UpdatePurchaseStatus(Guid transactionId, PurchaseStatus status) => UpdatePurchaseStatus(transactionId, status, "");

    public void UpdatePurchaseStatus(Guid transactionId, PurchaseStatus status, string message) => player.StoreReports.Add($"{status}: {message}");
}
