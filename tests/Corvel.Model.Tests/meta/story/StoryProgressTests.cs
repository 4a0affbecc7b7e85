/*
 * Plays a short story, whose normal chapters have three, two and one missions, and checks where
 * the player stands and what was paid. Place reads chapter-mission, with a star when the chapter
 * is complete and the story hasn't moved on. Gold serves here as the key to features: a gift of it
 * unlocks choosing chapters and the Night set, and taking it away closes Night. Loading a new
 * StorySession from a save stands for a restart.
 */
namespace Corvel.Model.Tests.Meta;

public sealed class StoryProgressTests
{
    StorySession game = new();

    [Fact]
    public void AWonMissionPaysOnceAndOpensTheNext()
    {
        game.Play();
        Assert.Equal(("1-2", 101), (game.Place, game.Amount("Gold")));
        // Play has already claimed the win, so a second claim throws and the gold stays at 100 +
        // 1.
        Assert.ThrowsAny<Exception>(() => game.Session.Send(
            new ClaimCurrentMissionRewardsCommand(game.Player.CurrentMission, game.Session.Inventory)));
        Assert.Equal(101, game.Amount("Gold"));

        game = new StorySession(game.Session.Save());
        Assert.Equal("1-2", game.Place);
        game.BeginMission();
        Assert.Equal("Chapter1Mission2", game.Player.CurrentMission.Id);
    }

    [Theory]
    [InlineData(EndCondition.Defeat)]
    [InlineData(EndCondition.Flee)]
    public void ALostMissionIsPlayedAgain(EndCondition result)
    {
        // Marks the mission as seen first, since a loss must keep that flag along with the place.
        game.Session.Send(new SetCurrentStoryMissionAsSeenCommand(game.Story));
        game.Play(result: result);
        Assert.Equal(("1-1", true), (game.Place, game.Story.SelectedDifficultyProgress.HasPlayerSeenCurrentMission));
    }

    [Fact]
    public void ChaptersFollowEachOtherUntilTheStoryEnds()
    {
        game.Play(missions: 3);
        Assert.Equal(("2-1", 1), (game.Place, game.Amount("ChapterProgressToken")));
        game.Play(missions: 2);
        Assert.Equal(("3-1", 2), (game.Place, game.Amount("ChapterProgressToken")));
        game.Play();
        // The token is paid for moving on to the next chapter, not for finishing one: the last
        // chapter ends at 3-1* with still 2.
        Assert.Equal(("3-1*", 2), (game.Place, game.Amount("ChapterProgressToken")));
        Refuses("no future chapters are available yet. Current progress: Chapter3Mission1, total chapter count: 3", game.SelectNextChapter);
    }

    [Fact]
    public void AVictoryReportedTwiceSkipsNoChapter()
    {
        game.Play(missions: 3);
        // Play has already moved the story to 2-1; the repeated report must not be taken as a win
        // there.
        game.ReportMission();
        Assert.Equal("2-1", game.Place);
    }

    [Fact]
    public void WhoCanSelectChaptersStaysUntilChoosingTheNext()
    {
        // With the extra gold the story waits at 1-3* after the third win, and the token comes
        // with SelectNextChapter.
        game.Session.Give("Gold", 100);
        game.Play(missions: 3);
        Assert.Equal(("1-3*", 0), (game.Place, game.Amount("ChapterProgressToken")));

        game.SelectNextChapter();
        Assert.Equal(("2-1", 1), (game.Place, game.Amount("ChapterProgressToken")));
        Refuses("current chapter isn't completed. Current mission id: Chapter2Mission1", game.SelectNextChapter);
        Assert.Equal("2-1", game.Place);
    }

    [Fact]
    public void DiariesReplayTheStoryWithAProgressOfTheirOwn()
    {
        Refuses("Cannot set Story difficulty when PlayableDiaries hasn't been unlocked.", () => Choose("Night"));
        game.Session.Give("Gold", 200);
        game.Play(missions: 3);
        game.SelectNextChapter();
        Refuses("No DiarySetDefinition found with id Dawn.", () => Choose("Dawn"));

        Choose("Night");
        game.BeginMission();
        var mission = game.Player.CurrentMission;
        Assert.Equal(("Chapter1Mission1", "Night", 7), (mission.Id, mission.DifficultyId, Assert.Single(mission.EnemyWaves[0]).Level - 10));
        game.Play(missions: 3);
        // Three Night missions gave 7 gems each. The single token stems from the normal story;
        // Night adds none, neither here nor after its next chapter.
        Assert.Equal(("1-3*", 21, 1), (game.Place, game.Amount("Gem"), game.Amount("ChapterProgressToken")));
        game.SelectNextChapter();
        game.Play(missions: 2);
        Refuses("no future chapters are available yet", game.SelectNextChapter);
        Assert.Equal(("2-2*", 1), (game.Place, game.Amount("ChapterProgressToken")));

        // Each difficulty keeps its own place, so switching there and back finds 2-1 and 2-2* as
        // they were left.
        Choose(StorySession.Normal);
        Assert.Equal("2-1", game.Place);
        Choose("Night");
        Assert.Equal("2-2*", game.Place);
    }

    [Fact]
    public void ASetThatHasClosedIsLeftAtTheNextStart()
    {
        game.Session.Give("Gold", 200);
        Choose("Night");
        Assert.Equal("Night", new StorySession(game.Session.Save()).Story.CurrentDifficultyId);

        // 300 gold less 250 leaves 50, too little for Night. The restart falls back to the normal
        // story but keeps the progress of Night.
        game.Session.Run(_ => game.Session.Inventory.AddCurrencyAmountWithDefinitionId("Gold", -250));
        var next = new StorySession(game.Session.Save()).Story;
        Assert.Equal(StorySession.Normal, next.CurrentDifficultyId);
        Assert.Equal([StorySession.Normal, "Night"], next.ProgressByDifficulty.Keys);
    }

    [Fact]
    public void TheHighestChapterSeenOnlyGrows()
    {
        // The lower chapter comes second, so a plain overwrite would end at 1.
        foreach (var chapter in new[] { 2, 1 })
            game.Session.Send(new UpdateHighestSeenAvailableChapterCommand(game.Story, StorySession.Normal, chapter));
        Assert.Equal(2, game.Story.DefaultDifficultyProgress.HighestSeenAvailableChapter);
        Refuses("Cannot update highest seen available chapter for non-existent difficulty Dusk.",
            () => game.Session.Send(new UpdateHighestSeenAvailableChapterCommand(game.Story, "Dusk", 1)));
    }

    [Theory]
    [InlineData("Night", 1, 2, "1-2", "")]
    [InlineData("Night", 2, 1, "1-1", "Progressing story at difficulty Night to Chapter 2 was prohibited.")]
    [InlineData("Night", 3, 1, "1-1", "Story difficulty Night at Chapter 3 isn't available.")]
    [InlineData("Dusk", 1, 1, "1-1", "Couldn't find story-difficulty with id Dusk.")]
    [InlineData("Night", 0, 1, "1-1", "Member _chapter was invalid. The value was 0.")]
    public void SupportMovesAPlayerWhereTheRulesAllowIt(string set, int chapter, int mission, string place, string warning)
    {
        // Normal will stand at 1-3* and Night at 1-1. Night may therefore move within chapter 1,
        // but chapter 2 is prohibited until Normal has finished it, and Night has no chapter 3.
        game.Session.Give("Gold", 200);
        game.Play(missions: 3);
        Choose("Night");

        game.Session.Send(new SetDifficultyProgressSupportCommand(set, chapter, mission, game.Player));

        Assert.Equal(place, game.Place);
        // A refused move is logged, not thrown, so the reason has to be looked for in the log.
        Assert.Contains(game.Session.Services.Log.Entries, entry => entry.Contains(warning, StringComparison.Ordinal));
    }

    void Choose(string difficulty) => game.Session.Send(new SetStoryDifficultyCommand(game.Player, difficulty));

    static void Refuses(string reason, Action command) =>
        Assert.Contains(reason, Assert.ThrowsAny<Exception>(command).ToString());
}
