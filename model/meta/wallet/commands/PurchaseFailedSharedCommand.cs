/*
 * Records a store cancellation or failure in the wallet, unless the purchase is already consumed.
 */
namespace Brox.Sdk.Iap;

/// <summary>The store has sold nothing.</summary>
public sealed class PurchaseFailedSharedCommand : WalletSharedCommand
{
    public Guid PurchaseId { get; set; }

    public PurchaseFault FailureStatus { get; set; }

    public string? Message { get; set; }

    protected override Purchase? Change(WalletModel wallet, ICommandExecutionContext2 services)
    {
        if (wallet.GetPurchaseStatus(PurchaseId) == PurchaseStatus.Consumed)
        {
            services.LoggingService.Error(() => "Setting a consumed purchase to failed, ignored");
            return null;
        }
        // Fetched before the status is set, because the cleanup in SetPurchaseStatus removes
        // canceled purchases and a later lookup would return null.
        var purchase = wallet.GetPurchase(PurchaseId);
        wallet.SetPurchaseStatus(PurchaseId, FailureStatus == PurchaseFault.Canceled ? PurchaseStatus.Canceled : PurchaseStatus.Failed);
        return purchase;
    }
}
