namespace Corvel.UI;

/// <summary>Keeps the stalls as they are today, and is asked for everything that the player takes from them.</summary>
public sealed partial class ShopController : ShopControllerBase<ShopSectionDefinition, ShopProductDefinition, ShopSectionViewModel, ShopProductViewModel>, IViewModel
{
    /// <summary>The market itself.</summary>
    public const string Market = "GameModeStore";

    /// <summary>Where diamonds come from.</summary>
    public const string Diamonds = "CashShop";

    static readonly ProductRecurringType[] Cycles = [ProductRecurringType.Daily, ProductRecurringType.Weekly, ProductRecurringType.Monthly];

    [Inject] IocContainer _iocContainer = null!;
    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] ShopDataContainer _shopData = null!;
    [Inject] ICorvelScheduler _scheduler = null!;

    /// <summary>The stalls were filled anew: every product that a screen still shows is of yesterday.</summary>
    public event Action? Refilled;

    /// <summary>A gift has come, or the time of a gift or an offer is over.</summary>
    public event Action? OnGiftsUpdated;

    CorvelShopModel Shop => _player.Shop;

    IConfigProvider Config => _commandPipeline.GetConfigProvider();

    /// <summary>When the next day, week or month of the market begins, in Unix milliseconds.</summary>
    public long NextCycle => Cycles.Min(Shop.GetResetCycleTimeStamp);

    /// <summary>Sells anew whatever is due.</summary>
    public void DoResetCycleIfNeeded()
    {
        var time = _commandPipeline.Time;
        var due = Cycles.Where(cycle => Shop.GetResetCycleTimeStamp(cycle) < time).ToList();
        foreach (var cycle in due) _commandPipeline.ExecuteCommand(new ResetRecurringShopProductsCommand(_player.Seed, Shop, cycle));
        if (due.Count > 0 || !Initialized) Refill();
    }

    /// <summary>Takes everything from the content once more: prices change with the day, and surprises with each purchase.</summary>
    public void Refill()
    {
        InitializeAsync(_shopData.ShopSections, _shopData.GetTodaysProducts(Config, _commandPipeline.Time), Shop).GetAwaiter().GetResult();
        var arrived = Products.Where(IsNew).Select(product => product.Id).ToList();
        if (arrived.Count > 0) _commandPipeline.ExecuteCommand(new AddMultipleShopProductStateCommand(Shop, arrived));
        Refilled?.Invoke();
    }

    /// <summary>The stalls that are open below that root, in their order.</summary>
    public IReadOnlyList<ShopSectionViewModel> GetSectionsWithParentId(string rootSectionId) => GetSection(rootSectionId).SubSections;

    /// <summary>Something there is new, or to be had for nothing.</summary>
    public bool HasNotificationsForShop(string rootSectionId) => GetSectionsWithParentId(rootSectionId).Any(section => section.News > 0);

    /// <summary>Notes that the player has seen them.</summary>
    public void MarkProductsAsVisited(IEnumerable<ShopProductViewModel> products)
    {
        var seen = products.Select(product => product.Id).Where(Shop.HasNonVisitedShopProduct).ToList();
        if (seen.Count > 0) _commandPipeline.ExecuteCommand(new UpdateVisitedShopProductsCommand(Shop, seen));
    }

    /// <summary>A stall that stays for a while only begins with the first look at it.</summary>
    /// <returns>Whether any time has begun.</returns>
    public bool InitializeShopSections(IEnumerable<ShopSectionViewModel> sections)
    {
        var fresh = sections.SelectMany(section => section.SubSections.Prepend(section))
            .Where(section => section.Definition.DurationInMinutes > 0 && Shop.GetShopSectionState(section.Id) is null).ToList();
        foreach (var section in fresh) _commandPipeline.ExecuteCommand(new AddShopSectionStateCommand(Shop, section.Id));
        return fresh.Count > 0;
    }

    /// <summary>Takes or buys a product, if it can still be had just as the player sees it. What is free is given as it is now.</summary>
    /// <returns>What the player got; none when nothing has happened.</returns>
    public IReadOnlyList<ItemAmountDefinition>? TryTake(ShopProductViewModel shown)
    {
        var product = shown.Definition;
        if (!IsOnSale(product) || !shown.CanPurchase || !CanPay(product)) return null;
        if (!product.IsFree && !shown.IsAsShown)
        {
            Refill();
            return null;
        }
        TakeShopProductCommand command = product.IsFree
            ? new ConsumeFreeShopProductCommand(_player, product.Id, _player.EventRuleBrokerModel)
            : new ConsumeGameModeStoreShopProductCommand(_player, _player.MainInventory, product.Id, _player.EventRuleBrokerModel);
        IReadOnlyList<ItemAmountDefinition>? delivered = null;
        command.OnDelivered = items => delivered = items;
        _commandPipeline.ExecuteCommand(command);
        Refill();
        return delivered;
    }

    /// <summary>At the very moment of its start or end there is no gift: it is told right after.</summary>
    public void ScheduleGiftsUpdate()
    {
        foreach (var gift in _shopData.GetGiftDefinitions().Where(gift => !GiftHelper.GetGiftState(gift, _player.MainInventory.AsBlackboard())))
        {
            Schedule(gift.Id + "_Start", gift.StartDate);
            Schedule(gift.Id + "_End", gift.EndDate);
        }
        foreach (var offer in GetActiveSituationalOffers()) Schedule($"Offer_{offer.Id}_End", offer.GetExpirationTime);
    }

    void Schedule(string id, long time)
    {
        if (_commandPipeline.Time <= time) _scheduler.ScheduleAction(id, time + 1, () => OnGiftsUpdated?.Invoke());
    }

    protected override void Equip()
    {
        foreach (var section in Sections) _iocContainer.Inject(section);
        foreach (var product in Products) _iocContainer.Inject(product);
    }

    /// <summary>The day may have ended while the player thought about it: then a rotation may have another price.</summary>
    bool IsOnSale(ShopProductDefinition product) =>
        _shopData.GetTodaysProducts(Config, _commandPipeline.Time).Any(today => today.Id == product.Id && today.GameCurrencyPrice == product.GameCurrencyPrice)
        && product.IsOnSale(Shop, _shopData, _player.AvailabilityResolver, _commandPipeline.Time);

    bool CanPay(ShopProductDefinition product) => product.IsFree
        || InventoryParser.ParseAndValidateTransactionFromString(product.GameCurrencyPrice!, _commandPipeline.ContentManager!, _player.MainInventory);

    /// <summary>Offers become known when the player is made them.</summary>
    bool IsNew(ShopProductViewModel product) =>
        !product.IsSituationalOffer
        && string.IsNullOrEmpty(product.Definition.StoreProductId)
        && Shop.GetShopProductState(product.Id) is null
        && product.Definition.IsOnSale(Shop, _shopData, _player.AvailabilityResolver, _commandPipeline.Time);
}
