/*
 * Works out what time has added to a stored amount. GetAmount sums the changes of the registered
 * modifiers, lets ApplyLimits bound the result, and writes it back only when asked to save.
 * Without a provider, or for items that do not recharge, the stored amount is returned as it is.
 */
namespace Orlend.Sdk.InventoryManagement;

using Newtonsoft.Json;

public abstract partial class Inventory<T>
{
    readonly List<IAmountModifier<T>> _amountModifiers = [];

    [JsonIgnore]
    public IRechargeInfoProvider<T>? RechargeInfoProvider { get; private set; }

    public Inventory<T> WithAmountModifier(IAmountModifier<T> modifier)
    {
        _amountModifiers.Add(modifier);
        return this;
    }

    public Inventory<T> WithRechargeInfoProvider(IRechargeInfoProvider<T> provider)
    {
        RechargeInfoProvider = provider;
        return this;
    }

    /// <summary>The amount now, with what the item has regained. Saving puts the gain into the stored amount.</summary>
    public long GetAmount(T item, bool saveRechargeTime = false)
    {
        if (_entries.FindEntry(item) is not { } entry) return 0;
        if (RechargeInfoProvider is not { } provider
            || entry.Details is not IRechargingItem
            || !provider.IsRechargeEnabled(item))
            return entry.Amount;

        var change = GetRechargedChange(
            entry, provider.CurrentTimestamp, provider.GetRechargeRateMillisecondsPerUnit(item));
        var amount = entry.Amount;
        // With no change the limits are not applied, and the stored amount stands.
        if (change != 0)
            ApplyLimits(entry, amount, change, ExchangeBehavior.DiscardOverage, retainSoftLimitOverage: true, out amount);
        if (saveRechargeTime)
        {
            // Must run before the amount is overwritten, as it compares with the old one. Only a
            // loss touches the paid share: 4 paid and a change of -6 leave 0, not -2.
            if (amount < entry.Amount) entry.AmountPaid = System.Math.Max(0, entry.AmountPaid + change);
            entry.Amount = amount;
            provider.SaveRechargeAdjustmentTimestamp(item);
        }
        return amount;
    }

    long GetRechargedChange(InventoryEntry<T> entry, long timestamp, long rate)
    {
        var change = 0L;
        // A timestamp of 0 yields no change, whatever the modifiers would say.
        if (timestamp != 0)
        {
            // Each modifier sees the stored amount, not the sum so far.
            foreach (var modifier in _amountModifiers)
                change += modifier.GetAmountChange(entry.Details, entry.Amount, timestamp, rate);
        }
        return change;
    }
}
