namespace Corvel.Model.GamingTable;

using Newtonsoft.Json;

/// <summary>A character takes the first free seat of the gaming table.</summary>
public sealed class GamingTableAddToSlotCommand : ModelCommand
{
    [JsonProperty] ModelRef<InventoryItemCollection>? _inventory;
    [JsonProperty] ModelRef<GamingTableModel>? _gamingTable;
    [JsonProperty] ModelRef<InventoryItem>? _character;

    public GamingTableAddToSlotCommand() { }

    public GamingTableAddToSlotCommand(InventoryItemCollection inventory, GamingTableModel gamingTable, InventoryItem character)
    {
        _inventory = inventory.ToRef();
        _gamingTable = gamingTable.ToRef();
        _character = character.ToRef();
    }

    public override void Execute(ModelCommandContext context) =>
        _gamingTable.GetRequired().Seat(_character.GetRequired(), _inventory.GetRequired(), context);
}
