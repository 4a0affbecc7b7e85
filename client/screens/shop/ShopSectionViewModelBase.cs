namespace Orlend.Sdk.Purchasing;

/// <summary>A section of the shop: either a shelf of products or a room of other sections, never both.</summary>
public class ShopSectionViewModelBase<TSection, TProduct, TSectionVM, TProductVM>
    where TSection : ShopSectionDefinitionBase<TSection, TProduct>
    where TProduct : ShopProductDefinitionBase
    where TSectionVM : ShopSectionViewModelBase<TSection, TProduct, TSectionVM, TProductVM>
    where TProductVM : ShopProductViewModelBase<TProduct>
{
    public TSection Definition { get; private set; } = null!;

    public virtual IReadOnlyList<TSectionVM> SubSections { get; private set; } = [];

    public virtual IReadOnlyList<TProductVM> ShopProducts { get; private set; } = [];

    public void SetDefinition(TSection definition) => Definition = definition;

    /// <summary>Finds what belongs here among everything in the shop.</summary>
    public virtual void Initialize(IEnumerable<TSectionVM> shopSections, IEnumerable<TProductVM> shopProducts)
    {
        List<TSectionVM> sections = [.. shopSections.Where(section => section.Definition.ParentId == Definition.Id).OrderBy(section => section.Definition)];
        List<TProductVM> products = [.. shopProducts.Where(product => product.Definition.ShopSectionId == Definition.Id)];
        if (sections.Count > 0 && products.Count > 0)
            throw new InvalidOperationException($"ShopSection {Definition.Id} contains sub-sections and products");
        (SubSections, ShopProducts) = (sections, products);
    }
}
