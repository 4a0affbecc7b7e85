namespace Corvel.Model.BulletinBoard;

/// <summary>A hero who is away on an errand, as it was when it left.</summary>
public sealed class QuestCharacterSelection
{
    public QuestCharacterSelection()
    {
    }

    public QuestCharacterSelection(string characterId, long characterRefId, Rarity rarity, FactionColor faction)
    {
        CharacterId = characterId;
        CharacterRefId = characterRefId;
        Rarity = rarity;
        Faction = faction;
    }

    public QuestCharacterSelection(ICharacterItem character)
        : this(character.DefinitionId, character.RefId, character.Rarity, character.Faction)
    {
    }

    public string CharacterId { get; set; } = "";

    public long CharacterRefId { get; set; }

    public Rarity Rarity { get; set; }

    public FactionColor Faction { get; set; }
}
