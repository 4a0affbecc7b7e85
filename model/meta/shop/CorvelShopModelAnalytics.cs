namespace Corvel.Model.Shop;

using Newtonsoft.Json;

/// <summary>Reports what the player sees and buys at the market.</summary>
public sealed class CorvelShopModelAnalytics(CorvelShopModel shop) : Analyzable<CorvelShopModel, CorvelShopModelAnalytics.Snapshot>(shop)
{
    public sealed record Snapshot(
        IReadOnlyDictionary<string, ShopProductState> Products, IReadOnlySet<string> NonVisited, IReadOnlyDictionary<ProductRecurringType, long> Resets);

    protected override Snapshot GetCopy(CorvelShopModel actual) => new(
        actual.ShopProducts.Values.ToDictionary(state => state.Id, state => state with { }),
        actual.NonVisitedShopProducts.ToHashSet(),
        new Dictionary<ProductRecurringType, long>(actual.RecurringResetCycleTimeStamps));

    protected override void RecordSnapshot()
    {
        Record("ShopProductStates", actual.ShopProducts.Values);
        Record("NonVisitedProducts", actual.NonVisitedShopProducts.Order(StringComparer.Ordinal));
        foreach (var (type, reset) in actual.RecurringResetCycleTimeStamps)
            recordable.RecordField(type + "ResetTime", reset);
    }

    protected override void RecordChange()
    {
        var changed = actual.ShopProducts.Values.Where(state => !state.Equals(copy.Products.GetValueOrDefault(state.Id))).ToList();
        if (changed.Count > 0) Record("ShopProductStates", changed);
        var visits = actual.NonVisitedShopProducts.Except(copy.NonVisited).Union(copy.NonVisited.Except(actual.NonVisitedShopProducts)).ToList();
        if (visits.Count > 0) Record("NonVisitedProducts", visits.Order(StringComparer.Ordinal));
        foreach (var (type, reset) in actual.RecurringResetCycleTimeStamps)
            recordable.RecordChange(type + "ResetTime", copy.Resets[type], reset);
    }

    protected override bool HasObject(CorvelShopModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => unchecked((int)actual.RefId);

    void Record(string field, object value) => recordable.RecordField(field, JsonConvert.SerializeObject(value));
}
