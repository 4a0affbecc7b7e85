/*
 * Applies a validation result to a purchase that is still in validation.
 */
namespace Brox.Sdk.Iap;

/// <summary>The game service has looked at a receipt.</summary>
public sealed class PurchaseValidatedSharedCommand : WalletSharedCommand
{
    public Guid PurchaseId { get; set; }

    public Guid ProductId { get; set; }

    public ValidationResult Result { get; set; }

    protected override Purchase? Change(WalletModel wallet, ICommandExecutionContext2 services)
    {
        // A late or repeated result is ignored, so it cannot turn a consumed purchase back into a
        // valid one.
        if (wallet.GetPurchaseStatus(PurchaseId) is var status && status != PurchaseStatus.Validating)
        {
            services.LoggingService.Debug(() => $"Validation result ignored, status is {status}");
            return null;
        }
        var purchase = wallet.GetPurchase(PurchaseId);
        // Unknown leaves the purchase in validation, open to a later result. A failed one may be
        // removed by the cleanup, hence the lookup beforehand.
        if (Result != ValidationResult.Unknown)
            wallet.SetPurchaseStatus(PurchaseId, Result == ValidationResult.Valid ? PurchaseStatus.Valid : PurchaseStatus.Failed);
        return purchase;
    }
}
