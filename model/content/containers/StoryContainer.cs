namespace Corvel.Model;

using Newtonsoft.Json;

/// <summary>The story, as the document lists it.</summary>
[ContentTypeContainer("JsonStoryData", "Packages", false, "{ContentType}")]
public sealed class StoryContainer
{
    [JsonProperty(nameof(StoryChapterDefinition))]
    [GameDataEntryCollection(typeof(StoryChapterDefinition))]
    List<StoryChapterDefinition> _chapterDefinitions = [];

    [JsonProperty(nameof(StoryMissionDefinition))]
    [GameDataEntryCollection(typeof(StoryMissionDefinition))]
    List<StoryMissionDefinition> _missionDefinitions = [];

    [JsonProperty(nameof(StoryVideoDefinition))]
    [GameDataEntryCollection(typeof(StoryVideoDefinition))]
    List<StoryVideoDefinition> _videoDefinitions = [];

    [JsonProperty(nameof(DiarySetDefinition))]
    [GameDataEntryCollection(typeof(DiarySetDefinition))]
    List<DiarySetDefinition> _diarySetDefinitions = [];

    [JsonProperty(nameof(DiaryDefinition))]
    [GameDataEntryCollection(typeof(DiaryDefinition))]
    List<DiaryDefinition> _diaryDefinitions = [];

    [JsonProperty(nameof(DiaryVisualizedDifficultyDefinition))]
    [GameDataEntryCollection(typeof(DiaryVisualizedDifficultyDefinition))]
    List<DiaryVisualizedDifficultyDefinition> _diaryVisualizedDifficultyDefinitions = [];

    [JsonIgnore]
    public IReadOnlyList<StoryChapterDefinition> ChapterDefinitions => _chapterDefinitions;

    [JsonIgnore]
    public IReadOnlyList<StoryMissionDefinition> MissionDefinitions => _missionDefinitions;

    [JsonIgnore]
    public IReadOnlyList<StoryVideoDefinition> VideoDefinitions => _videoDefinitions;

    [JsonIgnore]
    public IReadOnlyList<DiarySetDefinition> DiarySetDefinitions => _diarySetDefinitions;

    [JsonIgnore]
    public IReadOnlyList<DiaryDefinition> DiaryDefinitions => _diaryDefinitions;

    [JsonIgnore]
    public IReadOnlyList<DiaryVisualizedDifficultyDefinition> DiaryVisualizedDifficultyDefinitions => _diaryVisualizedDifficultyDefinitions;
}
