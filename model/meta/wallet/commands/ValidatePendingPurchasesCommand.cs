/*
 * Walks through the pending purchases once: those still in Validating go back to the IAP service,
 * while each of the others is passed on to the wallet as valid without another check.
 */
namespace Orlend.Sdk.Iap;

/// <summary>Goes on with what the last session left: receipts are validated again, and valid purchases announced.</summary>
public sealed class ValidatePendingPurchasesCommand : ModelCommand
{
    public override void Execute(ModelCommandContext context)
    {
        context.AnalyticsManager.TrackAnalytics = false;
        var services = context.BroxContext;
        foreach (var purchase in services.WalletService.GetPendingPurchases())
        {
            if (purchase.Status == PurchaseStatus.Validating)
            {
                services.LoggingService.Info(() => $"Restarting validation of {purchase.TransactionId}");
                // StorePurchaseReceiptSharedCommand sets the receipt and the Validating status
                // together, so the receipt is taken as present here.
                services.IapService.Validate(purchase.TransactionId, purchase.Product, purchase.Receipt!);
            }
            else context.SendWalletCommand(
                new PurchaseValidatedSharedCommand { PurchaseId = purchase.TransactionId, ProductId = purchase.Product.ProductId, Result = Brox.Sdk.ValidationResult.Valid });
        }
    }
}
