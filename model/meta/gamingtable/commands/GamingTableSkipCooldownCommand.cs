/*
 * Ends the cooldown of the seat at a given index for a payment. GetSlot throws for an index that
 * is not unlocked, and SkipCooldown throws when no cooldown runs or the price cannot be paid.
 */
namespace Corvel.Model.GamingTable;

using Newtonsoft.Json;

/// <summary>The player pays to use a seat again at once.</summary>
public sealed class GamingTableSkipCooldownCommand(
    GamingTableModel gamingTable, InventoryItemCollection paymentInventory, int slotIndex) : ModelCommand
{
    [JsonProperty] ModelRef<GamingTableModel>? _gamingTable = gamingTable?.ToRef();
    [JsonProperty] ModelRef<InventoryItemCollection>? _paymentInventory = paymentInventory?.ToRef();
    [JsonProperty] int _slotIndex = slotIndex;

    public GamingTableSkipCooldownCommand() : this(null!, null!, 0) { }

    public override void Execute(ModelCommandContext context) => _gamingTable.GetRequired().GetSlot(_slotIndex)
        .SkipCooldown(context.Time, _paymentInventory.GetRequired(), context.ContentManager);
}
