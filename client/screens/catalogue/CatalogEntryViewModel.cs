namespace Corvel.UI.Character;

/// <summary>A kind of hero among all there are, and whether the player has ever met one.</summary>
public sealed class CatalogEntryViewModel(CharacterDefinition character, bool hasBeenCollected) : ICharacterCardMinimalViewModel
{
    public CharacterDefinition Definition => character;

    public string DefinitionId => character.Id;

    public string NameKey => character.RosterNameKey;

    public string ImagePath => character.PortraitImagePath;

    public string FullBodyPrefabPath => character.FullBodyPrefabPath;

    public FactionColor Faction => character.Faction;

    public Tier Tier => character.Tier;

    public bool HasBeenCollected { get; } = hasBeenCollected;
}
