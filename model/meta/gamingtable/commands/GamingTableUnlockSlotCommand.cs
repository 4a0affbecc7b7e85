/*
 * Opens the table's next slot for a payment. The command stores no index: UnlockSlot takes the
 * first locked one when it runs, so two such commands open two slots if both can be paid.
 */
namespace Corvel.Model.GamingTable;

using Newtonsoft.Json;

/// <summary>The player buys another seat for the gaming table.</summary>
public sealed class GamingTableUnlockSlotCommand(
    GamingTableModel gamingTable, InventoryItemCollection paymentInventory) : ModelCommand
{
    [JsonProperty] ModelRef<GamingTableModel>? _gamingTable = gamingTable?.ToRef();
    [JsonProperty] ModelRef<InventoryItemCollection>? _paymentInventory = paymentInventory?.ToRef();

    public GamingTableUnlockSlotCommand() : this(null!, null!) { }

    public override void Execute(ModelCommandContext context) => _gamingTable.GetRequired()
        .UnlockSlot(_paymentInventory.GetRequired(), context.ContentManager, context.ModelService);
}
