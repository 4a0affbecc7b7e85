namespace Corvel.Model.Adventure;

/// <summary>The characters that fight for the player in one campaign only.</summary>
public interface IAllyInventory
{
    IEnumerable<ICharacterItem> Characters { get; }

    /// <summary>Works out again what is not saved, after each load.</summary>
    void Rehydrate(ICharacterUpgradeProvider upgradeProvider);

    void AddCharacter(InventoryItem character);

    /// <summary>Take them out of the battle team first: it may hold nobody who is gone.</summary>
    void Clear();

    void RemoveCharacter(InventoryItem character);

    ICharacterInventory AsCharacterInventory();
}
