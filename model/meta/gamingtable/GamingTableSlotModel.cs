namespace Corvel.Model.GamingTable;

using Corvel.Model.Ged;
using Newtonsoft.Json;
using Orlend.Sdk.ModelFramework;

/// <summary>One seat of the gaming table.</summary>
public sealed class GamingTableSlotModel : Model
{
    [JsonProperty("Index")]
    int _index;

    [JsonProperty]
    public ModelRef<InventoryItem>? Item { get; private set; }

    public void Initialize(int index) => _index = index;

    public int GetIndex() => _index;

    public bool IsFilled() => GetItem() is not null;

    public InventoryItem? GetItem() => Item?.Ref;

    public void ForceRemoveItem(ICharacterUpgradeProvider characterProvider)
    {
        GetItem()?.RemoveGamingTableLevel(characterProvider);
        Item = null;
    }
}
