/*
 * Checks how the shop model counts purchases, what it hands to analytics and how store products
 * are identified. Counts are kept under the product's id in ShopProducts, and xUnit makes a new
 * shop for each test.
 */
namespace Corvel.Model.Tests.Rules;

public sealed class ShopModelTests
{
    readonly ShopModel shop = new();

    /// <summary>
    /// Each call makes a new definition, so purchases add up through the id Basket and not through
    /// the object. A limit of 0 means no limit.
    /// </summary>
    static ShopProductDefinitionBase Product(int limit) => new("Basket", null, limit, "Bakery", 0);

    [Fact]
    public void ALimitedProductSellsOut()
    {
        shop.IncreasePurchaseCount(Product(limit: 2));
        shop.IncreasePurchaseCount(Product(limit: 2));

        var error = Assert.Throws<InvalidOperationException>(() => shop.IncreasePurchaseCount(Product(limit: 2)));

        Assert.Equal("Trying to purchase shop product Basket over purchase limit", error.Message);
        Assert.Equal((2, 0L), (shop.ShopProducts["Basket"].PurchaseCount, shop.ShopProducts["Basket"].StartTime));
    }

    [Fact]
    public void AnUnlimitedProductIsNotCounted()
    {
        shop.IncreasePurchaseCount(Product(limit: 0));

        Assert.Empty(shop.ShopProducts);
    }

    [Fact]
    public void AnalyticsHearOfNewProductsOnly()
    {
        shop.AddShopProduct("Bread", 1000);
        var view = shop.GetAnalyticsView();
        Assert.Contains("Bread", view.GetRecordable().PopRecords()["ShopProductStates"]);

        shop.ShopProducts["Bread"].Purchased();
        // The first PopRecords emptied the view, and buying a known product adds nothing to it, so
        // the next record holds Bun alone.
        Assert.Empty(view.GetRecordable().PopRecords());

        shop.AddShopProduct("Bun", 2000);
        Assert.Equal(
            """[{"Id":"Bun","StartTime":2000,"PurchaseCount":0}]""", view.GetRecordable().PopRecords()["ShopProductStates"]);
    }

    [Fact]
    public void AStoreProductHasTheSameGuidEverywhere()
    {
        var product = new StoreProductDefinition { Id = "gems_100", UsdPrice = 4.5 };

        // The GUID has to come out the same in each run, so it cannot rest on string.GetHashCode,
        // which .NET seeds anew for each process.
        Assert.Equal(
            new StoreProduct(new Guid("2ae3d7ba-cd5e-6240-80d1-040002111c2e"), StoreType.TestStore, "gems_100", 4.5),
            product.GetBroxStoreProduct(StoreType.TestStore));
    }
}
