namespace Corvel.Model.Adventure;

/// <summary>The characters that fight for the player in one campaign only.</summary>
public interface IAllyInventory
{
    IEnumerable<ICharacterItem> Characters { get; }
}
