namespace Corvel.UI.TeamSelection;

/// <summary>How a character is after the battles before this one; 1 is full.</summary>
public readonly record struct CharacterGameplayStats(float CurrentHealth, float CurrentMana);

public interface ICharacterGameplayStatsFactory
{
    CharacterGameplayStats Create(ICharacterItem character);
}

/// <summary>Where wounds do not last, everybody is well.</summary>
public sealed class DefaultCharacterGameplayStatsFactory : ICharacterGameplayStatsFactory
{
    public CharacterGameplayStats Create(ICharacterItem character)
    {
        character.ThrowIfNull(nameof(character));
        return new(1, 0);
    }
}
