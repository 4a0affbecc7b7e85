/*
 * Exercises the generic shop controller through the smallest concrete types that close its type
 * parameters, nested at the end of the class. Most tests hand definitions and a purchase model to
 * InitializeAsync and then look sections and products up by id. The last one instead reads
 * definitions from a file on disk, through the provider and a running world.
 */
namespace Corvel.Client.Tests.Screens;

public sealed class ShopControllerTests
{
    readonly ShopModel model = new();
    readonly Shop shop = new();

    [Fact]
    public async Task TheShopIsPutTogetherFromItsDefinitions()
    {
        await shop.InitializeAsync(
            [new("Hall", null, 1), new("Bread", "Hall", 2), new("Cake", "Hall", 1), new("Lost", "Nowhere", 1)],
            [new("Rye", "Bread", 0, 9), new("Bun", "Bread", 0, 1)], model);

        // Cake has order 1 and Bread 2, so Cake comes first. Lost names a parent that does not
        // exist, which neither stops the start nor puts it under Hall.
        Assert.Equal(["Cake", "Bread"], shop.GetSection("Hall").SubSections.Select(section => section.Definition.Id));
        // Rye has order 9 and Bun 1, yet Rye stands first: products do not follow rising order as
        // sections do.
        Assert.Equal(["Rye", "Bun"], shop.GetSection("Bread").ShopProducts.Select(product => product.Definition.Id));
        Assert.True(shop.Initialized);
    }

    [Fact]
    public async Task ALimitedProductRunsOut()
    {
        // The limit is 3 and two purchases are counted before the shop starts, so one remains.
        var tart = new Product("Tart", "Cake", 3, 0);
        model.IncreasePurchaseCount(tart);
        model.IncreasePurchaseCount(tart);
        await shop.InitializeAsync([], [tart, new("Bun", "Cake", 0, 0)], model);
        Assert.Equal((1, true), (shop.GetProduct("Tart").PurchaseRemaining, shop.GetProduct("Tart").CanPurchase));

        model.IncreasePurchaseCount(tart);
        // The product is updated by id after the model has counted the third purchase, and only
        // then read again.
        shop.UpdateShopProduct("Tart");

        Assert.Equal((0, false), (shop.GetProduct("Tart").PurchaseRemaining, shop.GetProduct("Tart").CanPurchase));
        // Bun has a limit of 0, which means no limit rather than sold out.
        Assert.True(shop.GetProduct("Bun").CanPurchase);
    }

    [Fact]
    public async Task ASectionHoldsSectionsOrProducts()
    {
        var failure = await Assert.ThrowsAsync<InvalidOperationException>(() => shop.InitializeAsync(
            [new("Hall", null, 1), new("Bread", "Hall", 2)], [new("Rye", "Hall", 0, 0)], model));

        Assert.Equal("ShopSection Hall contains sub-sections and products", failure.Message);
        // A refused set of definitions must not leave the shop marked as ready.
        Assert.False(shop.Initialized);
    }

    [Fact]
    public void AnInstalledShopIsRead()
    {
        var folders = AppFolders.Temporary();
        // The packaged folder lies inside the persistent one, so a single recursive delete at the
        // end removes both.
        folders = folders with { Packaged = Path.Combine(folders.Persistent, "assets") };
        Directory.CreateDirectory(folders.Packaged);
        File.WriteAllText(Path.Combine(folders.Packaged, "ShopData.json"), """{ "ShopSectionDefinition": [{ "Id": "Hall" }] }""");
        using (new World(folders))
        {
            var shop = new ResourceShopDataContainerProvider().ProvideDataContainer();
            // Loading goes on while frames pass, so each look at the task also steps the loop; the
            // wait ends after ten seconds at the latest.
            SpinWait.SpinUntil(
                () =>
                {
                    Loop.Step(0.01f);
                    return shop.IsCompleted;
                }, TimeSpan.FromSeconds(10));

            Assert.Equal("Hall", shop.Ended().ShopSections.Single().Id);
        }
        Directory.Delete(folders.Persistent, recursive: true);
    }

    sealed class Product(string id, string section, int limit, int order) : ShopProductDefinitionBase(id, null, limit, section, order);

    sealed class Section(string id, string? parent, int order) : ShopSectionDefinitionBase<Section, Product>(id, parent, order);

    sealed class ProductView : ShopProductViewModelBase<Product>;

    sealed class SectionView : ShopSectionViewModelBase<Section, Product, SectionView, ProductView>;

    sealed class Shop : ShopControllerBase<Section, Product, SectionView, ProductView>;
}
