/*
 * Writes product states as JSON into one analytics field: all of them for a snapshot, only the new
 * ones for a change.
 */
namespace Orlend.Sdk.Purchasing;

using Newtonsoft.Json;

/// <summary>Reports the products that a player sees for the first time. Purchases are reported elsewhere.</summary>
public sealed class ShopModelAnalytics(ShopModel model) : Analyzable<ShopModel, Dictionary<string, ShopProductState>>(model)
{
    const string FieldName = "ShopProductStates";

    protected override Dictionary<string, ShopProductState> GetCopy(ShopModel actual) => actual.CopyShopProductStates();

    protected override void RecordSnapshot() => Record(actual.ShopProducts.Values);

    protected override void RecordChange()
    {
        // The copied dictionary shares its state objects with the model, so a raised PurchaseCount
        // appears on both sides and compares equal. An id missing from the copy gives null, which
        // equals no state, so that product is reported.
        var changed = actual.ShopProducts.Values
            .Where(state => !state.Equals(copy.GetValueOrDefault(state.Id)))
            .ToList();
        if (changed.Count > 0) Record(changed);
    }

    protected override bool HasObject(ShopModel other) => ReferenceEquals(actual, other);

    protected override int HashCode() => unchecked((int)actual.RefId);

    void Record(IEnumerable<ShopProductState> states) => recordable.RecordField(FieldName, JsonConvert.SerializeObject(states));
}
