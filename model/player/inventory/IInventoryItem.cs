namespace Corvel.Model;

/// <summary>Something that the player owns.</summary>
public interface IInventoryItem
{
    string DefinitionId { get; }

    ItemType ItemType { get; }
}
