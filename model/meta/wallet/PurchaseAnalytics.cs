/*
 * Turns a purchase into analytics fields that share one prefix. A snapshot writes the identity,
 * status, product and receipt details, while a change writes the status alone. AnalyzablePurchase
 * wraps a purchase and hands out these views.
 */
namespace Brox.Sdk.Iap;

/// <summary>Reports one store purchase.</summary>
public sealed class PurchaseAnalytics(Purchase purchase) : Analyzable<Purchase>(purchase)
{
    const string Prefix = "iap_";

    /// <summary>
    /// The copy is a new record, so a later status change on the purchase leaves it as it was.
    /// Sharing one object would make RecordChange see no difference.
    /// </summary>
    protected override Purchase GetCopy(Purchase actual) => actual with { };

    protected override void RecordSnapshot()
    {
        recordable.RecordField(Prefix + nameof(Purchase.TransactionId), actual.TransactionId);
        recordable.RecordField(Prefix + nameof(Purchase.Status), actual.Status.ToString());
        if (actual.Product is { } product)
        {
            recordable.RecordField(Prefix + nameof(product.ProductId), product.ProductId);
            recordable.RecordField(Prefix + nameof(product.Store), product.Store.ToString());
            recordable.RecordField(Prefix + nameof(product.StoreProductId), product.StoreProductId);
            recordable.RecordField(Prefix + nameof(product.UsdPrice), product.UsdPrice);
            recordable.RecordField(Prefix + nameof(product.ContentEntityId), product.ContentEntityId);
        }
        // A purchase that the store has not answered yet has no receipt, and its fields are then
        // left out.
        if (actual.Receipt is { } receipt)
        {
            recordable.RecordField(Prefix + nameof(receipt.ClientCurrency), receipt.ClientCurrency);
            recordable.RecordField(Prefix + nameof(receipt.ClientPrice), receipt.ClientPrice);
            recordable.RecordField(Prefix + nameof(receipt.StoreTransactionId), receipt.StoreTransactionId);
        }
    }

    protected override void RecordChange()
    {
        // Going from Validating to Valid records iap_Status as "Valid"; an unchanged status
        // records nothing.
        if (actual.Status != copy.Status)
            recordable.RecordField(Prefix + nameof(Purchase.Status), actual.Status.ToString());
    }

    /// <summary>
    /// Compares the id, because record equality would also compare the status and no longer match
    /// once that changes.
    /// </summary>
    protected override bool HasObject(Purchase other) => other.TransactionId == actual.TransactionId;

    protected override int HashCode() => actual.TransactionId.GetHashCode();
}

/// <summary>Lets a purchase be reported; each report is complete.</summary>
public sealed class AnalyzablePurchase(Purchase purchase) : IAnalyzable
{
    public IEmitsRecords GetAnalyticsView() => new PurchaseAnalytics(purchase);

    /// <summary>
    /// Nothing to drop, since GetAnalyticsView makes a new view on each call and keeps none.
    /// </summary>
    public void DeleteAnalyticsView()
    {
    }
}
