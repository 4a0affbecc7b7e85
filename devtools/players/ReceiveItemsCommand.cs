/*
 * Parses a text of item definitions into items and puts them into the player's main inventory,
 * then lets the gaming table work out its effective level again from the heroes now owned.
 */
namespace Corvel.DevTools;

using Newtonsoft.Json;

/// <summary>Gives the player things, written as everywhere in the content: <c>Currency{Coins(100)};Character{Hero_TamLowther(1)[level:10]}</c>.</summary>
public sealed class ReceiveItemsCommand : DeveloperCommand
{
    [JsonProperty]
    string _items = "";

    public ReceiveItemsCommand()
    {
    }

    public ReceiveItemsCommand(PlayerModel player, string items) : base(player) => _items = items;

    public override void Execute(ModelCommandContext context)
    {
        var items = InventoryParser.ParseToItemDefinitions(_items, allowProperties: true);
        // All ids are checked before anything is received, so one unknown id stops the command
        // with the inventory as it was.
        if (items.Find(item => !context.ContentManager.ItemIdExists(item.DefinitionId)) is { } unknown)
            throw new InvalidOperationException($"The game has no item \"{unknown.DefinitionId}\".");
        Player.MainInventory.Receive(InventoryParser.CreateInventoryFromDefinitions(items, context.ContentManager, context.ModelService));
        Player.GamingTable.RefreshEffectiveLevel(Player.MainInventory, context.ContentManager.GetCharacterUpgradeProvider());
    }
}
