namespace Corvel.UI.Character;

/// <summary>A character as a card, for cards of every size.</summary>
public sealed record CharacterCardDetailedViewModel(
    string? ImagePath,
    string? FullBodyPrefabPath,
    FactionColor Faction,
    Tier Tier,
    Rarity Rarity,
    int Level,
    string DisplayNameKey,
    bool IsGamingTableLevelActivated,
    bool IsBrenmoorHeroCharacter,
    bool ShowGameplayStats,
    float NormalizedHealth,
    float NormalizedMana) : ICharacterCardDetailedViewModel
{
    public string VFXFullPath => $"VFX/VFX_TeamSelection_{Faction}";
}
