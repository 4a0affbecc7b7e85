namespace Corvel.Model;

/// <summary>Where the characters of a team come from.</summary>
public interface ICharacterInventory
{
    InventoryItemTransaction CreateTransaction();

    IEnumerable<ICharacterItem> Characters { get; }

    IEnumerable<ICharacterItem> FindCharactersByDefinitionId(string definitionId);

    /// <summary>Fails when no character has the ref id.</summary>
    ICharacterItem GetCharacterByRefId(long refId);
}
