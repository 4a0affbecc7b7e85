namespace Corvel.Model.Story;

using Newtonsoft.Json;

/// <summary>A mission of the story: the battle that is fought and what it pays.</summary>
[ContentType("Story Missions", "Story", "{ContentType}", true)]
public sealed class StoryMissionDefinition : IGameDataEntry
{
    public StoryMissionDefinition()
    {
    }

    public StoryMissionDefinition(
        int chapterNumber,
        int missionNumber,
        string levelId,
        string nodeSpriteName,
        string missionType,
        int enemyLevelOffset,
        int enemyRarityOffset,
        string missionRewards,
        string battleBackground,
        string musicId,
        string battleTransitionPopup)
    {
        Id = FormatMissionId(chapterNumber, missionNumber);
        ChapterNumber = chapterNumber;
        MissionNumber = missionNumber;
        LevelId = levelId;
        NodeSpriteName = nodeSpriteName;
        MissionType = missionType;
        EnemyLevelOffset = enemyLevelOffset;
        EnemyRarityOffset = enemyRarityOffset;
        MissionReward = missionRewards;
        BattleBackgroundPrefab = battleBackground;
        MusicId = musicId;
        BattleTransitionPopup = battleTransitionPopup;
    }

    /// <summary>Always that of <see cref="FormatMissionId"/>.</summary>
    [JsonProperty]
    [StringValidation(@"^[\w\d\-]+$")]
    public string Id { get; private set; } = null!;

    public string MusicId { get; init; } = "";

    [NumberRange(1, 99)]
    public int ChapterNumber { get; init; }

    /// <summary>Counted from 1 in each chapter, without gaps.</summary>
    [NumberRange(1, 99)]
    public int MissionNumber { get; init; }

    public string LevelId { get; init; } = null!;

    /// <summary>The name of a <see cref="StoryMissionType"/>.</summary>
    public string MissionType { get; init; } = "";

    [NumberRange(int.MinValue, int.MaxValue)]
    public int EnemyLevelOffset { get; init; }

    [NumberRange(-100, 100)]
    public int EnemyRarityOffset { get; init; }

    public string MissionReward { get; init; } = "";

    [AddressableAsset]
    public string NodeSpriteName { get; init; } = "";

    [AddressableAsset]
    public string BattleBackgroundPrefab { get; init; } = "";

    public string BattleTransitionPopup { get; init; } = "";

    public string FinalMissionLocalizationId => "StoryMission.FinalMissionText." + Id;

    public static string FormatMissionId(int chapterNumber, int missionNumber) =>
        $"Chapter{chapterNumber}Mission{missionNumber}";

    public void SetMissionId(string id) => Id = id;
}
