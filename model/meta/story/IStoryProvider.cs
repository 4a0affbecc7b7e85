namespace Corvel.Model.Story;

using System.Diagnostics.CodeAnalysis;

/// <summary>Finds chapters, missions, videos and diaries of the story. Chapters and missions count from 1.</summary>
public interface IStoryProvider : IContentProvider
{
    IReadOnlyCollection<StoryMissionDefinition> GetMissionDefinitions();

    int ChapterDefinitionCount { get; }

    int GetChapterMissionCount(int chapterNumber);

    /// <summary>Whether the mission is the last one of its chapter.</summary>
    bool IsChapterComplete(int currentChapterNumber, int currentMissionNumber);

    StoryChapterDefinition? FindChapterDefinition(int number);

    StoryChapterDefinition GetChapterDefinition(int number);

    StoryMissionDefinition GetMissionDefinition(string id);

    StoryMissionDefinition GetChapterMissionDefinition(int chapterNumber, int missionNumber);

    /// <summary>What a victory brings; a diary may pay something of its own.</summary>
    string GetMissionReward(StoryMissionDefinition mission, string difficultyId);

    IEnumerable<StoryVideoDefinition> GetChapterVideoDefinitions(int number);

    /// <summary>The videos of the missions before the current one.</summary>
    IEnumerable<StoryVideoDefinition> GetAvailableChapterVideoDefinitions(int chapterNumber, int currentMissionNumber);

    IEnumerable<StoryMissionDefinition> GetChapterMissionDefinitions(int chapterNumber);

    IEnumerable<StoryChapterDefinition> GetChapterDefinitions();

    bool TryGetMissionDefinition(string id, [NotNullWhen(true)] out StoryMissionDefinition? definition);

    IReadOnlyCollection<DiarySetDefinition> GetDiarySetDefinitions();

    DiarySetDefinition GetDiarySetDefinition(string id);

    bool TryGetDiarySetDefinition(string id, [NotNullWhen(true)] out DiarySetDefinition? definition);

    IEnumerable<DiaryDefinition> GetDiaryDefinitions();

    DiaryDefinition GetDiaryDefinition(string diarySetId, int chapterNumber);

    bool TryGetDiaryDefinition(string diarySetId, int chapterNumber, [NotNullWhen(true)] out DiaryDefinition? definition);

    DiaryVisualizedDifficultyDefinition GetDiaryVisualizedDifficultyDefinition(string id);

    /// <summary>Forgets the diaries and sets that are not out yet, until the game starts anew.</summary>
    void ProcessDiaryReleaseDates(long currentTime);
}
