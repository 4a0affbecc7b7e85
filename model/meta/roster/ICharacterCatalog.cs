namespace Corvel.Model.Inventory;

/// <summary>Every kind of character that the player has ever owned.</summary>
public interface ICharacterCatalog
{
    IReadOnlyList<string> CharacterEntries { get; }

    /// <summary>False when the kind was known already.</summary>
    bool TryRegisterCharacter(ICharacterItem characterItem);

    void RegisterUnregisteredCharacters();
}
