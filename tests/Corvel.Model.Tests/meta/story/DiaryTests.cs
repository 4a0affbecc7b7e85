/*
 * Checks which diary chapters are locked, waiting, playable or completed, how far a set may
 * advance and how progress is counted. The resolver's cases are strings that Read turns into one
 * progress per set, numbered from Set0, the easiest. The last test evaluates rules against a
 * played story instead.
 */
namespace Corvel.Model.Tests.Meta;

public sealed class DiaryTests
{
    /// <summary>Progress reads "chapter-mission", with a star when the chapter is done.</summary>
    [Theory]
    [InlineData("3-1 1-1", 1, "waiting")]
    [InlineData("3-1 1-1", 2, "locked")]
    [InlineData("3-1 1-1", 3, "locked")]
    [InlineData("3-1 1-2", 1, "playable")]
    [InlineData("3-1 1-5*", 1, "completed")]
    [InlineData("3-1 1-5*", 2, "waiting")]
    [InlineData("2-5 1-5*", 2, "locked")]
    [InlineData("2-5* 1-5*", 2, "waiting")]
    public void AChapterOpensWhenItIsDoneMoreEasilyAndTheOneBeforeIsDone(string progresses, int chapter, string state)
    {
        var states = new DiaryStateResolver(() => Read(progresses));
        var diary = new AvailableDiary(chapter, "Set1");
        // The order of the questions matters: the first state that applies wins, and playable is
        // what is left. With 2-5 1-5*, chapter 2 of Set1 is locked because Set0 hasn't finished
        // chapter 2; 2-5* lifts that.
        Assert.Equal(state, states.IsDiaryCompleted(diary) ? "completed"
            : states.IsDiaryLocked(diary) ? "locked"
            : states.IsDiaryWaitingToBeStarted(diary) ? "waiting"
            : "playable");
        Assert.Equal(state is "waiting" or "playable", states.CanDiaryBePlayed(diary));
    }

    /// <summary>
    /// Set1 may move to chapter 4 while Set0 has gone past it and Set2 is still below it: 3-2 in
    /// Set2 passes, 4-1 doesn't, and neither does Set0 at 4-1.
    /// </summary>
    [Theory]
    [InlineData("9-1 3-1 1-1", 4, true)]
    [InlineData("9-1 3-1 3-2", 4, true)]
    [InlineData("9-1 3-1 4-1", 4, false)]
    [InlineData("4-1 3-1 1-1", 4, false)]
    public void NoSetIsLeftBehindAHarderOne(string progresses, int chapter, bool isAllowed) =>
        Assert.Equal(isAllowed, new DiaryStateResolver(() => Read(progresses)).IsProgressingDiarySetToChapterAllowed("Set1", chapter));

    /// <summary>
    /// A set counts as begun once it is past 1-1; if none is, the answer falls back to Set0.
    /// </summary>
    [Theory]
    [InlineData("1-1 1-1 1-1", "Set0")]
    [InlineData("5-1 1-2 1-1", "Set1")]
    public void TheHighestSetIsTheHardestBegun(string progresses, string set) =>
        Assert.Equal(set, new DiaryStateResolver(() => Read(progresses)).GetHighestDiarySetId());

    [Theory]
    [InlineData(1, 5, 1.0)]
    [InlineData(2, 2, 0.4)]
    [InlineData(3, 0, 0.0)]
    public void AChapterFillsMissionByMission(int chapter, int reached, double progress)
    {
        var milestones = from c in Enumerable.Range(1, 3) from m in Enumerable.Range(1, 5) select new Milestone("Night", c, m);
        // The player stands at mission 3 of chapter 2, so missions 1 and 2 are reached: 2 of 5 is
        // 0.4.
        var service = new DiaryProgressService(_ => new Progress(2, 3, false), milestones);
        Assert.Equal((reached, progress), (service.GetReachedMilestoneCount("Night", chapter), System.Math.Round((double)service.GetProgress("Night", chapter), 3)));
    }

    [Fact]
    public void RulesSeeTheProgressOfEveryDifficulty()
    {
        var game = new StorySession();
        // Chapter 1 has three missions, so four wins lead to 2-2, while Night stays at chapter 1.
        game.Play(missions: 4);
        Assert.All(
            [
                "Player.ChapterProgress == 2 && Player.MissionProgress == 2", "Player.CurrentStoryDifficulty.MissionProgress == 2",
                "Player.DefaultStoryDifficulty.ChapterProgress == 2", "Player.Night.ChapterProgress == 1",
                "Player.ChapterProgress(\"Night\") == 1", "Player.MissionProgress(\"DefaultStoryDifficulty\") == 2",
                "Player.IsStoryNormalModeActive",
            ],
            rule => Assert.True(game.Player.AvailabilityResolver.EvaluateRule(rule), rule));
    }

    /// <summary>
    /// The position in the string gives the set: 3-1 1-5* puts Set0 at mission 1 of chapter 3 and
    /// Set1 at a completed 1-5.
    /// </summary>
    static DiariesState Read(string progresses) => new([.. progresses.Split(' ').Select((progress, set) =>
    {
        var numbers = progress.TrimEnd('*').Split('-').Select(int.Parse).ToArray();
        return new DiarySetProgress($"Set{set}", numbers[0], numbers[1], progress.EndsWith('*'), false);
    })]);
}
