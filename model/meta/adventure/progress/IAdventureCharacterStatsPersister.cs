namespace Corvel.Model.Adventure;

/// <summary>Keeps the wounds of a campaign's characters from battle to battle.</summary>
public interface IAdventureCharacterStatsPersister
{
    void PersistCharacterHealth(INormalizedCharacterStatsModel character);

    void PersistCharacterMana(INormalizedCharacterStatsModel character);

    /// <summary>Gives everybody who still stands half of their health back.</summary>
    void HealCharacters();

    /// <summary>Raises one of the fallen, or mends the most wounded when nobody has fallen.</summary>
    void ReviveRandomCharacter();
}
