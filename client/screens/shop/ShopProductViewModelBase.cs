namespace Orlend.Sdk.Purchasing;

/// <summary>A product as the shop shows it.</summary>
public class ShopProductViewModelBase<TDefinition> where TDefinition : ShopProductDefinitionBase
{
    public TDefinition Definition { get; private set; } = null!;

    /// <summary>How often a limited product may still be bought.</summary>
    public int PurchaseRemaining { get; private set; }

    public virtual string Price { get; set; } = "";

    public bool CanPurchase => !Definition.HasPurchaseLimit || PurchaseRemaining > 0;

    public virtual void Initialize(TDefinition definition, string price) => (Definition, Price) = (definition, price);

    public void SetPurchaseRemainin(int purchaseRemaining) => PurchaseRemaining = purchaseRemaining;
}
