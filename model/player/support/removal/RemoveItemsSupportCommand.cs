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

    public override string? FindObstacle()
    {
        if (_item.Split(':') is not [_, var id]) return $"Unable to parse item '{_item}'";
        if (_amount < 1) return $"Amount must be at least 1 (received {_amount})";
        var owned = _player.GetRequired().MainInventory.GetAmountWithDefinitionId(id.Trim());
        return owned < _amount ? $"The player has only {owned} of {_item}" : null;
    }

    public override void Execute(ModelCommandContext context)
    {
        if (FindObstacle() is { } reason) throw new InvalidOperationException(reason);
        var (type, id) = (_item.Split(':')[0], _item.Split(':')[1]);
        var items = InventoryParser.ParseToItemDefinitions($"{type.Trim()}{{{id.Trim()}(-{_amount})}}", allowProperties: false);
        _player.GetRequired().MainInventory.Receive(InventoryParser.CreateInventoryFromDefinitions(items, context.ContentManager, context.ModelService));
    }
}
