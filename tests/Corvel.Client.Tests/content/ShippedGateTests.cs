/*
 * Puts the player at the mission that each feature's unlock text names, and checks that the
 * feature is shut just before that mission and open once it is won. One session serves all the
 * features, so the story position is set anew for each before anything is asked. Mistakes are
 * gathered in a list and asserted at the end, so one run reports them all.
 */
namespace Corvel.Client.Tests.Content;

using System.Globalization;
using System.Text.RegularExpressions;

public sealed class ShippedGateTests
{
    /// <summary>"Win mission 8 of Market Lane first" must not stand there once it is won.</summary>
    [Fact]
    public void EachFeatureOpensWithTheVeryMissionThatItsTextNames()
    {
        var session = new PlayerSession(content: ShippedContent.Load());
        session.Run(new RegisterDiaryModelSideDependenciesCommand(session.Player, session.Player.AvailabilityResolver));
        var story = session.Player.StoryProgressModel;
        var mistakes = new List<string>();
        foreach (var feature in session.Content.GetFeatureUnlockProvider().Definitions.Values)
        {
            if (!feature.MasterEnabled) continue;
            // Only a key that ends in both numbers is checked: "Chapter1Mission8" gives (1, 8). A
            // feature with any other text is skipped.
            if (Regex.Match(feature.HowToUnlock, @"Chapter(\d+)Mission(\d+)$") is not { Success: true } mission) continue;
            var (chapter, number) = (Read(mission.Groups[1]), Read(mission.Groups[2]));
            // Sets all three values, so that nothing which the feature before it left in the story
            // carries over.
            session.Run(_ => (story.DefaultDifficultyProgress.CurrentChapterNumber, story.DefaultDifficultyProgress.CurrentMissionNumber, story.DefaultDifficultyProgress.ChapterIsCompleted) = (chapter, number, false));
            if (session.Player.IsFeatureUnlocked(feature.Id))
                mistakes.Add($"{feature.Id} is open before mission {chapter}-{number}");
            session.Run(context => story.UpdateStoryProgress(
                chapter, number, context.GetStoryProvider(), session.Player.AvailabilityResolver, session.Player.GetRequiredSingleton<IDiaryAvailabilityResolver>()));
            if (!session.Player.IsFeatureUnlocked(feature.Id))
                mistakes.Add($"{feature.Id} is still closed after mission {chapter}-{number}");
        }
        Assert.Equal([], mistakes);
    }

    static int Read(Group digits) => int.Parse(digits.Value, CultureInfo.InvariantCulture);
}
