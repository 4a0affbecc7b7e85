/*
 * Gives read access to one product's first-seen time and purchase count.
 */
namespace Orlend.Sdk.Purchasing;

public interface IShopProductState
{
    string Id { get; }

    long StartTime { get; }

    int PurchaseCount { get; }
}
