namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>A content record with a rule of tags.</summary>
public class TagGameData
{
    public TagGameData() : this(null!, null)
    {
    }

    public TagGameData(string id, string? ruleTags) => (Id, RuleTags) = (id, ruleTags);

    public string Id { get; set; } = null!;

    /// <summary>As they are written. The tags follow when somebody writes others, such as a patch.</summary>
    [JsonProperty]
    internal string? RuleTags
    {
        get;
        set
        {
            field = value;
            Tags = TagParser.ParsePreprocessorTags(value);
        }
    }

    [JsonIgnore]
    public PreprocessorTags Tags { get; private set; } = null!;
}
