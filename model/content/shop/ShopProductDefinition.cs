namespace Corvel.Model.Ged.Shop;

using Newtonsoft.Json;

/// <summary>A bundle of items that the shop sells for real money or for game currency, or gives away.</summary>
[ContentType("Shop Product", "Shop", "{ContentType}", true)]
public sealed class ShopProductDefinition :
    ShopProductDefinitionBase, ITimedAvailabilityDefinition, IRuleAvailabilityDefinition
{
    readonly Lazy<IReadOnlyList<ItemAmountDefinition>?> _priceItems;
    readonly Lazy<IReadOnlyList<ItemAmountDefinition>?> _contentItems;

    [JsonConstructor]
    public ShopProductDefinition(string id, string? storeProductId, int purchaseLimit, string? shopSectionId, int sortOrder)
        : base(id, storeProductId, purchaseLimit, shopSectionId, sortOrder)
    {
        _priceItems = new(() => ParseUnlessEmpty(GameCurrencyPrice));
        _contentItems = new(() => ParseUnlessEmpty(Content));
    }

    /// <summary>One of the products that a rotation offers for a day.</summary>
    public ShopProductDefinition(
        ShopRotationDefinition rotation,
        string content,
        string id,
        string price,
        string rotationGroup,
        bool isInDefaultRotationGroup,
        string priceBeforeRotationDiscount,
        bool isOnRotationSale) : base(id, "", rotation.PurchaseLimit, rotation.ShopSectionId, 0)
    {
        RuleId = "";
        Content = content;
        ShopProductImage = "";
        ShopProductPrefab = rotation.ShopProductPrefab;
        DurationInMinutes = int.MaxValue;
        OfferValueLocalisationKey = "";
        DescriptionLocalisationKey = "";
        GameCurrencyPrice = price;
        StartDate = rotation.StartDate;
        EndDate = rotation.EndDate;
        RotationGroup = rotationGroup;
        IsPartOfDefaultRotationProductSet = isInDefaultRotationGroup;
        BeforeRotationDiscountPriceItems = Parse(priceBeforeRotationDiscount);
        IsOnRotationSale = isOnRotationSale;
        _priceItems = new(Parse(price));
        _contentItems = new(Parse(content));
    }

    /// <summary>The <see cref="ShopRuleDefinition"/> that opens the product; empty when it is open to all.</summary>
    public string? RuleId { get; init; }

    /// <summary>What the player gets, as an item text.</summary>
    public string? Content { get; init; }

    [AddressableAsset(Required = false)]
    public string? ShopProductImage { get; init; }

    [AddressableAsset(Required = false)]
    public string? ShopProductPrefab { get; init; }

    /// <summary>How long an offer stays once the player has seen it.</summary>
    [NumberRange(0, int.MaxValue)]
    public int DurationInMinutes { get; init; }

    public string? OfferValueLocalisationKey { get; init; }

    public string? DescriptionLocalisationKey { get; init; }

    [Obsolete("Name a rule by RuleId.")]
    public string? Rule { get; init; }

    /// <summary>When the purchases of the player are counted anew.</summary>
    public ProductRecurringType RecurringType { get; init; }

    /// <summary>The price in game currency, as an item text with negative amounts; empty when it has none.</summary>
    public string? GameCurrencyPrice { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long StartDate { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long EndDate { get; init; }

    [JsonIgnore]
    public IReadOnlyList<ItemAmountDefinition>? PriceItems => _priceItems.Value;

    [JsonIgnore]
    public IReadOnlyList<ItemAmountDefinition>? ContentItems => _contentItems.Value;

    /// <summary>The text of the rule, once the document has looked it up.</summary>
    [JsonIgnore]
    public string? AvailabilityRule { get; private set; }

    /// <summary>The rotation from which the product comes, if any.</summary>
    [JsonIgnore]
    public string? RotationGroup { get; }

    [JsonIgnore]
    public bool IsPartOfDefaultRotationProductSet { get; }

    [JsonIgnore]
    public IReadOnlyList<ItemAmountDefinition>? BeforeRotationDiscountPriceItems { get; }

    /// <summary>It is the one with the special price today.</summary>
    [JsonIgnore]
    public bool IsOnRotationSale { get; }

    [JsonIgnore]
    public bool HasTimedAvailability => StartDate != 0 || EndDate != 0;

    [JsonIgnore]
    public bool HasAvailabilityRule => !string.IsNullOrEmpty(RuleId);

    [JsonIgnore]
    public bool IsFree => string.IsNullOrEmpty(StoreProductId) && string.IsNullOrEmpty(GameCurrencyPrice);

    [JsonIgnore]
    public bool HasGameCurrencyPrice => string.IsNullOrEmpty(StoreProductId) && !string.IsNullOrEmpty(GameCurrencyPrice);

    [JsonIgnore]
    public bool HasPriceItems => PriceItems is not null;

    [JsonIgnore]
    public ItemAmountDefinition? FirstItemFromPrice => PriceItems?.FirstOrDefault();

    [JsonIgnore]
    public ItemAmountDefinition? FirstItemFromContent => ContentItems?.FirstOrDefault();

    [JsonIgnore]
    public ItemAmountDefinition? FirstItemFromPriceOutsideOfShopRotation => BeforeRotationDiscountPriceItems?.FirstOrDefault();

    public void SetRule(string? rule) => AvailabilityRule = rule;

    /// <summary>Refuses a product with two prices, and texts that name no items.</summary>
    public void ThrowIfInvalid()
    {
        if (!string.IsNullOrEmpty(StoreProductId) && !string.IsNullOrEmpty(GameCurrencyPrice))
            throw new ArgumentException(
                $"{typeof(ShopProductDefinition)} cannot be defined with both {nameof(StoreProductId)} and {nameof(GameCurrencyPrice)}");
        _ = _priceItems.Value;
        _ = _contentItems.Value;
    }

    static IReadOnlyList<ItemAmountDefinition>? ParseUnlessEmpty(string? text) => string.IsNullOrEmpty(text) ? null : Parse(text);

    static List<ItemAmountDefinition> Parse(string text) =>
        InventoryParser.ParseToItemDefinitions(text, allowProperties: false);
}
