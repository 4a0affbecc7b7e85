namespace Corvel.UI.Character;

/// <summary>What the smallest cards show of a character.</summary>
public interface ICharacterCardMinimalViewModel : IViewModel
{
    string? ImagePath { get; }
    string? FullBodyPrefabPath { get; }
    FactionColor Faction { get; }
    Tier Tier { get; }
}

public interface ICharacterCardViewModel : ICharacterCardMinimalViewModel
{
    Rarity Rarity { get; }
    int Level { get; }

    /// <summary>The gaming table lifts the character to its own level.</summary>
    bool IsGamingTableLevelActivated { get; }

    bool IsBrenmoorHeroCharacter { get; }
}

/// <summary>A card with a name and the bars of a battle.</summary>
public interface ICharacterCardDetailedViewModel : ICharacterCardViewModel
{
    bool ShowGameplayStats { get; }

    /// <summary>Empty on cards without a name.</summary>
    string DisplayNameKey { get; }

    float NormalizedHealth { get; }
    float NormalizedMana { get; }

    /// <summary>The effect that shows when the character is chosen.</summary>
    string VFXFullPath { get; }
}
