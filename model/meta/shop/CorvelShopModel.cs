namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>What the player bought, and when the shop is filled again.</summary>
public sealed class CorvelShopModel : ShopModel
{
    bool _silenceAnalyticsOnce;

    /// <summary>When each cycle of recurring products ends, in Unix milliseconds.</summary>
    [JsonProperty]
    public Dictionary<ProductRecurringType, long> RecurringResetCycleTimeStamps { get; private set; } = new()
    {
        [ProductRecurringType.Daily] = 0,
        [ProductRecurringType.Weekly] = 0,
        [ProductRecurringType.Monthly] = 0,
    };

    public long GetResetCycleTimeStamp(ProductRecurringType recurringType) => RecurringResetCycleTimeStamps[recurringType];

    public void InitializeResetCycleTimeStamps(IConfigProvider configProvider, long currentTime)
    {
        foreach (var recurringType in RecurringResetCycleTimeStamps.Keys.ToList())
        {
            RecurringResetCycleTimeStamps[recurringType] = ResetCycleDateTimeHelper
                .GetShopProductResetCycleDateTime(recurringType, configProvider, currentTime, 0, 0)
                .ToUnixTimeMilliseconds();
        }
    }

    /// <summary>Brings back moments that a clock running ahead once set: nothing would be sold anew for years.</summary>
    public void ForgetFutureClock(IConfigProvider configProvider, long currentTime)
    {
        foreach (var (recurringType, reset) in RecurringResetCycleTimeStamps.ToList())
        {
            var latest = ResetCycleDateTimeHelper
                .GetShopProductResetCycleDateTime(recurringType, configProvider, currentTime, 0, 0)
                .ToUnixTimeMilliseconds();
            RecurringResetCycleTimeStamps[recurringType] = System.Math.Min(reset, latest);
        }
    }

    public void IgnoreAnalyticsForOneCommand() => _silenceAnalyticsOnce = true;

    public override IEmitsRecords GetAnalyticsView()
    {
        if (!_silenceAnalyticsOnce)
            return base.GetAnalyticsView();
        _silenceAnalyticsOnce = false;
        return new EmptyAnalytics<CorvelShopModel>(this, unchecked((int)RefId));
    }
}
