/*
 * Keeps a campaign's allies in one collection. The model manager creates it for a new inventory,
 * and deserialization fills it for a saved one. After a load, Rehydrate has to run before the
 * characters are used, because what their definitions supply is not saved.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <inheritdoc />
public sealed class AllyInventory : IAllyInventory
{
    [JsonProperty]
    InventoryItemCollection _inventory = null!;

    public AllyInventory()
    {
    }

    public AllyInventory(IModelManager modelManager)
    {
        modelManager.ThrowIfNull(nameof(modelManager));
        _inventory = modelManager.Create<InventoryItemCollection>();
    }

    [JsonIgnore]
    public IEnumerable<ICharacterItem> Characters => _inventory.Characters;

    public void Rehydrate(ICharacterUpgradeProvider upgradeProvider)
    {
        upgradeProvider.ThrowIfNull(nameof(upgradeProvider));
        foreach (var character in _inventory.Characters)
            character.InitCharacterWithDefinition(upgradeProvider.GetDefinition(character.DefinitionId), upgradeProvider);
    }

    public void AddCharacter(InventoryItem character)
    {
        character.ThrowIfNull(nameof(character));
        _inventory.AddCharacter(character);
    }

    public void Clear() => _inventory.Clear();

    public void RemoveCharacter(InventoryItem character)
    {
        character.ThrowIfNull(nameof(character));
        _inventory.Remove(character);
    }

    /// <summary>
    /// Hands out the live collection, so changes made through it show up here.
    /// </summary>
    public ICharacterInventory AsCharacterInventory() => _inventory;

    /// <summary>
    /// Call this last, as the field still refers to the collection after it is deleted.
    /// </summary>
    public void DeleteInventory(IModelManager modelManager) => modelManager.Delete(_inventory);
}
