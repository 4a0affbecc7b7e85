namespace Orlend.Sdk.InventoryManagement;

/// <summary>Tells an inventory the time and how fast its items recharge.</summary>
public interface IRechargeInfoProvider<T> where T : class
{
    bool IsRechargeEnabled(T item);

    long CurrentTimestamp { get; }

    long GetRechargeRateMillisecondsPerUnit(T item);

    /// <summary>Records that the gain up to now stands in the stored amount.</summary>
    void SaveRechargeAdjustmentTimestamp(T item);
}
