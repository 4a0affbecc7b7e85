namespace Corvel.UI.Meta;

/// <summary>
/// An offer of the radio and the price that will be taken: the first of two that the player has, or else the first. Whom a tutorial has
/// promised comes for the first only.
/// </summary>
public sealed class RadioOfferViewModel(RadioOfferDefinition definition, PlayerModel player, IContentManager content, ILocalizationProvider texts) : IViewModel
{
    readonly IReadOnlyList<ItemAmountDefinition> _goods = InventoryParser.ParseToItemDefinitions(definition.Reward!, allowProperties: true);

    public string Id => definition.Id;

    public string Name => texts.Get(definition.OfferName!);

    public string GoodsText => texts.DescribeItems(_goods);

    /// <summary>What comes out of a trunk is not in its name.</summary>
    public string Details => string.Join("\n", _goods.Where(item => item.ItemType == ItemType.LootDrop).Select(item => texts.Get($"Item.LootDrop.Description.{item.DefinitionId}")).Prepend(GoodsText));

    public string IconPath => content.GetItemIconPath(_goods[0].DefinitionId, _goods[0].ItemType)!;

    public string Price => player.GachaModel.PeekEntireQueue().Count == 0 && !CanPay(definition.PrimaryCost) && CanPay(definition.SecondaryCost) ? definition.SecondaryCost! : definition.PrimaryCost!;

    public bool CanAfford => CanPay(Price);

    public bool IsFree => InventoryParser.ParseToItemDefinitions(Price, allowProperties: false).TrueForAll(item => item.ItemAmount == 0);

    /// <summary>What the answer does to everything that is counted. What comes out of a trunk, nobody knows.</summary>
    public IEnumerable<ShopChangeViewModel> Changes =>
        ShopChangeViewModel.Gain(_goods.Where(item => item.ItemType != ItemType.LootDrop && !item.ItemType.IsUniqueType()), player.MainInventory)
        .Concat(InventoryParser.ParseToItemDefinitions(Price, allowProperties: false).Select(item => ShopChangeViewModel.Pay(item, player.MainInventory)));

    bool CanPay(string? price) => !string.IsNullOrEmpty(price) && InventoryParser.ParseAndValidateTransactionFromString(price, content, player.MainInventory);
}
