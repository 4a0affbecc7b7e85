namespace Corvel.UI.Battle;

/// <summary>What the card of a hero shows in battle.</summary>
public sealed class BattleCharacterViewModel : IViewModel
{
    public BattleCharacterViewModel(string definitionId, FactionColor faction, int level, Rarity rarity, bool isBrenmoorHeroCharacter)
    {
        definitionId.ThrowIfNullOrEmpty(nameof(definitionId));
        level.ThrowIfNotPositive(nameof(level));
        (DefinitionId, Faction, Level, Rarity, IsBrenmoorHeroCharacter) = (definitionId, faction, level, rarity, isBrenmoorHeroCharacter);
    }

    public string DefinitionId { get; set; }

    public FactionColor Faction { get; set; }

    public int Level { get; set; }

    public Rarity Rarity { get; set; }

    /// <summary>The hero takes part in the hero level track.</summary>
    public bool IsBrenmoorHeroCharacter { get; set; }

    public string FactionIconPath => $"UI_Common[Icon_Gem_Small_{Faction}]";

    /// <summary>The light behind the hero.</summary>
    public string BackgroundPath => $"UI_Common[Frame_CharacterCard_Header_{Faction}]";
}
