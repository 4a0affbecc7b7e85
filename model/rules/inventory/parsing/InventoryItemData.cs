namespace Orlend.Sdk.InventoryManagement.Parsers;

/// <summary>One item of a text that lists items by category.</summary>
public class InventoryItemData
{
    public string Id { get; internal set; } = null!;

    public string ItemTypeString { get; internal set; } = null!;

    public long Amount { get; internal set; }

    /// <summary>Called when all else is set, for records that resolve the texts into values of their own.</summary>
    public virtual void FinalizePopulate()
    {
    }

    public override string ToString() => $"InventoryItemData: Id:{Id} ItemTypeString:{ItemTypeString} Amount:{Amount}";
}
