/*
 * Holds the shop's tables and answers queries about products, gifts and battle passes. Once the
 * document is read, Initialize has to run: it hands rules to products and sections, prepares
 * milestone rewards and builds the lookup from which WithMilestones completes each pass. The
 * product list of a day joins the fixed products with those the rotations yield, and is kept in
 * _catalogue until another day is asked for.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The shop with its sections, products and daily offers, the gifts and the battle passes.</summary>
[ContentTypeProvider("ShopData", "JsonShopData", "JsonShopData", typeof(ShopDataContainer), false)]
[ContentTypeContainer("JsonShopData", "Packages", false, "{ContentType}")]
public sealed class ShopDataContainer :
    IGiftDefinitionProvider, IShopDefinitionProvider, IBattlepassDefinitionProvider, IContentProvider
{
    [JsonProperty(nameof(StoreProductDefinition))]
    public ContentTable<StoreProductDefinition> StoreProducts { get; private set; } = new();

    [JsonProperty(nameof(ShopSectionDefinition)), RequiredRecords("_shopSections")]
    public ContentTable<ShopSectionDefinition> ShopSections { get; private set; } = new();

    /// <summary>
    /// The products listed outright. Those from rotations are made on demand by
    /// ToShopProductDefinitions and do not pass through Initialize.
    /// </summary>
    [JsonProperty(nameof(ShopProductDefinition)), RequiredRecords("_shopProducts")]
    public ContentTable<ShopProductDefinition> ShopProducts { get; private set; } = new();

    /// <summary>
    /// StartDate and EndDate are compared with Unix time in milliseconds.
    /// </summary>
    [JsonProperty(nameof(ShopRotationDefinition)), RequiredRecords("_shopRotations")]
    public ContentTable<ShopRotationDefinition> ShopRotations { get; private set; } = new();

    [JsonProperty(nameof(ShopRuleDefinition)), RequiredRecords("_shopRules")]
    public ContentTable<ShopRuleDefinition> ShopRules { get; private set; } = new();

    [JsonProperty(nameof(GiftDefinition)), RequiredRecords("_giftDefinitions")]
    public ContentTable<GiftDefinition> GiftDefinitions { get; private set; } = new();

    [JsonProperty(nameof(BattlepassDefinition)), RequiredRecords("_battlepassDefinitions")]
    public ContentTable<BattlepassDefinition> BattlepassDefinitions { get; private set; } = new();

    [JsonProperty(nameof(BattlepassMilestoneDefinition)), RequiredRecords("_battlepassMilestoneDefinitions")]
    public ContentTable<BattlepassMilestoneDefinition> BattlepassMilestoneDefinitions { get; private set; } = new();

    /// <summary>
    /// Starts as an empty lookup, so a pass asked for before Initialize comes without milestones
    /// instead of failing on null.
    /// </summary>
    ILookup<string, BattlepassMilestoneDefinition> _milestonesByPass =
        Array.Empty<BattlepassMilestoneDefinition>().ToLookup(milestone => milestone.BattlepassDefinitionId);

    /// <summary>Rotations reach years ahead, and every purchase asks for the whole list: it is kept for its day.</summary>
    Catalogue? _catalogue;

    /// <summary>Gives products and sections their rules, and battle passes their milestones.</summary>
    public void Initialize()
    {
        foreach (var product in ShopProducts)
        {
            // Checked before the rule is looked up, so an invalid product stops Initialize before
            // its RuleId is used.
            product.ThrowIfInvalid();
            if (product.HasAvailabilityRule)
                product.SetRule(GetShopRuleDefinitionWithId(product.RuleId!).AvailabilityRule);
        }
        foreach (var section in ShopSections)
        {
            if (section.HasAvailabilityRule)
                section.SetRule(GetShopRuleDefinitionWithId(section.RuleId!).AvailabilityRule);
        }
        // Has to happen before passes are handed out, since BattlepassData receives these same
        // milestone objects.
        foreach (var milestone in BattlepassMilestoneDefinitions)
            milestone.InitializeRewards();
        // A lookup keeps the order of its source within each key, so sorting first gives each pass
        // its milestones by rising amount. With 300 and 100 for pass a and 200 for pass b, the
        // sorted run is 100, 200, 300, and a gets 100, 300.
        _milestonesByPass = BattlepassMilestoneDefinitions
            .OrderBy(milestone => milestone.RequiredCurrencyAmount)
            .ToLookup(milestone => milestone.BattlepassDefinitionId);
    }

    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => ContentTables.Required(this);

    public IReadOnlyList<GiftDefinition> GetGiftDefinitions() => GiftDefinitions;

    public GiftDefinition GetGiftDefinitionWithId(string giftDefinitionId) =>
        GiftDefinitions.Get(giftDefinitionId, "Trying to get a gift definition with un-existing id " + giftDefinitionId);

    /// <summary>
    /// The filter runs while the result is walked, so walking it twice asks the resolver twice,
    /// with the same time.
    /// </summary>
    public IEnumerable<GiftDefinition> GetAllAvailableGiftDefinitions(
        IAvailabilityResolverModel availabilityResolver, long time) =>
        GiftDefinitions.Where(gift => availabilityResolver.IsDefinitionAvailable(gift, time));

    public ShopRuleDefinition GetShopRuleDefinitionWithId(string id) =>
        ShopRules.Get(id, "Couldn't find a ShopRuleDefinition with id " + id);

    public ShopSectionDefinition GetShopSectionDefinitionWithId(string id) =>
        ShopSections.Get(id, "Couldn't find a ShopSectionDefinition with id " + id);

    public BattlepassMilestoneDefinition GetBattlepassMilestoneDefinition(string id) =>
        BattlepassMilestoneDefinitions.Get(id, "Couldn't find BattlepassMilestoneDefinition with id: " + id);

    public BattlepassData GetBattlepass(string battlepassId) =>
        WithMilestones(BattlepassDefinitions.Get(battlepassId, "Couldn't find a BattlepassDefinition with id " + battlepassId));

    public IEnumerable<BattlepassData> GetAllBattlepasses() => BattlepassDefinitions.Select(WithMilestones);

    /// <summary>
    /// Availability is tested on the bare definition, so milestone lists are copied only for passes
    /// that get through.
    /// </summary>
    public IEnumerable<BattlepassData> GetAllAvailableBattlepasses(
        IAvailabilityResolverModel availabilityResolver, long time) =>
        BattlepassDefinitions.Where(pass => availabilityResolver.IsDefinitionAvailable(pass, time)).Select(WithMilestones);

    public IReadOnlyList<ShopProductDefinition> GetAllShopProductDefinitions(DateTime lastDailyReset)
    {
        // The whole DateTime has to match, so callers should pass the moment of the reset and not
        // the current time, which would rebuild the list on each call. Only one day is kept:
        // asking for two days in turn rebuilds it each time. The collection expression runs the
        // rotation query at once, so the kept list does not depend on later walks.
        if (_catalogue is not { } kept || kept.Day != lastDailyReset)
            _catalogue = kept = new(lastDailyReset, [.. ShopProducts, .. GetShopProductsFromRotations(ShopRotations, lastDailyReset)]);
        return kept.Products;
    }

    public static IEnumerable<ShopProductDefinition> GetShopProductsFromRotations(
        IEnumerable<ShopRotationDefinition> shopRotationDefinitions, DateTime lastDailyResetDate)
    {
        var lastReset = lastDailyResetDate.ToUnixTimeMilliseconds();
        // A rotation ending exactly at the reset still counts. The cast drops the begun day: a
        // start two and a half days before the reset gives 2. Max keeps a start after the reset at
        // 0 instead of a negative number; such a rotation is not filtered out here but passed on
        // with day 0.
        return
            from rotation in shopRotationDefinitions
            where rotation.EndDate >= lastReset
            let days = (int)(System.Math.Max(0, lastReset - rotation.StartDate) / UnitUtility.DayMs)
            from product in rotation.ToShopProductDefinitions(days, lastReset)
            select product;
    }

    /// <summary>
    /// The lookup gives an empty sequence for an unknown key, so a pass without milestones gets an
    /// empty list. Each call makes a new list.
    /// </summary>
    BattlepassData WithMilestones(BattlepassDefinition pass) => new(pass, [.. _milestonesByPass[pass.Id]]);

    /// <summary>
    /// Day and products sit in one object, so a single assignment replaces both and they can't get
    /// out of step.
    /// </summary>
    sealed record Catalogue(DateTime Day, IReadOnlyList<ShopProductDefinition> Products);
}
