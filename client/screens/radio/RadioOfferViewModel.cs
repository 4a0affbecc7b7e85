namespace Corvel.UI.Meta;

/// <summary>An offer of the radio and the price that will be taken: the first of two that the player has, or else the first.</summary>
public sealed class RadioOfferViewModel(RadioOfferDefinition definition, PlayerInventory inventory, IContentManager content, ILocalizationProvider texts) : IViewModel
{
    readonly IReadOnlyList<ItemAmountDefinition> _goods = InventoryParser.ParseToItemDefinitions(definition.Reward!, allowProperties: true);

    public string Id => definition.Id;

    public string Name => texts.Get(definition.OfferName!);

    public string GoodsText => texts.DescribeItems(_goods);

    public string IconPath => content.GetItemIconPath(_goods[0].DefinitionId, _goods[0].ItemType)!;

    public string Price => !CanPay(definition.PrimaryCost) && CanPay(definition.SecondaryCost) ? definition.SecondaryCost! : definition.PrimaryCost!;

    public bool CanAfford => CanPay(Price);

    bool CanPay(string? price) => !string.IsNullOrEmpty(price) && InventoryParser.ParseAndValidateTransactionFromString(price, content, inventory);
}
