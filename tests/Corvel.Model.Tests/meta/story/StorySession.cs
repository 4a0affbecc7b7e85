/*
 * Drives one player session through a small story so that tests can play missions and move between
 * chapters. The constructor loads story, feature, enemy and battle data and sends the commands
 * that prepare difficulty and diaries. After that Play takes missions from start to report and
 * SelectNextChapter moves on. Progress and inventory live in the one PlayerSession, so a call
 * builds on what earlier calls left there.
 */
namespace Corvel.Model.Tests.Meta;

/// <summary>
/// A session in a story of three chapters with three, two and one missions. From 200 gold on chapters can be selected; at
/// 300 gold the diaries open. Those of "Night" have two chapters, those of "Dawn" come out a day later.
/// </summary>
sealed class StorySession
{
    /// <summary>
    /// An alias of the model's own default, so tests follow a change there; the set ids in the
    /// story data are plain text and do not.
    /// </summary>
    public const string Normal = StoryProgressModel.DefaultDifficultyId;

    /// <summary>
    /// Records refer to one another by id: a diary names its set, and a mission names a level of
    /// the battle data, so 'Cellar' has to be renamed in both. The first mission has a level
    /// offset, and 'N1' a shift and a reward of its own, which sets these two apart from the rest.
    /// </summary>
    const string StoryData = """
        {
          'StoryChapterDefinition': [{'Id': 'Mill', 'ChapterNumber': 1}, {'Id': 'Oven', 'ChapterNumber': 2}, {'Id': 'Shop', 'ChapterNumber': 3}],
          'StoryMissionDefinition': [
            {'Id': 'Chapter1Mission1', 'ChapterNumber': 1, 'MissionNumber': 1, 'LevelId': 'Cellar', 'BattleBackgroundPrefab': 'Mill', 'MissionReward': 'Currency{Gold(1)}', 'EnemyLevelOffset': 2},
            {'Id': 'Chapter1Mission2', 'ChapterNumber': 1, 'MissionNumber': 2, 'LevelId': 'Cellar', 'BattleBackgroundPrefab': 'Mill', 'MissionReward': 'Currency{Gold(1)}'},
            {'Id': 'Chapter1Mission3', 'ChapterNumber': 1, 'MissionNumber': 3, 'LevelId': 'Cellar', 'BattleBackgroundPrefab': 'Mill', 'MissionReward': 'Currency{Gold(1)}'},
            {'Id': 'Chapter2Mission1', 'ChapterNumber': 2, 'MissionNumber': 1, 'LevelId': 'Cellar', 'BattleBackgroundPrefab': 'Oven', 'MissionReward': 'Currency{Gold(1)}'},
            {'Id': 'Chapter2Mission2', 'ChapterNumber': 2, 'MissionNumber': 2, 'LevelId': 'Cellar', 'BattleBackgroundPrefab': 'Oven', 'MissionReward': 'Currency{Gold(1)}'},
            {'Id': 'Chapter3Mission1', 'ChapterNumber': 3, 'MissionNumber': 1, 'LevelId': 'Cellar', 'BattleBackgroundPrefab': 'Shop', 'MissionReward': 'Currency{Gold(1)}'}],
          'DiarySetDefinition': [
            {'Id': 'DefaultStoryDifficulty'}, {'Id': 'Night', 'Order': 3, 'UnlockRequirement': 'Inventory.Gold >= 300'},
            {'Id': 'Dawn', 'Order': 4, 'ReleaseDate': 1700086400000}],
          'DiaryDefinition': [
            {'Id': 'D1', 'DiarySetId': 'DefaultStoryDifficulty', 'ChapterNumber': 1}, {'Id': 'D2', 'DiarySetId': 'DefaultStoryDifficulty', 'ChapterNumber': 2},
            {'Id': 'D3', 'DiarySetId': 'DefaultStoryDifficulty', 'ChapterNumber': 3}, {'Id': 'W1', 'DiarySetId': 'Dawn', 'ChapterNumber': 1},
            {'Id': 'N1', 'DiarySetId': 'Night', 'ChapterNumber': 1, 'LevelOffsetShift': 5, 'MissionReward': 'Currency{Gem(7)}'},
            {'Id': 'N2', 'DiarySetId': 'Night', 'ChapterNumber': 2}]
        }
        """;

    /// <summary>
    /// 'Selection' and 'Diaries' depend on gold, the other three entries name no requirement. The
    /// 300 of 'Diaries' stands in the story data too, as the condition of 'Night'; the two have to
    /// change together.
    /// </summary>
    const string FeatureData = """
        {'FeatureUnlockDefinition': [
          {'Id': 'Selection', 'Feature': 'StoryChapterSelection', 'MasterEnabled': true, 'Requirement': 'Inventory.Gold >= 200'},
          {'Id': 'Diaries', 'Feature': 'PlayableDiaries', 'MasterEnabled': true, 'Requirement': 'Inventory.Gold >= 300'},
          {'Id': 'Pity', 'Feature': 'GachaPity'}, {'Id': 'Lab', 'Feature': 'Lab'}, {'Id': 'AutoPromotion', 'Feature': 'AutoPromotion'}]}
        """;

    const string BattleData = """
        {'BattleLevelDefinition': [{'Id': 'Cellar', 'Rows': 4, 'Columns': 14, 'EnemyWaveDefinitions': [
          {'WaveEnemyLayoutDefinitions': [{'Id': 'Rat', 'Level': 10, 'Rarity': 'Good', 'Objective': true, 'InitialAttackTimer': 1}]}]}]}
        """;

    /// <summary>
    /// In the outer text single braces are plain and doubled ones hold the expression; in the inner
    /// text it is the other way round. Level 1 becomes {'Id': '1', 'AttackMultiplier': 1,
    /// 'HealthMultiplier': 1}. Levels up to 20 cover the rat's level 10 even with the offset 2 and
    /// the shift 5 added, which makes 17.
    /// </summary>
    static readonly string s_enemyData = $$"""
        {'EnemyDefinition': [{'Id': 'Rat', 'Faction': 1, 'Health': 30, 'Attack': 10, 'Width': 1, 'Height': 1, 'VariantName': ''}],
         'EnemyRarityDefinition': [{'Id': 'Good', 'Rarity': 1, 'AttackMultiplier': 1, 'HealthMultiplier': 1}],
         'EnemyLevelDefinition': [{{string.Join(',', Enumerable.Range(1, 20).Select(level => $"{{'Id': '{level}', 'AttackMultiplier': 1, 'HealthMultiplier': 1}}"))}}]}
        """;

    public StorySession(byte[]? saved = null)
    {
        Session = new PlayerSession(saved, new FakeContent()
            .With("JsonStoryData", new StoryProvider(ContentReader.Read<StoryContainer>(StoryData)))
            .With("JsonFeatureUnlockData", new FeatureUnlockProvider(ContentReader.Read<FeatureUnlockContainer>(FeatureData)))
            .With("JsonEnemyData", new EnemyProvider(ContentReader.Read<EnemyContainer>(s_enemyData)))
            .With("JsonBattleData", new BattleDataProvider(ContentReader.Read<BattleDataContainer>(BattleData))));
        // Sent for a loaded player as well as for a new one. Release dates and the dependencies of
        // the diaries come before the difficulty, and the diary progress comes last.
        Session.Send(new ProcessDiaryReleaseDatesCommand());
        Session.Send(new RegisterDiaryModelSideDependenciesCommand(Player, Player.AvailabilityResolver));
        Session.Send(new InitializeStoryDifficultyForSessionCommand(Player, Player.AvailabilityResolver));
        Session.Send(new InitializeDiaryProgressCommand(Story, Player));
    }

    public PlayerSession Session { get; }

    public PlayerModel Player => Session.Player;

    public StoryProgressModel Story => Player.StoryProgressModel;

    /// <summary>Chapter and mission of the selected difficulty, with a star when the chapter is done.</summary>
    public string Place => Story.SelectedDifficultyProgress is var progress
        ? $"{progress.CurrentChapterNumber}-{progress.CurrentMissionNumber}{(progress.ChapterIsCompleted ? "*" : "")}"
        : "";

    public long Amount(string id) => Session.Inventory.GetAmountWithDefinitionId(id);

    public void BeginMission() =>
        Session.Send(new InitializeCurrentStoryMissionCommand(Player.CurrentMission, Story, Player));

    /// <summary>Plays the missions that come next, as the screens do it.</summary>
    public void Play(int missions = 1, EndCondition result = EndCondition.Victory)
    {
        for (var i = 0; i < missions; i++)
        {
            BeginMission();
            // No battle is fought: the result is written into the mission, where the commands that
            // follow find it.
            Session.Run(_ => Player.CurrentMission.SetBattleResult(new EndResult(result)));
            // Rewards are claimed before the report, and for a victory alone; any other result
            // goes straight to the report.
            if (result == EndCondition.Victory)
                Session.Send(new ClaimCurrentMissionRewardsCommand(Player.CurrentMission, Session.Inventory));
            ReportMission();
        }
    }

    public void ReportMission() => Session.Send(new UpdateStoryMissionProgressCommand(
        Story, Player.CurrentMission, Player, Player.AvailabilityResolver));

    /// <summary>
    /// The default difficulty and the diary sets advance by different commands; the second also
    /// needs the id of the set.
    /// </summary>
    public void SelectNextChapter() => Session.Send(
        Story.IsCurrentlyDefaultDifficulty
            ? new UpdateStoryChapterProgressCommand(Story, Session.Inventory, Player)
            : new UpdateDiarySetChapterProgressCommand(Story, Player, Story.CurrentDifficultyId));
}
