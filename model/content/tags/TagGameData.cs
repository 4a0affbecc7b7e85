namespace Corvel.Model;

using System.Runtime.Serialization;
using Newtonsoft.Json;

/// <summary>A content record with a rule of tags.</summary>
public class TagGameData
{
    [JsonProperty("RuleTags")]
    internal string? _ruleTags;

    public TagGameData() => HandleTags();

    public TagGameData(string id, string? ruleTags)
    {
        Id = id;
        _ruleTags = ruleTags;
        HandleTags();
    }

    public string Id { get; set; } = null!;

    [JsonIgnore]
    public PreprocessorTags Tags { get; private set; } = null!;

    /// <summary>Reads the tags anew after their text has changed.</summary>
    public void HandleTags() => Tags = TagParser.ParsePreprocessorTags(_ruleTags);

    [OnDeserialized]
    void OnDeserialized(StreamingContext context) => HandleTags();
}
