namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>What the player bought, and when the shop is filled again.</summary>
public sealed class CorvelShopModel : ShopModel
{
    CorvelShopModelAnalytics? _analytics;
    bool _silenceAnalyticsOnce;

    /// <summary>When each cycle of recurring products ends, in Unix milliseconds.</summary>
    [JsonProperty]
    public Dictionary<ProductRecurringType, long> RecurringResetCycleTimeStamps { get; private set; } = new()
    {
        [ProductRecurringType.Daily] = 0,
        [ProductRecurringType.Weekly] = 0,
        [ProductRecurringType.Monthly] = 0,
    };

    /// <summary>What is new or sold anew, until the player has looked at it.</summary>
    [JsonProperty]
    public HashSet<string> NonVisitedShopProducts { get; private set; } = [];

    public long GetResetCycleTimeStamp(ProductRecurringType recurringType) => RecurringResetCycleTimeStamps[recurringType];

    public void InitializeResetCycleTimeStamps(IConfigProvider configProvider, long currentTime)
    {
        foreach (var recurringType in RecurringResetCycleTimeStamps.Keys.ToList())
            RecurringResetCycleTimeStamps[recurringType] = GetNextReset(recurringType, configProvider, currentTime);
    }

    public void SetResetCycleTimeStamp(ProductRecurringType recurringType, long timeStamp) => RecurringResetCycleTimeStamps[recurringType] = timeStamp;

    /// <summary>Sells the product anew, if the player knows it.</summary>
    public void ResetProductState(string productId)
    {
        if (!ShopProducts.TryGetValue(productId, out var state)) return;
        state.PurchaseCount = 0;
        NonVisitedShopProducts.Add(productId);
    }

    public bool HasNonVisitedShopProduct(string productId) => NonVisitedShopProducts.Contains(productId);

    public void MarkShopProductsAsVisited(IEnumerable<string> shopProductIds) => NonVisitedShopProducts.ExceptWith(shopProductIds);

    /// <summary>Brings back moments that a clock running ahead once set: nothing would be sold anew for years.</summary>
    public void ForgetFutureClock(IConfigProvider configProvider, long currentTime)
    {
        foreach (var (recurringType, reset) in RecurringResetCycleTimeStamps.ToList())
            RecurringResetCycleTimeStamps[recurringType] = System.Math.Min(reset, GetNextReset(recurringType, configProvider, currentTime));
    }

    public void IgnoreAnalyticsForOneCommand() => _silenceAnalyticsOnce = true;

    public override IEmitsRecords GetAnalyticsView()
    {
        if (!_silenceAnalyticsOnce) return _analytics ??= new CorvelShopModelAnalytics(this);
        _silenceAnalyticsOnce = false;
        return new EmptyAnalytics<CorvelShopModel>(this, unchecked((int)RefId));
    }

    public override void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }

    protected override void OnShopProductAdd(string productId) => NonVisitedShopProducts.Add(productId);

    internal static long GetNextReset(ProductRecurringType recurringType, IConfigProvider configProvider, long currentTime) => ResetCycleDateTimeHelper
        .GetShopProductResetCycleDateTime(recurringType, configProvider, currentTime, 0, 0)
        .ToUnixTimeMilliseconds();
}
