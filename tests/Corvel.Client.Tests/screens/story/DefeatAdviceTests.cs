/*
 * Checks which advice DefeatAdvice writes when the story is finished and a diary battle is lost.
 * The constructor brings a new player to the end of the story; Lose then hands out heroes of one
 * rarity and level, sets up the diary mission and builds the advice from the player and the
 * strongest heroes.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.DevTools;

/// <summary>Heroes who have learned all that their stars allow, in the last diary.</summary>
public sealed class DefeatAdviceTests
{
    const string Diary = "GrigsDiary";

    static readonly ContentManager s_content = ShippedContent.Load();
    static readonly ILocalizationProvider s_texts = ShippedTexts.Provide(ShippedContent.GetTexts(s_content));

    readonly PlayerSession session = new(content: s_content);

    public DefeatAdviceTests()
    {
        session.Run(new InitializeBrenmoorHeroModelCommand(Player));
        session.Run(new ReachMissionCommand(Player, 5, 8, isChapterCompleted: true));
    }

    PlayerModel Player => session.Player;

    /// <summary>Only the road leads past level 60; below it the next star does.</summary>
    [Theory]
    [InlineData(Rarity.Excellent, 52, 5, "More stars would help. Promote your heroes.", true)]
    [InlineData(Rarity.Excellent, 51, 5, "They are much stronger. Level up your heroes first.", false)]
    [InlineData(Rarity.Rad, 60, 5, "They are much stronger. Promote five heroes to a red medal, and the road goes on.", true)]
    [InlineData(Rarity.Rad, 60, 4, "More stars would help. Promote your heroes.", true)]
    [InlineData(Rarity.Rad, 59, 3, "A few more levels would help.", false)]
    public void WhoeverHasNoLevelToLearnIsToldOfStars(Rarity stars, int level, int chapter, string advice, bool asksForStars)
    {
        // Excellent heroes at 52 are sent to promotion, while at 51 one level is still open and
        // levelling comes first. At Rad 60 the chapter decides: 5 points to the road, 4 to more
        // stars.
        var lost = Lose(chapter, stars, level);
        Assert.Equal((advice, asksForStars), (lost.Write(s_texts), lost.AsksForStars));
    }

    [Fact]
    public void OnTheLongRoadNobodyIsSentToItsBeginning()
    {
        // The defeat is built before the track is entered and its text written afterwards: at
        // level 60 the advice is now to level up, not to promote.
        var lost = Lose(chapter: 5, Rarity.Ultra, level: 60);
        session.Run(new EnterBrenmoorHeroLevelUpTrackCommand(Player));
        Assert.Equal("They are much stronger. Level up your heroes first.", lost.Write(s_texts));
    }

    DefeatAdvice Lose(int chapter, Rarity stars, int level)
    {
        session.Run(new ReceiveItemsCommand(
            Player, $"Character{{{string.Join(',', s_content.GetCharacterProvider().FindDefinitionIdsWithTier(Tier.Awesome).Select(id => $"{id}(1)[rarity:{stars}][level:{level}]"))}}}"));
        session.Run(new ReachMissionCommand(Player, chapter, 8, difficulty: Diary));
        session.Run(new SetStoryDifficultyCommand(Player, Diary));
        // The mission is set up from the story progress, so the diary has to be reached and chosen
        // before this.
        session.Run(new InitializeCurrentStoryMissionCommand(Player.CurrentMission, Player.StoryProgressModel, Player));
        return new(Player, Player.FindStrongest(), powersLeft: 0);
    }
}
