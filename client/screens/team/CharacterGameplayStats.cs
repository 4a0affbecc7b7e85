namespace Corvel.UI.TeamSelection;

/// <summary>How a character is after the battles before this one; 1 is full.</summary>
public readonly record struct CharacterGameplayStats(float CurrentHealth, float CurrentMana)
{
    const float Low = .25f;

    /// <summary>In whole percent: whoever still stands has one.</summary>
    public ResourceState Health => new(MathF.Ceiling(CurrentHealth * 100), 100, CurrentHealth <= Low);
}

public interface ICharacterGameplayStatsFactory
{
    CharacterGameplayStats Create(ICharacterItem character);
}

public static class CharacterGameplayStatsExtensions
{
    /// <summary>A card for each of them.</summary>
    public static IReadOnlyList<TeamSelectionHeroModel> CreateRoster(this ICharacterGameplayStatsFactory stats, IEnumerable<ICharacterItem> characters, bool showStats = true) =>
        [.. characters.Select(character => new TeamSelectionHeroModel((InventoryItem)character, stats.Create(character), showStats))];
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
