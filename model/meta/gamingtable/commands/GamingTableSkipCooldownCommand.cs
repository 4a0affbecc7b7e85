namespace Corvel.Model.GamingTable;

using Newtonsoft.Json;

/// <summary>The player pays to use a seat again at once.</summary>
public sealed class GamingTableSkipCooldownCommand : ModelCommand
{
    [JsonProperty] ModelRef<GamingTableModel>? _gamingTable;
    [JsonProperty] ModelRef<InventoryItemCollection>? _paymentInventory;
    [JsonProperty] int _slotIndex;

    public GamingTableSkipCooldownCommand() { }

    public GamingTableSkipCooldownCommand(
        GamingTableModel gamingTable, InventoryItemCollection paymentInventory, int slotIndex)
    {
        _gamingTable = gamingTable.ToRef();
        _paymentInventory = paymentInventory.ToRef();
        _slotIndex = slotIndex;
    }

    public override void Execute(ModelCommandContext context) => _gamingTable.GetRequired().GetSlot(_slotIndex)
        .SkipCooldown(context.Time, _paymentInventory.GetRequired(), context.ContentManager);
}
