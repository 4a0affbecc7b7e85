namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player pays for a character's next level.</summary>
public sealed class LevelUpCharacterCommand : ModelCommand
{
    [JsonProperty("Inventory")]
    ModelRef<InventoryItemCollection>? _inventory;

    // Commands that were stored before the key was understood still carry the old name.
    [JsonProperty("GameData")]
    ModelRef<PlayerModel>? _player;

    [JsonProperty("CharacterItem")]
    ModelRef<InventoryItem>? _characterItem;

    [JsonProperty]
    ModelRef<EventRuleBrokerModel>? _eventBroker;

    public LevelUpCharacterCommand()
    {
    }

    public LevelUpCharacterCommand(
        InventoryItemCollection inventory, PlayerModel player, InventoryItem character, EventRuleBrokerModel eventBroker)
    {
        _inventory = inventory.ToRef();
        _player = player.ToRef();
        _characterItem = character.ToRef();
        _eventBroker = eventBroker.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var inventory = _inventory!.Ref!;
        var player = _player!.Ref!;
        var character = _characterItem!.Ref!;
        var characters = context.ContentManager.GetCharacterUpgradeProvider();

        var maxLevel = characters.GetMaxLevel(character.Rarity);
        if (character.Level >= maxLevel)
            throw new InvalidOperationException(
                $"Character is already at max level {character.Level} for rarity {character.Rarity}");
        var level = characters.FindLevelDefinition(character.NextLevel)
            ?? throw new InvalidOperationException("LevelUp definition not found!");
        var price = inventory.FindOrCreateTransactionFromDefinitions(level.Cost, context.ModelService, context.ContentManager);
        if (!inventory.CommitTransaction(price))
            throw new InvalidOperationException(
                $"Player could not afford the level up of character {character.DefinitionId} with ref id {character.RefId}");

        character.LevelUp(characters);
        _eventBroker!.Ref!.EnterGameEventEntries(
            [new GameEventEntry(GameEvent.LevelUp, 1, [.. character.Tags])]);
        player.MainInventory?.SetupForAnalytics(context.AnalyticsManager);
        player.GamingTable?.RefreshEffectiveLevel(player.MainInventory!, characters);
    }
}
