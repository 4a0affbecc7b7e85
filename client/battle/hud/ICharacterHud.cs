namespace Corvel.Battle.HUD;

/// <summary>What the battle needs of a hero's portrait.</summary>
public interface ICharacterHud
{
    /// <summary>The mana bar has visibly filled, so that the ability can be used.</summary>
    bool IsFullManaShown { get; }

    CharacterBattleModel CharacterModel { get; }

    ITemporaryEffectsPanel TemporaryEffectsPanel { get; }
}
