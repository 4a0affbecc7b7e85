namespace Corvel.Model;

using System.Diagnostics.CodeAnalysis;

/// <summary>The story in order. Numbers are places in that order, so content numbers chapters and missions without gaps.</summary>
[ContentTypeProvider("StoryData", "JsonStoryData", "JsonStoryData", typeof(StoryContainer), false)]
public sealed class StoryProvider : IStoryProvider
{
    readonly ChapterInfo[] _chapterInfos;
    readonly OrderedDictionary<string, StoryVideoDefinition> _videoDefinitions;
    readonly OrderedDictionary<string, StoryMissionDefinition> _missionDefinitions;
    readonly OrderedDictionary<string, DiaryVisualizedDifficultyDefinition> _visualizedDifficulties;
    OrderedDictionary<string, DiarySetDefinition> _diarySets;
    OrderedDictionary<string, List<DiaryDefinition>> _diariesBySet;

    public StoryProvider(StoryContainer container)
    {
        _chapterInfos =
        [
            .. from chapter in container.ChapterDefinitions
               orderby chapter.ChapterNumber
               select new ChapterInfo(chapter,
               [
                   .. from mission in container.MissionDefinitions
                      where mission.ChapterNumber == chapter.ChapterNumber
                      orderby mission.MissionNumber
                      select new MissionInfo(mission.Id, VideosAfter(mission, container.VideoDefinitions)),
               ]),
        ];
        _missionDefinitions = container.MissionDefinitions.ToOrderedDictionary(mission => mission.Id);
        _videoDefinitions = container.VideoDefinitions.ToOrderedDictionary(video => video.Id);
        _visualizedDifficulties = container.DiaryVisualizedDifficultyDefinitions.ToOrderedDictionary(difficulty => difficulty.Id);
        _diarySets = container.DiarySetDefinitions.ToOrderedDictionary(set => set.Id);
        // A diary goes with the chapter that it tells again.
        _diariesBySet = container.DiaryDefinitions
            .Where(diary => diary.ChapterNumber <= _chapterInfos.Length)
            .GroupBy(diary => diary.DiarySetId)
            .Where(set => _diarySets.ContainsKey(set.Key))
            .ToOrderedDictionary(set => set.Key, set => set.OrderBy(diary => diary.ChapterNumber).ToList());
    }

    public int ChapterDefinitionCount => _chapterInfos.Length;

    public IReadOnlyCollection<StoryMissionDefinition> GetMissionDefinitions() => _missionDefinitions.Values;

    public int GetChapterMissionCount(int chapterNumber) => Chapter(chapterNumber).MissionInfos.Length;

    public bool IsChapterComplete(int currentChapterNumber, int currentMissionNumber)
    {
        var missionCount = GetChapterMissionCount(currentChapterNumber);
        if (currentMissionNumber > missionCount)
            throw new InvalidDataException("Current mission number exceeds number of missions in the chapter");
        return currentMissionNumber == missionCount;
    }

    public StoryChapterDefinition? FindChapterDefinition(int number) =>
        HasChapter(number) ? Chapter(number).Definition : null;

    public StoryChapterDefinition GetChapterDefinition(int number) => Chapter(number).Definition;

    public StoryMissionDefinition GetMissionDefinition(string id) => _missionDefinitions[id];

    public StoryMissionDefinition GetChapterMissionDefinition(int chapterNumber, int missionNumber) =>
        _missionDefinitions[Chapter(chapterNumber).MissionInfos[missionNumber - 1].DefinitionId];

    public string GetMissionReward(StoryMissionDefinition mission, string difficultyId) =>
        TryGetDiaryDefinition(difficultyId, mission.ChapterNumber, out var diary) && !string.IsNullOrEmpty(diary.MissionReward) ? diary.MissionReward : mission.MissionReward;

    public IEnumerable<StoryVideoDefinition> GetChapterVideoDefinitions(int number) =>
        HasChapter(number) ? VideosOf(Chapter(number).MissionInfos) : [];

    public IEnumerable<StoryVideoDefinition> GetAvailableChapterVideoDefinitions(int chapterNumber, int currentMissionNumber) =>
        HasChapter(chapterNumber) ? VideosOf(Chapter(chapterNumber).MissionInfos.Take(currentMissionNumber - 1)) : [];

    public IEnumerable<StoryMissionDefinition> GetChapterMissionDefinitions(int chapterNumber) =>
        Chapter(chapterNumber).MissionInfos.Select(mission => _missionDefinitions[mission.DefinitionId]);

    public IEnumerable<StoryChapterDefinition> GetChapterDefinitions() => _chapterInfos.Select(chapter => chapter.Definition);

    public bool TryGetMissionDefinition(string id, [NotNullWhen(true)] out StoryMissionDefinition? definition) =>
        _missionDefinitions.TryGetValue(id, out definition);

    public IReadOnlyCollection<DiarySetDefinition> GetDiarySetDefinitions() => _diarySets.Values;

    public DiarySetDefinition GetDiarySetDefinition(string id) =>
        _diarySets.GetValueOrDefault(id) ?? throw new InvalidDataException($"No DiarySetDefinition found with id {id}.");

    public bool TryGetDiarySetDefinition(string id, [NotNullWhen(true)] out DiarySetDefinition? definition) =>
        _diarySets.TryGetValue(id, out definition);

    public IEnumerable<DiaryDefinition> GetDiaryDefinitions() => _diariesBySet.Values.SelectMany(diaries => diaries);

    public DiaryDefinition GetDiaryDefinition(string diarySetId, int chapterNumber) =>
        _diariesBySet[diarySetId][chapterNumber - 1];

    public bool TryGetDiaryDefinition(
        string diarySetId, int chapterNumber, [NotNullWhen(true)] out DiaryDefinition? definition)
    {
        definition = _diariesBySet.GetValueOrDefault(diarySetId)?.ElementAtOrDefault(chapterNumber - 1);
        return definition is not null;
    }

    public DiaryVisualizedDifficultyDefinition GetDiaryVisualizedDifficultyDefinition(string id) => _visualizedDifficulties[id];

    public void ProcessDiaryReleaseDates(long currentTime)
    {
        _diarySets = _diarySets.Values.Where(set => IsReleased(set.ReleaseDate)).ToOrderedDictionary(set => set.Id);
        _diariesBySet = _diariesBySet
            .Where(set => _diarySets.ContainsKey(set.Key))
            .ToOrderedDictionary(set => set.Key, set => set.Value.FindAll(diary => IsReleased(diary.ReleaseDate)));

        bool IsReleased(long releaseDate) => releaseDate == 0 || currentTime >= releaseDate;
    }

    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new OrderedDictionary<string, object?>
    {
        [nameof(_chapterInfos)] = _chapterInfos,
        [nameof(_videoDefinitions)] = _videoDefinitions,
        [nameof(_missionDefinitions)] = _missionDefinitions,
    };

    bool HasChapter(int number) => number >= 1 && number <= _chapterInfos.Length;

    ChapterInfo Chapter(int number) => _chapterInfos[number - 1];

    IEnumerable<StoryVideoDefinition> VideosOf(IEnumerable<MissionInfo> missions) =>
        missions.SelectMany(mission => mission.CompletionVideoDefinitionIds).Select(id => _videoDefinitions[id]);

    static string[] VideosAfter(StoryMissionDefinition mission, IEnumerable<StoryVideoDefinition> videos) =>
    [
        .. from video in videos
           where video.IncludedInStoryChapter == mission.ChapterNumber && video.AvailableAfterMission == mission.MissionNumber
           select video.Id,
    ];

    readonly record struct ChapterInfo(StoryChapterDefinition Definition, MissionInfo[] MissionInfos);

    readonly record struct MissionInfo(string DefinitionId, string[] CompletionVideoDefinitionIds);
}
