namespace Orlend.Sdk.Purchasing;

/// <summary>Builds the shop for the screen from its definitions, and keeps what is left of limited products up to date.</summary>
public class ShopControllerBase<TSection, TProduct, TSectionVM, TProductVM>
    where TSection : ShopSectionDefinitionBase<TSection, TProduct>
    where TProduct : ShopProductDefinitionBase
    where TSectionVM : ShopSectionViewModelBase<TSection, TProduct, TSectionVM, TProductVM>, new()
    where TProductVM : ShopProductViewModelBase<TProduct>, new()
{
    readonly OrderedDictionary<string, TProductVM> _products = [];
    readonly OrderedDictionary<string, TSectionVM> _sections = [];

    public bool Initialized { get; private set; }

    public IShopModel ShopModel { get; set; } = null!;

    public IEnumerable<TProductVM> Products => _products.Values;

    public IEnumerable<TSectionVM> Sections => _sections.Values;

    public Task<bool> InitializeAsync(IEnumerable<TSection> shopSections, IEnumerable<TProduct> shopProducts, IShopModel shopModel)
    {
        try
        {
            Initialize(shopSections, shopProducts, shopModel);
            return Task.FromResult(true);
        }
        catch (Exception exception)
        {
            return Task.FromException<bool>(exception);
        }
    }

    public TProductVM GetProduct(string shopProductId) => _products[shopProductId];

    public TSectionVM GetSection(string shopSectionId) => _sections[shopSectionId];

    /// <summary>To be called after every purchase of the product.</summary>
    public void UpdateShopProduct(string shopProductId)
    {
        var product = GetProduct(shopProductId);
        if (product.Definition.HasPurchaseLimit)
            product.SetPurchaseRemainin(
                product.Definition.PurchaseLimit - (ShopModel.GetShopProductState(shopProductId)?.PurchaseCount ?? 0));
    }

    void Initialize(IEnumerable<TSection> shopSections, IEnumerable<TProduct> shopProducts, IShopModel shopModel)
    {
        Initialized = false;
        _products.Clear();
        _sections.Clear();
        ShopModel = shopModel;
        foreach (var definition in shopProducts)
        {
            var product = new TProductVM();
            product.Initialize(definition, "");
            _products.Add(definition.Id, product);
            UpdateShopProduct(definition.Id);
        }
        foreach (var definition in shopSections)
        {
            var section = new TSectionVM();
            section.SetDefinition(definition);
            _sections.Add(definition.Id, section);
        }
        foreach (var section in Sections)
            section.Initialize(Sections, Products);
        Equip();
        Initialized = true;
    }

    /// <summary>The last step before the shop opens.</summary>
    protected virtual void Equip()
    {
    }
}
