namespace Corvel.Model.Inventory.SupportCommands;

using Newtonsoft.Json;

/// <summary>Customer support takes away an amount of something that is counted.</summary>
public sealed class RemoveItemsSupportCommand : SupportCommand
{
    [JsonProperty]
    ModelRef<PlayerModel>? _player;

    [JsonProperty]
    string _item = "";

    [JsonProperty]
    int _amount;

    public RemoveItemsSupportCommand()
    {
    }

    /// <param name="item">Type and id, such as <c>Currency:Coins</c>.</param>
    public RemoveItemsSupportCommand(PlayerModel player, string item, int amount) => (_player, _item, _amount) = (player.ToRef(), item, amount);

    public override void SetModelRefs(ModelManager modelManager) => _player = ((PlayerModel)modelManager.Primary).ToRef();

    public override void Execute(ModelCommandContext context)
    {
        if (_item.Split(':') is not [var type, var id])
            throw new InvalidOperationException($"Unable to parse item '{_item}'");
        if (_amount < 1)
            throw new InvalidOperationException($"Amount must be at least 1 (received {_amount})");
        var items = InventoryParser.ParseToItemDefinitions($"{type.Trim()}{{{id.Trim()}(-{_amount})}}", allowProperties: false);
        _player.GetRequired().MainInventory.Receive(InventoryParser.CreateInventoryFromDefinitions(items, context.ContentManager, context.ModelService));
    }
}
