namespace Brox.Sdk.Iap;

/// <summary>The goods of a paid purchase could not be handed over: support will read why.</summary>
public sealed class PurchaseFaultedSharedCommand : WalletSharedCommand
{
    public Guid PurchaseId { get; set; }

    public string Exception { get; set; } = "";

    protected override Purchase? Change(WalletModel wallet, ICommandExecutionContext2 services)
    {
        if (wallet.GetPurchase(PurchaseId) is { Status: PurchaseStatus.Consumed })
        {
            services.LoggingService.Error(() => "Setting a consumed purchase to faulted, ignored");
            return null;
        }
        wallet.SetPurchaseFailed(PurchaseId, Exception);
        services.IapService.UpdatePurchaseStatus(PurchaseId, PurchaseStatus.Failed, Exception);
        return wallet.GetPurchase(PurchaseId);
    }
}
