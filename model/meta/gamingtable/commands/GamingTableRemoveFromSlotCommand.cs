/*
 * Empties the seat at a given index. GetSlot throws for an index that is not unlocked, and
 * RemoveItem throws for an empty seat and otherwise starts its cooldown.
 */
namespace Corvel.Model.GamingTable;

using Newtonsoft.Json;

/// <summary>A character leaves the gaming table.</summary>
public sealed class GamingTableRemoveFromSlotCommand(GamingTableModel gamingTable, int slotIndex) : ModelCommand
{
    [JsonProperty] ModelRef<GamingTableModel>? _gamingTable = gamingTable?.ToRef();
    [JsonProperty] int _slotIndex = slotIndex;

    public GamingTableRemoveFromSlotCommand() : this(null!, 0) { }

    public override void Execute(ModelCommandContext context) =>
        _gamingTable.GetRequired().GetSlot(_slotIndex).RemoveItem(context.Time, context.ContentManager);
}
