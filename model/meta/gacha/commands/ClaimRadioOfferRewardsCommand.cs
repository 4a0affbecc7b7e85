/*
 * Settles one radio offer, found by its id. Execute checks the feature lock, looks the offer up in
 * the game data and then takes one of two paths. When an id waits in the gacha model's queue,
 * ClaimOverride charges the primary cost and gives that character in place of the reward;
 * otherwise ClaimOffer opens the reward with seeded rolls and charges the first cost that can be
 * paid. Each path refuses an unaffordable claim before it changes the inventory, and the goods it
 * returns go to OnDelivered.
 */
namespace Corvel.Model.Gacha;

using Corvel.Model.Seed;
using Newtonsoft.Json;

/// <summary>The player answers an offer of the radio. Whom a tutorial has promised comes in the place of its goods.</summary>
public sealed class ClaimRadioOfferRewardsCommand : ModelCommand
{
    [JsonProperty] ModelRef<PlayerInventory>? _inventory;
    [JsonProperty] ModelRef<SeedModel>? _seeds;
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _availabilityResolver;
    [JsonProperty] ModelRef<GachaModel>? _gachaModel;
    /// <summary>
    /// Finds the offer in the game data and is also the key of its RadioRewards seed.
    /// </summary>
    [JsonProperty] string _offerId = "";
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventRuleBroker;

    public ClaimRadioOfferRewardsCommand() { }

    public ClaimRadioOfferRewardsCommand(
        PlayerInventory inventory,
        IRandomModelProvider randProvider,
        IAvailabilityResolverModel availabilityResolver,
        GachaModel gachaModel,
        string offerId,
        IEventRuleBrokerModel eventRuleBroker)
    {
        randProvider.ThrowIfNull(nameof(randProvider));
        offerId.ThrowIfNullOrEmpty(nameof(offerId));
        _inventory = inventory.ToRef();
        // The seeds are kept as a reference to a SeedModel, so any other IRandomModelProvider
        // fails here with an InvalidCastException.
        _seeds = ((SeedModel)randProvider).ToRef();
        _availabilityResolver = availabilityResolver.ToRef();
        _gachaModel = gachaModel.ToRef();
        _offerId = offerId;
        _eventRuleBroker = eventRuleBroker.ToRef();
    }

    /// <summary>Hears what the player got, with everything unpacked.</summary>
    [JsonIgnore]
    public Action<IReadOnlyList<ItemAmountDefinition>>? OnDelivered { get; set; }

    public override void Execute(ModelCommandContext context)
    {
        // The lock and the id are checked before anything is rolled or paid, so these refusals
        // leave the models as they were.
        if (!_availabilityResolver.GetRequired().IsFeatureUnlocked(FeatureUnlock.RadioOffers))
            throw new InvalidOperationException($"Tried to purchase {_offerId} but radio offer feature is locked ");
        var offer = context.GetGameData().RadioOfferDefinitions.FirstOrDefault(offer => offer.Id == _offerId)
            ?? throw new InvalidOperationException($"No radio offer with id {_offerId}");
        // Nobody listens on the service, and there too it has to be paid.
        var goods = _gachaModel.GetRequired().PeekEntireQueue().FirstOrDefault() is { } promised ? ClaimOverride(offer, promised, context) : ClaimOffer(offer, context);
        // Reached only when neither path has thrown, so a refused claim is not announced.
        OnDelivered?.Invoke(goods);
    }

    IReadOnlyList<ItemAmountDefinition> ClaimOffer(RadioOfferDefinition offer, ModelCommandContext context)
    {
        var (inventory, seeds, gacha) = (_inventory.GetRequired(), _seeds.GetRequired(), _gachaModel.GetRequired());
        // The primary cost wins when both can be paid. An empty cost counts as one that cannot be
        // paid, so an offer without any cost is refused and not given away.
        var price = new[] { offer.PrimaryCost, offer.SecondaryCost }.FirstOrDefault(cost => CanPay(cost, context))
            ?? throw new InvalidOperationException($"Could not afford radio offer {_offerId}");

        // Whoever is refused has missed nothing: only now is anything opened.
        var opener = new LootDropOpener(gacha, seeds.GenerateRandom(SeedCategoryType.RadioRewards, _offerId), autoSaveMissedPulls: true, _availabilityResolver.GetRequired());
        // This one list of opened goods feeds the inventory, the pull events and the caller, so
        // all three agree on what was rolled.
        var goods = InventoryParser.CreateLocalOnlyItemAmountListFromString(offer.Reward!, context.ContentManager, opener);
        inventory.Receive(InventoryParser.CreateInventoryFromDefinitions(goods, context.ContentManager, context.ModelService));
        inventory.TryPay(price, context.ContentManager);
        // Uses the same category and id as the generator above, so the next claim of this offer
        // does not begin at the seed just used.
        seeds.IncrementSeed(SeedCategoryType.RadioRewards, _offerId);
        // Each copy of a character counts as a pull of its own: one item of amount 3 and another
        // of amount 1 give four entries. Other goods give none.
        _eventRuleBroker.GetRequired().EnterGameEventEntries(
            [.. goods.Where(item => item.ItemType == ItemType.Character).SelectMany(item => Enumerable.Repeat(new GameEventEntry(GameEvent.GachaPull, 1), (int)item.ItemAmount))]);
        return goods;
    }

    /// <summary>The promise is kept once the hero has come.</summary>
    IReadOnlyList<ItemAmountDefinition> ClaimOverride(RadioOfferDefinition offer, string promised, ModelCommandContext context)
    {
        // This path opens no loot, moves no seed and enters no GachaPull events.
        var inventory = _inventory.GetRequired();
        List<ItemAmountDefinition> goods = [new(promised, ItemType.Character, 1, Rarity.None, ItemAmountDefinition.UnspecifiedLevel)];
        var reward = InventoryParser.CreateInventoryFromDefinitions(goods, context.ContentManager, context.ModelService);
        // Both answers are found before the first change, so the message can tell which one
        // failed. Only the primary cost is looked at here.
        var (canPay, canTake) = (CanPay(offer.PrimaryCost, context), inventory.ValidateTransaction(reward.CreateTransaction()));
        if (!canPay || !canTake)
            throw new InvalidOperationException($"Failed to claim override reward {promised} Cost{canPay} Add{canTake}");
        inventory.TryPay(offer.PrimaryCost!, context.ContentManager);
        inventory.Receive(reward);
        // Execute only peeked at the id. It leaves the queue last, so a refusal above keeps the
        // promise for the next try.
        _gachaModel.GetRequired().TryPopOverridedCharacterId(out _);
        return goods;
    }

    /// <summary>
    /// Only checks and takes nothing. A null or empty cost gives false before the parser sees it,
    /// which is why both callers may treat a cost that passed as present.
    /// </summary>
    bool CanPay(string? cost, ModelCommandContext context) =>
        !string.IsNullOrEmpty(cost) && InventoryParser.ParseAndValidateTransactionFromString(cost, context.ContentManager, _inventory.GetRequired());
}
