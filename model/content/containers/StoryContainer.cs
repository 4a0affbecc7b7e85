/*
 * Holds the tables of chapters, missions, videos and diaries that Newtonsoft.Json fills from the
 * document, with no further step after reading.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The story, as the document lists it.</summary>
[ContentTypeContainer("JsonStoryData", "Packages", false, "{ContentType}")]
public sealed class StoryContainer
{
    /// <summary>
    /// Listed as StoryChapterDefinition: the name follows the record type, so renaming that type
    /// changes what is looked for. A document without it leaves the table empty, not null.
    /// </summary>
    [JsonProperty(nameof(StoryChapterDefinition))]
    public ContentTable<StoryChapterDefinition> ChapterDefinitions { get; private set; } = new();

    [JsonProperty(nameof(StoryMissionDefinition))]
    public ContentTable<StoryMissionDefinition> MissionDefinitions { get; private set; } = new();

    [JsonProperty(nameof(StoryVideoDefinition))]
    public ContentTable<StoryVideoDefinition> VideoDefinitions { get; private set; } = new();

    [JsonProperty(nameof(DiarySetDefinition))]
    public ContentTable<DiarySetDefinition> DiarySetDefinitions { get; private set; } = new();

    [JsonProperty(nameof(DiaryDefinition))]
    public ContentTable<DiaryDefinition> DiaryDefinitions { get; private set; } = new();

    [JsonProperty(nameof(DiaryVisualizedDifficultyDefinition))]
    public ContentTable<DiaryVisualizedDifficultyDefinition> DiaryVisualizedDifficultyDefinitions { get; private set; } = new();
}
