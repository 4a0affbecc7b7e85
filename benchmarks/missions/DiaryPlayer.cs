namespace Corvel.Benchmarks;

/// <summary>
/// Goes on with the diaries once the story is won: some fights a day, always with the best-looking match, until three are lost. Where
/// the game calls a fight hopeless one try is enough, and the next one waits until it no longer does.
/// </summary>
sealed class DiaryPlayer(IContentManager content, int luck)
    : FaithfulPlayer(Habits.Tasks | Habits.Errands | Habits.Gate, content, luck, DaysOfStory)
{
    const int DaysOfStory = 5, LeastFights = 3, MostFights = 10, MostDefeats = 3;

    readonly int luck = luck;
    readonly IStoryProvider stories = content.GetStoryProvider();
    readonly TeamAdvice advice = new(content);
    readonly List<DiaryMission> missions = [];
    int fights, defeats, fightsEver;

    /// <summary>In the order in which they were reached.</summary>
    public IReadOnlyList<DiaryMission> Missions => missions;

    /// <summary>Comes back on every one of these days.</summary>
    public DiaryPlayer PlayDiaries(Arena arena, int days)
    {
        for (var day = 1; day <= days; day++)
        {
            Play(day);
            if (day < DaysOfStory) continue;
            (fights, defeats) = (LeastFights + (((luck * 3) + (day * 5)) % (MostFights - LeastFights + 1)), MostDefeats);
            foreach (var diary in stories.GetDiarySetDefinitions().Where(diary => diary.Order > 0).OrderBy(diary => diary.Order))
            {
                while (fights > 0 && defeats > 0 && TryNextMission(diary.Id, arena, day)) { }
            }
            Do(new SetStoryDifficultyCommand(Player, StoryProgressModel.DefaultDifficultyId));
        }
        return this;
    }

    /// <returns>False when nothing can be done in this diary today.</returns>
    bool TryNextMission(string diary, Arena arena, int day)
    {
        if (!Open(diary)) return false;
        var mission = Reach(diary, day);
        var team = advice.Choose(Player);
        var isHopeless = Player.CurrentMission.IsHopelessFor(team);
        if (isHopeless && mission.Defeats > 0) return false;
        // What counts is the team that may win: an early try in vain tells nothing.
        if (mission.IsHopeless) (mission.IsHopeless, mission.DayOfHope, mission.Team) = (isHopeless, day, team);

        fights--;
        if (new MissionBattle(arena, mission.Level, team, (++fightsEver * 1000) + luck).Play().IsWon)
        {
            mission.DayWon = day;
            Win();
            return true;
        }
        mission.Defeats++;
        defeats--;
        return !isHopeless;
    }

    /// <returns>False when all of it is won, or the chapter is closed until an easier diary has come as far.</returns>
    bool Open(string diary)
    {
        Do(new SetStoryDifficultyCommand(Player, diary));
        var progress = Story.SelectedDifficultyProgress;
        if (Story.AreAllChaptersCompleted(stories, Player.GetRequiredSingleton<IDiaryAvailabilityResolver>())) return false;
        var chapter = progress.CurrentChapterNumber + (progress.ChapterIsCompleted ? 1 : 0);
        if (!Player.GetRequiredSingleton<IDiaryStateResolver>().HorizontalProgressCriteriaIsMet(new(chapter, diary))) return false;
        if (progress.ChapterIsCompleted) Do(new UpdateDiarySetChapterProgressCommand(Story, Player, diary));
        Do(new InitializeCurrentStoryMissionCommand(Player.CurrentMission, Story, Player));
        return true;
    }

    DiaryMission Reach(string diary, int day)
    {
        var mission = stories.GetMissionDefinition(Player.CurrentMission.Id!);
        if (missions.Find(known => known.Diary == diary && known.Mission == mission) is { } reached) return reached;
        missions.Add(new(diary, mission, Player.CurrentMission.BattleLevelInstance!, day));
        return missions[^1];
    }

    void Win()
    {
        Do(new Script(_ => Player.CurrentMission.SetBattleResult(new(EndCondition.Victory))));
        Do(new UpdateStoryMissionProgressCommand(Story, Player.CurrentMission, Player, Player.AvailabilityResolver));
        Do(new ClaimCurrentMissionRewardsCommand(Player.CurrentMission, Inventory));
    }
}

/// <summary>How somebody fared in one mission of a diary.</summary>
sealed record DiaryMission(string Diary, StoryMissionDefinition Mission, BattleLevelInstance Level, int DayReached)
{
    /// <summary>As the game has called it so far.</summary>
    public bool IsHopeless { get; set; } = true;

    /// <summary>The first day on which the game does not call it hopeless.</summary>
    public int DayOfHope { get; set; }

    /// <summary>As it was on that day.</summary>
    public ICharacterItem[] Team { get; set; } = [];

    public int Defeats { get; set; }

    /// <summary>0 until then.</summary>
    public int DayWon { get; set; }
}
