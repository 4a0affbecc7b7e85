namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The shop with its sections, products and daily offers, the gifts and the battle passes.</summary>
[ContentTypeProvider("ShopData", "JsonShopData", "JsonShopData", typeof(ShopDataContainer), false)]
[ContentTypeContainer("JsonShopData", "Packages", false, "{ContentType}")]
public sealed class ShopDataContainer :
    IGiftDefinitionProvider, IShopDefinitionProvider, IBattlepassDefinitionProvider, IContentProvider
{
    [JsonProperty(nameof(StoreProductDefinition))]
    [GameDataEntryCollection(typeof(StoreProductDefinition))]
    List<StoreProductDefinition> _storeProducts = [];

    [JsonProperty(nameof(ShopSectionDefinition))]
    [GameDataEntryCollection(typeof(ShopSectionDefinition))]
    List<ShopSectionDefinition> _shopSections = [];

    [JsonProperty(nameof(ShopProductDefinition))]
    [GameDataEntryCollection(typeof(ShopProductDefinition))]
    List<ShopProductDefinition> _shopProducts = [];

    [JsonProperty(nameof(ShopRotationDefinition))]
    [GameDataEntryCollection(typeof(ShopRotationDefinition))]
    List<ShopRotationDefinition> _shopRotations = [];

    [JsonProperty(nameof(ShopRuleDefinition))]
    [GameDataEntryCollection(typeof(ShopRuleDefinition))]
    List<ShopRuleDefinition> _shopRules = [];

    [JsonProperty(nameof(GiftDefinition))]
    [GameDataEntryCollection(typeof(GiftDefinition))]
    List<GiftDefinition> _giftDefinitions = [];

    [JsonProperty(nameof(BattlepassDefinition))]
    [GameDataEntryCollection(typeof(BattlepassDefinition))]
    List<BattlepassDefinition> _battlepassDefinitions = [];

    [JsonProperty(nameof(BattlepassMilestoneDefinition))]
    [GameDataEntryCollection(typeof(BattlepassMilestoneDefinition))]
    List<BattlepassMilestoneDefinition> _battlepassMilestoneDefinitions = [];

    ILookup<string, BattlepassMilestoneDefinition> _milestonesByPass =
        Array.Empty<BattlepassMilestoneDefinition>().ToLookup(milestone => milestone.BattlepassDefinitionId);

    /// <summary>Rotations reach years ahead, and every purchase asks for the whole list: it is kept for its day.</summary>
    Catalogue? _catalogue;

    [JsonIgnore]
    public IReadOnlyList<StoreProductDefinition> StoreProducts => _storeProducts;

    [JsonIgnore]
    public IReadOnlyList<ShopSectionDefinition> ShopSections => _shopSections;

    [JsonIgnore]
    public IReadOnlyList<ShopProductDefinition> ShopProducts => _shopProducts;

    [JsonIgnore]
    public IReadOnlyList<ShopRotationDefinition> ShopRotations => _shopRotations;

    [JsonIgnore]
    public IReadOnlyList<ShopRuleDefinition> ShopRules => _shopRules;

    /// <summary>Gives products and sections their rules, and battle passes their milestones.</summary>
    public void Initialize()
    {
        foreach (var product in _shopProducts)
        {
            product.ThrowIfInvalid();
            if (product.HasAvailabilityRule)
                product.SetRule(GetShopRuleDefinitionWithId(product.RuleId!).AvailabilityRule);
        }
        foreach (var section in _shopSections)
        {
            if (section.HasAvailabilityRule)
                section.SetRule(GetShopRuleDefinitionWithId(section.RuleId!).AvailabilityRule);
        }
        foreach (var milestone in _battlepassMilestoneDefinitions)
            milestone.InitializeRewards();
        _milestonesByPass = _battlepassMilestoneDefinitions
            .OrderBy(milestone => milestone.RequiredCurrencyAmount)
            .ToLookup(milestone => milestone.BattlepassDefinitionId);
    }

    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new OrderedDictionary<string, object?>
    {
        [nameof(_shopSections)] = _shopSections,
        [nameof(_shopProducts)] = _shopProducts,
        [nameof(_shopRotations)] = _shopRotations,
        [nameof(_shopRules)] = _shopRules,
        [nameof(_giftDefinitions)] = _giftDefinitions,
        [nameof(_battlepassDefinitions)] = _battlepassDefinitions,
        [nameof(_battlepassMilestoneDefinitions)] = _battlepassMilestoneDefinitions,
    };

    public IReadOnlyList<GiftDefinition> GetGiftDefinitions() => _giftDefinitions;

    public GiftDefinition GetGiftDefinitionWithId(string giftDefinitionId) =>
        Find(_giftDefinitions, giftDefinitionId, "Trying to get a gift definition with un-existing id ");

    public IEnumerable<GiftDefinition> GetAllAvailableGiftDefinitions(
        IAvailabilityResolverModel availabilityResolver, long time) =>
        _giftDefinitions.Where(gift => availabilityResolver.IsDefinitionAvailable(gift, time));

    public ShopRuleDefinition GetShopRuleDefinitionWithId(string id) =>
        Find(_shopRules, id, "Couldn't find a ShopRuleDefinition with id ");

    public ShopSectionDefinition GetShopSectionDefinitionWithId(string id) =>
        Find(_shopSections, id, "Couldn't find a ShopSectionDefinition with id ");

    public BattlepassMilestoneDefinition GetBattlepassMilestoneDefinition(string id) =>
        Find(_battlepassMilestoneDefinitions, id, "Couldn't find BattlepassMilestoneDefinition with id: ");

    public BattlepassData GetBattlepass(string battlepassId) =>
        WithMilestones(Find(_battlepassDefinitions, battlepassId, "Couldn't find a BattlepassDefinition with id "));

    public IEnumerable<BattlepassData> GetAllBattlepasses() => _battlepassDefinitions.Select(WithMilestones);

    public IEnumerable<BattlepassData> GetAllAvailableBattlepasses(
        IAvailabilityResolverModel availabilityResolver, long time) =>
        _battlepassDefinitions.Where(pass => availabilityResolver.IsDefinitionAvailable(pass, time)).Select(WithMilestones);

    public IReadOnlyList<ShopProductDefinition> GetAllShopProductDefinitions(DateTime lastDailyReset)
    {
        if (_catalogue is not { } kept || kept.Day != lastDailyReset)
            _catalogue = kept = new(lastDailyReset, [.. _shopProducts, .. GetShopProductsFromRotations(_shopRotations, lastDailyReset)]);
        return kept.Products;
    }

    public static IEnumerable<ShopProductDefinition> GetShopProductsFromRotations(
        IEnumerable<ShopRotationDefinition> shopRotationDefinitions, DateTime lastDailyResetDate)
    {
        var lastReset = lastDailyResetDate.ToUnixTimeMilliseconds();
        return
            from rotation in shopRotationDefinitions
            where rotation.EndDate >= lastReset
            let days = (int)(System.Math.Max(0, lastReset - rotation.StartDate) / UnitUtility.DayMs)
            from product in rotation.ToShopProductDefinitions(days, lastReset)
            select product;
    }

    BattlepassData WithMilestones(BattlepassDefinition pass) => new(pass, [.. _milestonesByPass[pass.Id]]);

    static T Find<T>(List<T> definitions, string id, string failure) where T : IGameDataEntry =>
        definitions.Find(definition => definition.Id == id) ?? throw new InvalidOperationException(failure + id);

    sealed record Catalogue(DateTime Day, IReadOnlyList<ShopProductDefinition> Products);
}
