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
}
