namespace Corvel.Model.GamingTable;

using Newtonsoft.Json;

/// <summary>A character leaves the gaming table.</summary>
public sealed class GamingTableRemoveFromSlotCommand : ModelCommand
{
    [JsonProperty] ModelRef<GamingTableModel>? _gamingTable;
    [JsonProperty] int _slotIndex;

    public GamingTableRemoveFromSlotCommand() { }

    public GamingTableRemoveFromSlotCommand(GamingTableModel gamingTable, int slotIndex)
    {
        _gamingTable = gamingTable.ToRef();
        _slotIndex = slotIndex;
    }

    public override void Execute(ModelCommandContext context) =>
        _gamingTable.GetRequired().GetSlot(_slotIndex).RemoveItem(context.Time, context.ContentManager);
}
