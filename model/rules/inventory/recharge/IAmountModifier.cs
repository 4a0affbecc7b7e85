namespace Orlend.Sdk.InventoryManagement;

/// <summary>Changes the amount of a recharging item at every read.</summary>
public interface IAmountModifier<T> where T : class
{
    long GetAmountChange(T item, long lastKnownAmount, long currentTimestamp, long rechargeRateMillisecondsPerUnit);
}
