namespace Corvel.Model.Inventory.Scrapping;

using Newtonsoft.Json;

/// <summary>The player lets surplus characters go; what they bring waits among the rewards.</summary>
public sealed class ScrapCharactersCommand : ModelCommand
{
    [JsonProperty]
    List<ModelRef<InventoryItem>> _charactersToScrap = [];

    [JsonProperty]
    ModelRef<IEventRuleBrokerModel>? _eventRuleBroker;

    [JsonProperty]
    ModelRef<InventoryItemCollection>? _inventoryModel;

    [JsonProperty]
    ModelRef<PlayerModel>? _player;

    [JsonProperty]
    ModelRef<InventoryItemCollection>? _rewardInventory;

    public ScrapCharactersCommand()
    {
    }

    public ScrapCharactersCommand(
        InventoryItemCollection inventoryModel,
        IEnumerable<InventoryItem> charactersToScrap,
        IEventRuleBrokerModel eventRuleBroker,
        PlayerModel playerModel,
        InventoryItemCollection rewardInventory)
    {
        _inventoryModel = inventoryModel.ToRef();
        _charactersToScrap = [.. charactersToScrap.Select(character => character.ToRef())];
        _eventRuleBroker = eventRuleBroker.ToRef();
        _player = playerModel.ToRef();
        _rewardInventory = rewardInventory.ToRef();
    }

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
        events.EnterGameEventEntries([new GameEventEntry(GameEvent.ScrapCharacters, characters.Count)]);
    }
}
