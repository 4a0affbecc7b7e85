namespace Corvel.Model;

/// <summary>Reads the tag texts of content: tags separated by commas, some with a sign in front.</summary>
public static partial class TagParser
{
    public const string TagSeparator = ",";

    /// <summary>One of the tags so marked is enough.</summary>
    public const char DiscreteTagPreprocessor = '~';

    /// <summary>A tag so marked counts once.</summary>
    public const char TriggerTagPreprocessor = '@';

    /// <summary>A tag so marked must not be there.</summary>
    public const char ProhibitedTagPreprocessor = '!';

    /// <summary>Splits the text at commas; blanks and line breaks do not count, not even inside a tag.</summary>
    public static ISet<string> ParseTags(string? tags) =>
        string.IsNullOrEmpty(tags)
            ? new OrderedSet<string>()
            : new OrderedSet<string>(string.Concat(tags.Where(character => !char.IsWhiteSpace(character))).Split(TagSeparator));

    /// <summary>Sorts the tags by their signs. Nothing between two commas asks for nothing.</summary>
    public static PreprocessorTags ParsePreprocessorTags(string? tags)
    {
        var required = new OrderedSet<string>();
        var discrete = new OrderedSet<string>();
        var trigger = new OrderedSet<string>();
        var prohibited = new OrderedSet<string>();
        foreach (var tag in ParseTags(tags))
        {
            if (tag.Length == 0) continue;
            switch (tag[0])
            {
                case DiscreteTagPreprocessor: discrete.Add(tag[1..]); break;
                case TriggerTagPreprocessor: trigger.Add(tag[1..]); break;
                case ProhibitedTagPreprocessor: prohibited.Add(tag[1..]); break;
                default: required.Add(tag); break;
            }
        }
        return new PreprocessorTags(required, discrete, trigger, prohibited);
    }
}
