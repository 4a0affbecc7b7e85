namespace Corvel.Model;

/// <summary>A character as other players see it.</summary>
public sealed class PlayerDiscoverableCharacter : IViewModel
{
    public PlayerDiscoverableCharacter()
    {
    }

    public PlayerDiscoverableCharacter(ICharacterItem character)
    {
        DefinitionId = character.DefinitionId;
        Rarity = character.Rarity;
        Level = character.Level;
        Faction = character.Faction;
    }

    public string DefinitionId { get; set; } = null!;

    public Rarity Rarity { get; set; }

    public int Level { get; set; }

    public FactionColor Faction { get; set; }
}
