namespace Corvel.Model.Shop;

using Corvel.Model.Ged;
using Newtonsoft.Json;
using Orlend.Sdk.Extensions;
using Orlend.Sdk.ModelFramework;
using Orlend.Sdk.Purchasing;

/// <summary>What the player bought, and when the shop is filled again.</summary>
public sealed class CorvelShopModel : ShopModel
{
    bool silenceAnalyticsOnce;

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

    public void IgnoreAnalyticsForOneCommand() => silenceAnalyticsOnce = true;

    public override IEmitsRecords GetAnalyticsView()
    {
        if (!silenceAnalyticsOnce)
            return base.GetAnalyticsView();
        silenceAnalyticsOnce = false;
        return new EmptyAnalytics<CorvelShopModel>(this, unchecked((int)RefId));
    }
}
