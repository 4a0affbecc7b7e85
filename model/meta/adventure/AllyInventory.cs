/*
 * Wraps a saved item collection and lets callers see just its characters.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

public sealed class AllyInventory : IAllyInventory
{
    [JsonProperty]
    InventoryItemCollection _inventory = new();

    [JsonIgnore]
    public IEnumerable<ICharacterItem> Characters => _inventory.Characters;
}
