namespace Orlend.Sdk.Purchasing;

/// <summary>The receipt of a purchase as the platform's store hands it out.</summary>
public sealed class PlexaPurchaseReceipt
{
    public string? Store { get; set; }

    public string? TransactionID { get; set; }

    public string? Payload { get; set; }
}
