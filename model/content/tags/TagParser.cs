namespace Corvel.Model;

using Corvel.Model.Ged;

/// <summary>Reads the tag texts of content and writes those of game events.</summary>
public static class TagParser
{
    public const string TagSeparator = ",";

    /// <summary>Splits the text at commas; blanks and line breaks do not count.</summary>
    public static ISet<string> ParseTags(string? tags) =>
        string.IsNullOrEmpty(tags)
            ? new OrderedSet<string>()
            : new OrderedSet<string>(string.Concat(tags.Where(character => !char.IsWhiteSpace(character))).Split(TagSeparator));

    public static string FormatGameplayModeTag(GameplayMode mode) => mode.ToString();

    public static string FormatMatchColor(FactionColor color) => $"MatchColor_{color}";

    /// <summary>Stands for matches of this size and more.</summary>
    public static string FormatMatchSizeOrMore(int minimumSize) => $"MatchSize_{minimumSize}";

    public static string FormatRarityTag(Rarity rarity) => rarity.ToString();

    /// <summary>Stands for a team with at least this many characters of the colour.</summary>
    public static string FormatFactionCount(FactionColor color, int count) => $"Faction_{color}_x{count}";

    /// <summary>Stands for a team with characters of every colour.</summary>
    public static string FormatRainbowTeam() => "Faction_Rainbow";

    public static string FormatAllTeamAlive() => "All_Alive";
}
