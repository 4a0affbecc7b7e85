namespace Corvel.UI;

/// <summary>Something on a stall, as it is until the next purchase or day.</summary>
public sealed class ShopProductViewModel : ShopProductViewModelBase<ShopProductDefinition>, IViewModel
{
    [Inject] PlayerModel _player = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] IAvailabilityResolverModel _resolver = null!;
    [Inject] CorvelLocalizationProvider _texts = null!;
    IReadOnlyList<ItemAmountDefinition>? _items;

    public string Id => Definition.Id;

    /// <summary>What the player would get, with everything unpacked, as it was at the first look.</summary>
    public IReadOnlyList<ItemAmountDefinition> Items => _items ??= Draw();

    /// <summary>False once a new day or a trunk that was opened elsewhere has changed what a surprise holds.</summary>
    public bool IsAsShown => Draw().SequenceEqual(Items);

    public IEnumerable<InventoryItem> InventoryItems => InventoryParser.CreateInventoryFromDefinitions(Items, _commandPipeline.ContentManager!, null).Entries;

    public InventoryItem InventoryItem => InventoryItems.First();

    /// <summary>Goods with a name of their own are more than one thing, or a surprise.</summary>
    public string Title => IsSituationalOffer ? OfferTitle : string.IsNullOrEmpty(Definition.DescriptionLocalisationKey)
        ? Items[0].ItemAmount > 1 ? $"{_texts.GetItemName(Items[0])} {GroupedNumber.Write(Items[0].ItemAmount)}" : _texts.GetItemName(Items[0])
        : _texts.Get(Definition.DescriptionLocalisationKey);

    public string Description => _texts.GetItemDescription(InventoryItem);

    /// <summary>What a hero can do at once.</summary>
    public string PowerText => new AbilityViewHelper(_player.AbilityDefinitionProvider, _texts).GetDisplayedAbilitiesForCharacter(Items[0].DefinitionId, LevelOfNewcomers, didLevelUp: false) is [var power, ..]
        ? _texts.Get(power.Definition.DescriptionKey)
        : "";

    /// <summary>What one needs to know before paying: who a hero is and what they can do, and whom clothes fit and how much they help.</summary>
    public string Details => InventoryItem.ItemType switch
    {
        ItemType.Character => $"{_texts.Get($"Tier.{InventoryItem.Tier}")}, {_texts.GetFaction(InventoryItem.Faction)}\n{PowerText}",
        ItemType.Equipment => $"{Description}\n{_texts.DescribeClothes(InventoryItem)}",
        _ => Description,
    };

    public bool HasSeveralItems => Items.Count > 1;

    /// <summary>What hampers hold today, and what the purchase does to everything that is counted.</summary>
    public IEnumerable<ShopChangeViewModel> Changes =>
        InventoryItems.Where(item => item.ItemType == ItemType.ResourceGenerator).Select(Inside)
        .Concat(ShopChangeViewModel.Gain(Items.Where(item => HasSeveralItems ? HoldsHeroes : !item.ItemType.IsUniqueType()), _player.MainInventory))
        .Concat((PriceItems ?? []).Select(item => ShopChangeViewModel.Pay(item, _player.MainInventory)));

    public string IconPath => string.IsNullOrEmpty(Definition.ShopProductImage)
        ? _commandPipeline.GetItemIconPath(Items[0].DefinitionId, Items[0].ItemType)!
        : Definition.ShopProductImage;

    /// <summary>Who is sold for some time in the course of a rotation.</summary>
    public bool GetIsShopRotationProduct => !string.IsNullOrEmpty(Definition.RotationGroup);

    public bool IsAvailable => string.IsNullOrEmpty(Definition.StoreProductId) && _resolver.IsDefinitionAvailable(Definition, _commandPipeline.Time);

    public bool IsSoldOut => !CanPurchase;

    /// <summary>Nobody counts people.</summary>
    public string LeftText => Definition.HasPurchaseLimit && !HoldsHeroes ? _texts.Get("Generic.Label.Left", PurchaseRemaining) : "";

    /// <summary>A hero who is bought twice should be no surprise.</summary>
    public string OwnedText => HoldsHeroes
        ? _texts.Get("CharacterDetails.Owned", _player.MainInventory.Characters.Count(hero => hero.DefinitionId == Items[0].DefinitionId))
        : LeftText;

    public IReadOnlyList<ItemAmountDefinition>? PriceItems => Definition.PriceItems;

    /// <summary>What today's guest costs on other days.</summary>
    public IReadOnlyList<ItemAmountDefinition>? PriceOutsideOfRotation => Definition.IsOnRotationSale ? Definition.BeforeRotationDiscountPriceItems : null;

    /// <summary>New on the stall, or to be had for nothing.</summary>
    public bool ShowNotificationIcon => CanPurchase && (Definition.IsFree || _player.Shop.HasNonVisitedShopProduct(Id));

    /// <summary>The player alone is made it, for a time.</summary>
    public bool IsSituationalOffer => Definition.ShopSectionId == ShopAvailability.SituationalOfferSectionId;

    public string OfferTitle => _texts.Get($"SituationalOffer.{Id}.Title");

    public string OfferText => _texts.Get($"SituationalOffer.{Id}.Text");

    /// <summary>How good the price is; empty where nothing is paid.</summary>
    public string OfferValue => string.IsNullOrEmpty(Definition.OfferValueLocalisationKey) ? "" : _texts.Get(Definition.OfferValueLocalisationKey);

    public bool HasOfferValueLocalization => OfferValue.Length > 0;

    /// <summary>Until when an offer stands, in Unix milliseconds.</summary>
    public long GetExpirationTime => Definition.GetProductExpirationTime(_player.Shop);

    /// <summary>How many offers there are, with this one.</summary>
    public int Waiting { get; set; }

    /// <summary>Whoever joins the hero track stands where all stand.</summary>
    int LevelOfNewcomers => _player.BrenmoorHeroModel is { IsOnBrenmoorHeroTrack: true } track ? track.CurrentRosterLevel : 1;

    bool HoldsHeroes => Items[0].ItemType == ItemType.Character;

    /// <summary>A purchase at this moment draws the same.</summary>
    IReadOnlyList<ItemAmountDefinition> Draw() => InventoryParser.CreateLocalOnlyItemAmountListFromString(
        Definition.Content!, _commandPipeline.ContentManager!,
        new LootDropOpener(_player.GachaModel, _player.Seed.GenerateRandom(Definition.RecurringType.ToSeedCategoryType(), Id), autoSaveMissedPulls: false, _player.AvailabilityResolver));

    ShopChangeViewModel Inside(InventoryItem hamper)
    {
        var content = _commandPipeline.ContentManager!;
        var amount = (int)Items.Where(item => item.DefinitionId == hamper.DefinitionId).Sum(item => item.ItemAmount);
        var generator = _player.ResourceGenerator.GetGenerator(hamper.GeneratorId!)!;
        var definition = content.GetGameData().GetResourceGeneratorDefinition(generator.Name, generator.Level)!;
        var inside = ClaimGeneratorItemHelper.GetAmountGenerated(hamper, definition, amount, content);
        return new("Shop.Confirm.Contains", inside.DefinitionId, null, inside.ItemAmount);
    }
}

/// <summary>How much the player has of something, now and after a purchase, or how much there is of it in what is bought.</summary>
public sealed record ShopChangeViewModel(string LabelKey, string DefinitionId, long? Before, long After) : IViewModel
{
    const string MissingKey = "Shop.Confirm.Missing";

    static readonly Color More = Color.FromRgb(0x1E7F4F);
    static readonly Color Less = Color.FromRgb(0x17162D);
    static readonly Color Missing = Color.FromRgb(0xB8402F);

    public bool HasBefore => Before is not null;

    public string BeforeText => Before is { } before ? GroupedNumber.Write(before) : "";

    public string AfterText => GroupedNumber.Write(After);

    public Color Color => LabelKey == MissingKey ? Missing : After > Before ? More : Less;

    /// <summary>One for each kind: the same neighbour may come twice.</summary>
    public static IEnumerable<ShopChangeViewModel> Gain(IEnumerable<ItemAmountDefinition> items, PlayerInventory owned) =>
        items.GroupBy(item => item.DefinitionId).Select(alike => Change("Shop.Confirm.Gain", alike.Key, alike.Sum(item => item.ItemAmount), owned));

    /// <summary>What is left of what is paid with, or how much of it is missing.</summary>
    public static ShopChangeViewModel Pay(ItemAmountDefinition price, PlayerInventory owned)
    {
        var paid = Change("Shop.Confirm.Pay", price.DefinitionId, price.ItemAmount, owned);
        return paid.After >= 0 ? paid : new(MissingKey, price.DefinitionId, null, -paid.After);
    }

    static ShopChangeViewModel Change(string labelKey, string definitionId, long amount, PlayerInventory owned)
    {
        var before = owned.GetAmountWithDefinitionId(definitionId);
        return new(labelKey, definitionId, before, before + amount);
    }
}
