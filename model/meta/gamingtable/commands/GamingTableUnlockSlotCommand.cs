namespace Corvel.Model.GamingTable;

using Newtonsoft.Json;

/// <summary>The player buys another seat for the gaming table.</summary>
public sealed class GamingTableUnlockSlotCommand : ModelCommand
{
    [JsonProperty] ModelRef<GamingTableModel>? _gamingTable;
    [JsonProperty] ModelRef<InventoryItemCollection>? _paymentInventory;

    public GamingTableUnlockSlotCommand() { }

    public GamingTableUnlockSlotCommand(GamingTableModel gamingTable, InventoryItemCollection paymentInventory)
    {
        _gamingTable = gamingTable.ToRef();
        _paymentInventory = paymentInventory.ToRef();
    }

    public override void Execute(ModelCommandContext context) => _gamingTable.GetRequired()
        .UnlockSlot(_paymentInventory.GetRequired(), context.ContentManager, context.ModelService);
}
