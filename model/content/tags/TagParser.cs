namespace Corvel.Model;

/// <summary>Reads the tag texts of content.</summary>
public static class TagParser
{
    public const string TagSeparator = ",";

    /// <summary>Splits the text at commas; blanks and line breaks do not count.</summary>
    public static ISet<string> ParseTags(string? tags) =>
        string.IsNullOrEmpty(tags)
            ? new OrderedSet<string>()
            : new OrderedSet<string>(string.Concat(tags.Where(character => !char.IsWhiteSpace(character))).Split(TagSeparator));
}
