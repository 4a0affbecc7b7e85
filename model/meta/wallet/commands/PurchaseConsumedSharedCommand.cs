/*
 * Marks a purchase as consumed in the wallet and then in the purchase service.
 */
namespace Brox.Sdk.Iap;

/// <summary>The player has the goods.</summary>
public sealed class PurchaseConsumedSharedCommand : WalletSharedCommand
{
    public Guid PurchaseId { get; set; }

    public Guid ProductId { get; set; }

    protected override Purchase? Change(WalletModel wallet, ICommandExecutionContext2 services)
    {
        // Throws for an unknown id before the service is told; its cleanup also drops the
        // receipt's bytes.
        wallet.SetPurchaseStatus(PurchaseId, PurchaseStatus.Consumed);
        services.IapService.UpdatePurchaseStatus(PurchaseId, PurchaseStatus.Consumed, "- No message provided -");
        return wallet.GetPurchase(PurchaseId);
    }
}
