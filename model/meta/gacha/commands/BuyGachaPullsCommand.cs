/*
 * Sells a fixed number of pulls for one price. Execute builds the price, checks that the inventory
 * can cover it, and draws until PullCount characters are there, adding and reporting each one as
 * it comes. Subclasses supply PullCount and GetPrice. The complete list goes to OnGachaResult at
 * the end.
 */
namespace Corvel.Model.Gacha;

using Newtonsoft.Json;

/// <summary>The player pays for pulls and takes the characters at once.</summary>
public abstract class BuyGachaPullsCommand(
    PlayerInventory inventory,
    GachaModel gachaModel,
    IEventRuleBrokerModel eventRuleBroker,
    IAvailabilityResolverModel resolverModel,
    IIocProviderModel iocContainer,
    string gachaDefinitionId,
    bool useCostA) : GachaPullModelCommandBase
{
    [JsonProperty] ModelRef<PlayerInventory>? _inventory = inventory?.ToRef();
    [JsonProperty] ModelRef<GachaModel>? _gachaModel = gachaModel?.ToRef();
    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventRuleBroker = eventRuleBroker?.ToRef();
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _resolverModel = resolverModel?.ToRef();
    [JsonProperty] ModelRef<IIocProviderModel>? _iocProvider = iocContainer?.ToRef();
    [JsonProperty] string _definitionId = gachaDefinitionId;
    [JsonProperty] bool _useCostA = useCostA;

    protected BuyGachaPullsCommand() : this(null!, null!, null!, null!, null!, "", false) { }

    /// <summary>Receives the characters in the order in which they were drawn.</summary>
    [JsonIgnore]
    public Action<IReadOnlyList<InventoryItem>>? OnGachaResult { get; set; }

    protected abstract int PullCount { get; }

    /// <summary>
    /// Null or an empty text means that the gacha is not sold this way, and CreatePayment throws.
    /// The price covers the whole command, since it is committed once and not for each pull.
    /// </summary>
    protected abstract string? GetPrice(GachaDefinition definition, bool useCostA);

    public override void Execute(ModelCommandContext context)
    {
        var inventory = _inventory.GetRequired();
        var events = _eventRuleBroker.GetRequired();
        var definition = context.GetGachaProvider().GetGachaDefinitionWithId(_definitionId);
        var price = CreatePayment(definition, context);
        // Only tests the price; nothing is taken before CommitTransaction.
        if (!inventory.ValidateTransaction(price))
            throw new InvalidOperationException("The player cannot afford the gacha pull.");

        var characters = new List<InventoryItem>();
        while (characters.Count < PullCount)
        {
            // The inventory passed in already holds the earlier characters of this purchase. With
            // a PullCount of 10, the first round pays and the other nine only draw and add.
            var character = SelectGachaItem(
                definition, _gachaModel.GetRequired(), _resolverModel.GetRequired(), _iocProvider.GetRequired(), context, inventory);
            // Whatever is wrong with the pools shows at the first draw, while nothing is paid.
            if (characters.Count == 0) inventory.CommitTransaction(price);
            inventory.Add(character, 1);
            // Each pull is an entry of its own with amount 1 and the character's tags, so that
            // rules can match what was drawn.
            events.EnterGameEventEntries([new GameEventEntry(GameEvent.GachaPull, 1, [.. character.Tags])]);
            characters.Add(character);
        }
        inventory.SetupForAnalytics(context.AnalyticsManager);
        // The callback is not serialized, so a command restored from JSON has none until somebody
        // sets it.
        OnGachaResult?.Invoke(characters);
    }

    /// <summary>A gacha without a price in that currency is not sold for it; without any it only serves shards.</summary>
    InventoryItemTransaction CreatePayment(GachaDefinition definition, ModelCommandContext context) =>
        GetPrice(definition, _useCostA) is { Length: > 0 } price
            ? InventoryParser.CreateLocalOnlyInventoryFromString(price, context.ContentManager, null).CreateTransaction()
            : throw new InvalidOperationException($"The gacha {definition.Id} is not sold at this price.");
}
