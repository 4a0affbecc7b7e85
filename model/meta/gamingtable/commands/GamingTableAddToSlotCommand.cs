/*
 * Carries the wish to seat a character as references that can be serialized. Execute hands them to
 * GamingTableModel.Seat, which picks the seat, makes the checks and refunds the level costs.
 */
namespace Corvel.Model.GamingTable;

using Newtonsoft.Json;

/// <summary>A character takes the first free seat of the gaming table.</summary>
public sealed class GamingTableAddToSlotCommand(
    InventoryItemCollection inventory, GamingTableModel gamingTable, InventoryItem character) : ModelCommand
{
    /// <summary>
    /// The null checks let the parameterless constructor pass nulls.
    /// </summary>
    [JsonProperty] ModelRef<InventoryItemCollection>? _inventory = inventory?.ToRef();
    [JsonProperty] ModelRef<GamingTableModel>? _gamingTable = gamingTable?.ToRef();
    [JsonProperty] ModelRef<InventoryItem>? _character = character?.ToRef();

    public GamingTableAddToSlotCommand() : this(null!, null!, null!) { }

    public override void Execute(ModelCommandContext context) =>
        _gamingTable.GetRequired().Seat(_character.GetRequired(), _inventory.GetRequired(), context);
}
