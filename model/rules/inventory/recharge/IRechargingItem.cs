namespace Orlend.Sdk.InventoryManagement;

/// <summary>An item that regains amount with time.</summary>
public interface IRechargingItem
{
    /// <summary>Unix milliseconds from which the gain counts.</summary>
    long RechargeAdjustmentTimestamp { get; set; }
}
