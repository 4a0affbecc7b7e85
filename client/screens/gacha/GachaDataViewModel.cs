namespace Corvel.UI.Meta;

/// <summary>One gacha and its prices. Each pull is sold for either of two currencies, the first as long as the player has enough.</summary>
public sealed class GachaDataViewModel(GachaDefinition definition, PlayerInventory inventory, IContentManager content) : IViewModel
{
    readonly InventoryItemCollection _costA = Parse(definition.CostA, content);
    readonly InventoryItemCollection _costB = Parse(definition.CostB, content);
    readonly InventoryItemCollection _tenCostA = Parse(definition.TenCostA, content);
    readonly InventoryItemCollection _tenCostB = Parse(definition.TenCostB, content);

    public GachaDefinition Definition => definition;

    public bool CanAffordCostA => CanAfford(_costA);

    public bool CanAffordTenCostA => CanAfford(_tenCostA);

    public bool CanAffordOne => CanAffordCostA || CanAfford(_costB);

    public bool CanAffordTen => CanAffordTenCostA || CanAfford(_tenCostB);

    /// <summary>Who can pay neither price is told the first.</summary>
    public InventoryItem OneCost => (CanAffordCostA || !CanAffordOne ? _costA : _costB).Entries.First();

    public InventoryItem TenCost => (CanAffordTenCostA || !CanAffordTen ? _tenCostA : _tenCostB).Entries.First();

    public long OnePrice => -OneCost.Amount;

    public long TenPrice => -TenCost.Amount;

    bool CanAfford(InventoryItemCollection cost) => inventory.ValidateTransaction(cost.CreateTransaction());

    static InventoryItemCollection Parse(string? cost, IContentManager content) =>
        InventoryParser.CreateLocalOnlyInventoryFromString(cost ?? "", content, null);
}
