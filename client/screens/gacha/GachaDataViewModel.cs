namespace Corvel.UI.Meta;

/// <summary>One gacha and its prices. Each pull is sold for either of two currencies, the first as long as the player has enough.</summary>
public sealed class GachaDataViewModel(GachaDefinition definition, PlayerInventory inventory, IContentManager content, IReadOnlyList<GachaPoolViewModel> pools) : IViewModel
{
    readonly InventoryItemCollection? _costA = Parse(definition.CostA, content);
    readonly InventoryItemCollection? _costB = Parse(definition.CostB, content);
    readonly InventoryItemCollection? _tenCostA = Parse(definition.TenCostA, content);
    readonly InventoryItemCollection? _tenCostB = Parse(definition.TenCostB, content);

    public GachaDefinition Definition => definition;

    /// <summary>Who may come, and how likely it is.</summary>
    public IReadOnlyList<GachaPoolViewModel> PoolViewModels => pools;

    /// <summary>Those that reach furthest lie below the others.</summary>
    public IEnumerable<GachaPoolViewModel> Bar => pools.Reverse();

    /// <summary>The pool that has one hero alone, for a time; none where everybody may come.</summary>
    public GachaPoolViewModel? OnTheAir => pools.FirstOrDefault(pool => pool is { Heroes.Count: 1, Definition.HasTimedAvailability: true });

    public bool IsOnTheAir => OnTheAir is not null;

    /// <summary>The large face: whoever is on the air, or the first of the rarest, between two others of them.</summary>
    public GachaFaceViewModel Star => (OnTheAir ?? pools[0]).First;

    public GachaFaceViewModel LeftStar => pools[0].Heroes[^1];

    public GachaFaceViewModel RightStar => pools[0].Heroes[pools[0].Heroes.Count / 3];

    /// <summary>What any of its prices asks for.</summary>
    public IEnumerable<GachaCurrencyViewModel> UsedCostCurrencies =>
        new[] { _costA, _costB, _tenCostA, _tenCostB }.OfType<InventoryItemCollection>().SelectMany(cost => cost.Entries).Select(item => item.DefinitionId).Distinct()
            .Select(id => new GachaCurrencyViewModel(id));

    public bool CanAffordCostA => CanAfford(_costA);

    public bool CanAffordTenCostA => CanAfford(_tenCostA);

    public bool CanAffordOne => CanAffordCostA || CanAfford(_costB);

    public bool CanAffordTen => CanAffordTenCostA || CanAfford(_tenCostB);

    /// <summary>Who can pay neither price is told the second: the first is paid with what few save up. None: it is not sold so.</summary>
    public InventoryItemCollection? DisplayedOneCost => Choose(_costA, _costB);

    public InventoryItemCollection? DisplayedTenCost => Choose(_tenCostA, _tenCostB);

    InventoryItemCollection? Choose(InventoryItemCollection? first, InventoryItemCollection? second) =>
        CanAfford(first) ? first : second ?? first;

    bool CanAfford(InventoryItemCollection? cost) => cost is not null && inventory.ValidateTransaction(cost.CreateTransaction());

    static InventoryItemCollection? Parse(string? cost, IContentManager content) =>
        string.IsNullOrEmpty(cost) ? null : InventoryParser.CreateLocalOnlyInventoryFromString(cost, content, null);
}

/// <summary>A purse above the gacha.</summary>
public sealed record GachaCurrencyViewModel(string DefinitionId) : IViewModel;
