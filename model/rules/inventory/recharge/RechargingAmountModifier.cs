/*
 * Turns the time since an item's adjustment timestamp into units for the inventory's GetAmount.
 */
namespace Orlend.Sdk.InventoryManagement;

/// <summary>Gains one whole unit for each full recharge time.</summary>
public sealed class RechargingAmountModifier<T> : IAmountModifier<T> where T : class
{
    /// <summary>
    /// Division drops the unfinished unit: 2500 ms at a rate of 1000 gives 2.
    /// </summary>
    public long GetAmountChange(
        T item, long lastKnownAmount, long currentTimestamp, long rechargeRateMillisecondsPerUnit) =>
        rechargeRateMillisecondsPerUnit == 0 || item is not IRechargingItem recharging
            ? 0
            : (currentTimestamp - recharging.RechargeAdjustmentTimestamp) / rechargeRateMillisecondsPerUnit;
}
