namespace Corvel.Model.GamingTable;

using Corvel.Model.Ged;
using Newtonsoft.Json;
using Orlend.Sdk.ModelFramework;

/// <summary>The table at which weak heroes borrow the level of the weakest of the player's five best.</summary>
public sealed class GamingTableModel : Model
{
    const int TopCharacterCount = 5;

    [JsonProperty("Slots")]
    List<GamingTableSlotModel> _slots = [];

    [JsonProperty("EffectiveLevel")]
    int _effectiveLevel;

    public int GetUnlockedSlotCount() => _slots.Count;

    public int GetEffectiveLevel() => System.Math.Max(1, _effectiveLevel);

    public void Initialize(IConfigProvider configProvider, IModelManager modelManager)
    {
        if (_slots.Count > 0)
            throw new InvalidOperationException("GamingTableModel has already been initialized");
        for (var i = 0; i < configProvider.GetInitialGamingTableOpenSlotCount(); i++)
        {
            var slot = modelManager.Create<GamingTableSlotModel>();
            slot.Initialize(i);
            _slots.Add(slot);
        }
    }

    /// <summary>Finds the table's level anew and gives it to everybody who is seated.</summary>
    public void RefreshEffectiveLevel(InventoryItemCollection inventory, ICharacterUpgradeProvider characterProvider)
    {
        _effectiveLevel = CalculateEffectiveLevel(inventory);
        foreach (var slot in _slots)
            slot.GetItem()?.SetGamingTableLevel(_effectiveLevel, characterProvider);
    }

    /// <summary>Unseats the character, wherever it sits; the seat is free at once.</summary>
    public void ForceRemoveItem(InventoryItem item, ICharacterUpgradeProvider characterProvider) =>
        _slots.Find(slot => slot.GetItem()?.RefId == item.RefId)?.ForceRemoveItem(characterProvider);

    static int CalculateEffectiveLevel(InventoryItemCollection inventory) => inventory.Count == 0
        ? 0
        : inventory.Characters
            .Where(character => !character.IsGamingTableLevelActive)
            .OrderByDescending(character => character.Level)
            .Take(TopCharacterCount)
            .Last()
            .Level;
}
