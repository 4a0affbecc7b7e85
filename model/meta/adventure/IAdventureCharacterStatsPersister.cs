namespace Corvel.Model.Adventure;

/// <summary>Keeps the wounds of a campaign's characters from battle to battle.</summary>
public interface IAdventureCharacterStatsPersister
{
    void PersistCharacterHealth(INormalizedCharacterStatsModel character);

    void PersistCharacterMana(INormalizedCharacterStatsModel character);
}
