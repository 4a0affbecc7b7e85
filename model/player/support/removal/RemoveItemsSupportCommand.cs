namespace Corvel.Model.Inventory.SupportCommands;

using Newtonsoft.Json;

/// <summary>Customer support takes away an amount of something that is counted.</summary>
/// <param name="item">Type and id, such as <c>Currency:Coins</c>.</param>
public sealed class RemoveItemsSupportCommand(PlayerModel player, string item, int amount) : SupportCommand
{
    [JsonProperty] ModelRef<PlayerModel>? _player = player?.ToRef();
    [JsonProperty] string _item = item;
    [JsonProperty] int _amount = amount;

    public RemoveItemsSupportCommand() : this(null!, "", 0) { }

    public override void SetModelRefs(ModelManager modelManager) => _player = ((PlayerModel)modelManager.Primary).ToRef();

    public override void Execute(ModelCommandContext context)
    {
        if (_item.Split(':') is not [var type, var id])
            throw new InvalidOperationException($"Unable to parse item '{_item}'");
        if (_amount < 1) throw new InvalidOperationException($"Amount must be at least 1 (received {_amount})");
        var items = InventoryParser.ParseToItemDefinitions($"{type.Trim()}{{{id.Trim()}(-{_amount})}}", allowProperties: false);
        _player.GetRequired().MainInventory.Receive(InventoryParser.CreateInventoryFromDefinitions(items, context.ContentManager, context.ModelService));
    }
}
