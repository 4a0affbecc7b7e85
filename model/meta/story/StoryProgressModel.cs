namespace Corvel.Model.Story;

using Newtonsoft.Json;
using Orlend.Sdk.ModelFramework;

/// <summary>The player's progress through the story, for each difficulty that was ever chosen.</summary>
public sealed class StoryProgressModel : Model
{
    public const string DefaultDifficultyId = "DefaultStoryDifficulty";
    public const string ChapterProgressCurrencyId = "ChapterProgressToken";

    /// <summary>The order is that in which the difficulties were opened, the default first.</summary>
    [JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Replace)]
    OrderedDictionary<string, StoryProgress> _progressByDifficulty = new() { [DefaultDifficultyId] = new() };

    [JsonProperty]
    public string CurrentDifficultyId { get; private set; } = DefaultDifficultyId;

    public IReadOnlyDictionary<string, StoryProgress> ProgressByDifficulty => _progressByDifficulty;

    public bool IsCurrentlyDefaultDifficulty => CurrentDifficultyId == DefaultDifficultyId;

    public StoryProgress SelectedDifficultyProgress => _progressByDifficulty[CurrentDifficultyId];

    public StoryProgress DefaultDifficultyProgress => _progressByDifficulty[DefaultDifficultyId];

    public int DefaultDifficultyChapter => DefaultDifficultyProgress.CurrentChapterNumber;

    public int DefaultDifficultyMission => DefaultDifficultyProgress.CurrentMissionNumber;
}
