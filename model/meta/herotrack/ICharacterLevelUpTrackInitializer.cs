namespace Corvel.Model.BrenmoorHero;

/// <summary>Puts a character on the track.</summary>
public interface ICharacterLevelUpTrackInitializer
{
    void UpgradeCharacterToBrenmoorHero(ICharacterItem character);
}
