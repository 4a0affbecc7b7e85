namespace Corvel.Model;

/// <summary>The orders in which screens and rules list characters.</summary>
public static partial class ModelExtensions
{
    public static List<ICharacterItem> SortRoster(this IEnumerable<ICharacterItem> characters) =>
    [
        .. characters
            .OrderByDescending(character => character.Rarity)
            .ThenByDescending(character => character.Level)
            .ThenByDescending(character => character.IsGamingTableLevelActive)
            .ThenBy(character => character.DisplayNameKey, StringComparer.Ordinal)
            .ThenBy(character => character.RefId),
    ];

    public static List<ICharacterItem> SortRosterOnlyByLevel(this IEnumerable<ICharacterItem> characters) =>
        [.. characters.OrderByDescending(character => character.Level)];

    public static List<ICharacterItem> SortByPower(this IEnumerable<ICharacterItem> characters) =>
    [
        .. characters
            .OrderByDescending(character => character.Power)
            .ThenByDescending(character => character.Rarity)
            .ThenByDescending(character => character.Level)
            .ThenBy(character => character.DisplayNameKey, StringComparer.Ordinal),
    ];

    /// <summary>Keeps the first character of each kind.</summary>
    public static List<ICharacterItem> FilterDuplicates(this IEnumerable<ICharacterItem> characters) =>
        [.. characters.DistinctBy(character => character.DefinitionId)];

    public static bool ContainsDuplicates(this IEnumerable<ICharacterItem> characters)
    {
        var known = new HashSet<string>();
        return characters.Any(character => !known.Add(character.DefinitionId));
    }

    /// <summary>The team's power as a whole number; a sum beyond all numbers counts as the largest.</summary>
    public static long TeamPower(this IEnumerable<ICharacterItem> characters)
    {
        var total = Int128.Zero;
        foreach (var character in characters)
            total += character.Power.Value;
        return (long)(total > long.MaxValue
            ? FixedPoint.MaxValue
            : FixedPoint.CreateWithInternalValue((long)total));
    }

    /// <summary>The average level, halves to the even neighbour; 0 for no team.</summary>
    public static uint TeamAvgLevel(this IReadOnlyCollection<ICharacterItem>? characters) =>
        characters.IsNullOrEmpty() ? 0 : (uint)System.Math.Round(characters.Average(character => (double)character.Level));
}
