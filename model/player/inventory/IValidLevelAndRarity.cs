namespace Corvel.Model;

/// <summary>An item whose level and rarity can be checked against content.</summary>
public interface IValidLevelAndRarity
{
    string DefinitionId { get; }

    ItemType ItemType { get; }

    Rarity Rarity { get; }
}
