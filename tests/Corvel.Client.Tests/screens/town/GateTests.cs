/*
 * Checks the gate's opening times, its rewards and the texts of closed houses against the shipped
 * content, without starting a whole game. The constructor brings a fresh session to chapter 4,
 * mission 1, with the tutorial's last checkpoint completed, and each test goes on from there.
 * Tests of the clock build a town view model through Look, which fixes the time, so nothing
 * depends on the day they are run.
 */
namespace Corvel.Client.Tests.Screens;

using System.Globalization;

/// <summary>The gate in the town keeps the timetable that ships: on Sundays it is shut.</summary>
public sealed class GateTests
{
    /// <summary>
    /// Loaded once and shared, while the session below is made anew for each test case, as xUnit
    /// creates a new instance of the class for each.
    /// </summary>
    static readonly ContentManager Content = ShippedContent.Load();

    readonly PlayerSession session = new(content: Content);

    public GateTests() => session.Run(context =>
    {
        (session.Player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber, session.Player.StoryProgressModel.DefaultDifficultyProgress.CurrentMissionNumber) = (4, 1);
        session.Inventory.AsBlackboard().SetString(ItemType.TutorialCheckpoint, Content.GetConfigProvider().GetConfig<string>(PortalConfig.TutorialEnd), PortalConfig.CompletedCheckpoint);
    });

    [Theory]
    [InlineData("2027-01-05T12:00Z", false, "")]
    [InlineData("2027-01-10T10:00Z", true, "Opens in\n18h 0m")]
    [InlineData("2027-01-10T04:00:05Z", true, "Opens in\n23h 59m")]
    [InlineData("2037-06-01T12:00Z", true, "?")]
    public void ItsClockTellsHowLongItStaysShut(string now, bool isShut, string clock)
    {
        // The Z makes the parsed time UTC, so the machine's time zone has no say. Sunday 10:00
        // plus 18h is Monday 04:00, when the gate opens; from 04:00:05 on Sunday 23h 59m 55s are
        // left, and the seconds are dropped. For the date in 2037 the gate is shut and a question
        // mark stands in place of a time.
        var town = Look(session.Player, DateTimeOffset.Parse(now, CultureInfo.InvariantCulture).ToUnixTimeMilliseconds());
        Assert.Equal((isShut, clock), (town.IsPortalOnCooldown, town.TimeUntilNextPortalRun));
    }

    /// <summary>The run has been won, and its time is not up yet.</summary>
    [Fact]
    public void AValveOpensItBeforeTheTimetableDoes()
    {
        // The prepared steps are sent in their order, as commands, and leave the player with a
        // run, which the next line needs.
        foreach (var step in PreparedPlayer.OnTrack.Steps(session.Player, Content)) session.Send((ModelCommand)step);
        session.Run(_ => session.Player.Portal!.SetPortalCompleted());
        var soon = session.Player.Portal!.EndTime - (long)TimeSpan.FromMinutes(90).TotalMilliseconds;
        Assert.Equal("Opens in\n1h 30m", Look(session.Player, soon).TimeUntilNextPortalRun);
        // The moment asked about stays the same and just the tokens are gone, so a different text
        // shows that the token is what opens the gate before its time.
        session.Send(new TutorialSetItemAmountCommand(session.Inventory, "PortalToken", 0));
        Assert.NotEqual("Opens in\n1h 30m", Look(session.Player, soon).TimeUntilNextPortalRun);
    }

    /// <summary>On the long road both foes and chests pay lamp dust.</summary>
    [Fact]
    public void TheChestAtTheFarDoorShowsLampDustOnce()
    {
        foreach (var step in PreparedPlayer.OnTrack.Steps(session.Player, Content)) session.Send((ModelCommand)step);
        session.Run(_ => session.Player.BrenmoorHeroModel = new() { LevelUpTrack = LevelUpTrack.BrenmoorHero });
        var board = new PortalViewModel(session.Player.Portal, static _ => null, 0);
        new IocContainer().RegisterSingleton(session.Player).RegisterSingleton(Stub.Of<ILocalizationProvider>())
            .RegisterSingleton(Stub.Of<ICommandPipeline>(("ContentManager", Content))).Inject(board);
        // Fails when dust is missing as well as when it is listed twice.
        Assert.Single(board.StageRewardPreview, thing => thing.DefinitionId == "Dust");
    }

    [Fact]
    public void AClosedHouseNamesItsChapterOrTheMissionOfThisOne()
    {
        var texts = ShippedTexts.Provide(ShippedContent.GetTexts(Content));
        var town = new BrenmoorViewModel(session.Player, Stub.Of<ICommandPipeline>(("ContentManager", Content)), texts);
        // Both answers come from the shipped timetable and texts, so a change to that content can
        // change what is expected here.
        Assert.Equal(("Chapter 3", "After mission 2"), (town.TellWhenItOpens("Portal"), town.TellWhenItOpens("Scrapping")));
    }

    /// <summary>
    /// The stubbed pipeline gives the wanted time, and the few texts replace the shipped ones so
    /// that wording cannot break the clock's checks. The hours text leaves out {0}: 18h 0m is made
    /// of {1} and {2}.
    /// </summary>
    static BrenmoorViewModel Look(PlayerModel player, long now) =>
        new(player, Stub.Of<ICommandPipeline>(("Time", now), ("ContentManager", Content)), ShippedTexts.Provide(new Dictionary<string, string>
        {
            ["Portal.Popup.OnCooldown.Description.Short"] = "Opens in",
            ["Generic.Timer.Hours"] = "{1}h {2}m",
            ["Generic.Timer.Days"] = "{0}d {1}h",
        }));
}
