namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The player pays for a character's next level.</summary>
public sealed class LevelUpCharacterCommand(
    InventoryItemCollection inventory, PlayerModel player, InventoryItem character, EventRuleBrokerModel eventBroker)
    : ModelCommand
{
    [JsonProperty("Inventory")] ModelRef<InventoryItemCollection>? _inventory = inventory?.ToRef();

    // Commands that were stored before the key was understood still carry the old name.
    [JsonProperty("GameData")] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty("CharacterItem")] ModelRef<InventoryItem>? _characterItem = character?.ToRef();
    [JsonProperty] ModelRef<EventRuleBrokerModel>? _eventBroker = eventBroker?.ToRef();

    public LevelUpCharacterCommand() : this(null!, null!, null!, null!) { }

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
