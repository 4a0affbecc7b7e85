namespace Corvel.Client.Tests.Screens;

/// <summary>Whoever comes back to a list goes on where they were. Whoever comes anew, or asks for another craft, begins at its top.</summary>
public sealed class KeptPlaceTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public KeptPlaceTests()
    {
        game.Enter();
        game.OpenMission(1, chapter: 5);
        foreach (var hero in (string[])["BramTolliver", "MartaKiln", "OldCorrigan", "SibAshdown"])
            game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new ReceiveItemsCommand(game.Player, $"Character{{Hero_{hero}(12)}}"));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheHeroesStayWhereTheyWereUntilTheNextVisit()
    {
        game.TouchUntil("Heroes", "RosterState");
        Scroll();
        game.TouchUntil("RosterHero_8", "CharacterDetailsState");
        game.GoBack();
        Assert.Equal(.5f, Place, .01f);

        game.TouchUntil("Journey", "StoryState");
        game.TouchUntil("Heroes", "RosterState");
        Assert.Equal(1, Place);
    }

    /// <summary>The page keeps what it shows, and with it the craft that was looked at last.</summary>
    [Theory]
    [InlineData("Promote Confirm Close")]
    [InlineData("PromoteAll Close Confirm Close")]
    public void PromoteBeginsAtTheTopWithEachVisitAndAfterEachStar(string steps)
    {
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Promote", "CharacterPromotionState");
        Scroll();
        game.GoBack();
        game.TouchUntil("Promote", "CharacterPromotionState");
        Assert.Equal(1, Place);

        Scroll();
        World.FindAll<Button>().First(button => button.Owner.Name.StartsWith("Candidate_", StringComparison.Ordinal)).Click();
        game.Play(1);
        World.FindAll<Button>().Where(button => button.Owner.Name == "Candidate").ElementAt(1).Click();
        foreach (var step in steps.Split(' '))
        {
            game.Touch(step);
            game.Play(2);
        }
        Assert.Equal(1, Place);
    }

    [Fact]
    public void AnotherCraftOfTheTeamBeginsWithItsBest()
    {
        game.TouchUntil("Play", "MissionDetailsState");
        game.TouchUntil("Next", "TeamSelectionState");
        Scroll();
        game.Touch("CraftTab");
        game.Play(1);
        Assert.Equal(1, Place);
    }

    static ScrollView List => World.FindAll<ScrollView>().Single(view => view.IsActiveAndEnabled && view.Owner.Get<CorvelScrollList>() is not null);

    static float Place => List.NormalizedPosition.Y;

    void Scroll()
    {
        List.NormalizedPosition = new(0, .5f);
        game.Play(.5);
        Assert.Equal(.5f, Place, .01f);
    }
}
