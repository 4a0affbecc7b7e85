namespace Corvel.Model;

/// <summary>An inventory to which characters can be added.</summary>
public interface ICharacterItemInventory
{
    IEnumerable<ICharacterItem> Characters { get; }

    void AddCharacter(InventoryItem characterItem);

    void Clear();
}
