/*
 * Finds a pending purchase, checks it, lets a subclass give the goods and reports the outcome to
 * the wallet by a shared command. A purchase still in validation ends the run early and leaves the
 * wallet unchanged. Otherwise success sends PurchaseConsumedSharedCommand, and a failure in those
 * steps sends PurchaseFaultedSharedCommand.
 */
namespace Orlend.Sdk.Iap;

/// <summary>Hands over what was paid for, once, and tells the wallet how that went. It never fails itself.</summary>
public abstract class ConsumePurchaseCommand : ModelCommand
{
    public Guid TransactionId { get; set; }

    public Guid ProductId { get; set; }

    protected ConsumePurchaseCommand() { }

    protected ConsumePurchaseCommand(Guid transactionId, Guid productId)
    {
        if (transactionId == Guid.Empty) throw new ArgumentNullException(nameof(transactionId));
        if (productId == Guid.Empty) throw new ArgumentNullException(nameof(productId));
        (TransactionId, ProductId) = (transactionId, productId);
    }

    public override void Execute(ModelCommandContext context)
    {
        context.AnalyticsManager.Analytics.RecordField("iap_TransactionId", TransactionId);
        // Null when the purchase is not among the pending ones; that is turned into a failure
        // inside the try, so it is reported like the others.
        var pending = context.BroxContext.WalletService.GetPendingPurchases().Find(purchase => purchase.TransactionId == TransactionId);
        if (pending is { Status: PurchaseStatus.Validating })
        {
            // Whoever comes too early loses nothing, and comes again.
            context.BroxContext.LoggingService.Warn(() => $"Purchase {TransactionId} is still being validated");
            return;
        }
        try
        {
            // The order matters: validation comes before the goods, and the wallet hears of
            // consumption only after GiveProduct has returned.
            context.ValidatePurchase(TransactionId, ProductId);
            GiveProduct(context, pending ?? throw new InvalidOperationException($"Purchase {TransactionId} is not pending"));
            context.SendWalletCommand(new PurchaseConsumedSharedCommand { PurchaseId = TransactionId, ProductId = ProductId });
        }
        catch (Exception failure)
        {
            context.BroxContext.LoggingService.Error(() => "Consume Purchase failed: " + failure.Message);
            // The message and stack trace end up as the purchase's ExceptionInfo, unless it is
            // already consumed, in which case the wallet ignores the fault.
            context.SendWalletCommand(new PurchaseFaultedSharedCommand { PurchaseId = TransactionId, Exception = $"{failure.Message} {failure.StackTrace}" });
        }
    }

    /// <summary>Fails before it changes anything, or gives everything.</summary>
    protected abstract void GiveProduct(ModelCommandContext context, Purchase purchase);
}
