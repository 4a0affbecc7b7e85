namespace Corvel.Model.Inventory.Scrapping;

using Newtonsoft.Json;

/// <summary>The player lets surplus characters go; what they bring waits among the rewards.</summary>
public sealed class ScrapCharactersCommand(
    InventoryItemCollection inventoryModel, IEnumerable<InventoryItem> charactersToScrap, IEventRuleBrokerModel eventRuleBroker,
    PlayerModel playerModel, InventoryItemCollection rewardInventory) : ModelCommand
{
    [JsonProperty]
    List<ModelRef<InventoryItem>> _charactersToScrap = [.. charactersToScrap.Select(character => character.ToRef())];

    [JsonProperty] ModelRef<IEventRuleBrokerModel>? _eventRuleBroker = eventRuleBroker?.ToRef();
    [JsonProperty] ModelRef<InventoryItemCollection>? _inventoryModel = inventoryModel?.ToRef();
    [JsonProperty] ModelRef<PlayerModel>? _player = playerModel?.ToRef();
    [JsonProperty] ModelRef<InventoryItemCollection>? _rewardInventory = rewardInventory?.ToRef();

    public ScrapCharactersCommand() : this(null!, [], null!, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var inventory = _inventoryModel.GetRequired();
        var player = _player.GetRequired();
        var rewardInventory = _rewardInventory.GetRequired();
        var events = _eventRuleBroker.GetRequired();
        var characters = _charactersToScrap.Select(character => character.GetRequired()).Distinct().ToList();
        var scrapper = new ItemScrapper(inventory, player.TeamSelection, context.ContentManager, context.ModelService);
        if (!scrapper.CanScrapCharacters(characters))
            throw new InvalidOperationException("Trying to scrap invalid characters");
        var rewards = scrapper.GetScrapRewards(
            characters, resetLevelResources: player.BrenmoorHeroModel is not { IsOnBrenmoorHeroTrack: true });

        foreach (var character in characters)
            player.RelieveOfDuties(character, context.ContentManager);
        inventory.CommitTransaction(ItemScrapper.CreateRemoval(characters));
        rewardInventory.CommitTransaction(rewards);
        inventory.MergeItems();
        player.RefreshGamingTable(context.ContentManager);
        events.EnterGameEventEntries([new GameEventEntry(GameEvent.ScrapCharacters, characters.Count)]);
    }
}
