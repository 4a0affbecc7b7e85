/*
 * Checks how the doors of the town and the map answer as the player's story and the feature list
 * change. The constructor joins a player and enters StoryState over MetaState; the tests then set
 * the story with ComeTo, click a button and compare the state stack, the popups and the scene. The
 * stack reads from the top down, so the place entered last stands first. ComeTo and Touch both let
 * frames run before the test looks, and SwitchOff comes before ComeTo so that those frames run
 * with the changed list.
 */
namespace Corvel.Client.Tests.UI.Menu;

using Newtonsoft.Json.Linq;

/// <summary>The town, the map's buttons and the bar as they ship, in a world where every other screen is there and empty.</summary>
public sealed class DoorTests : IDisposable
{
    readonly ScreenWorld screens = new("Bottom", "Brenmoor", "VerticalMenu");
    readonly PlayerModel player;

    public DoorTests()
    {
        player = screens.Join();
        screens.Started().GoTo("MetaState", "StoryState");
    }

    public void Dispose() => screens.Dispose();

    [Fact]
    public void ALockedDoorIsDimAndTellsWhatOpensItAndAnOpenOneLeadsOn()
    {
        // The laboratory is still locked at chapter 2, mission 3; further down the same door is
        // tried at chapter 3, mission 1, where it is open.
        ComeTo(chapter: 2, mission: 3);
        Touch("Town");
        Assert.Equal(("BrenmoorState MetaState", true), (screens.Stack, Sign.Find("Night")!.ActiveSelf));
        Touch("Laboratory");
        ScreenWorld.UntilOpen("MessagePopup");
        // The message came up and the stack did not change, so the touch was answered without
        // entering a state.
        Assert.Equal("BrenmoorState MetaState", screens.Stack);

        // The message is left open here. The later check that no popup is open depends on it,
        // since it shows that walking through the door closes the message.
        ComeTo(chapter: 3, mission: 1);
        Assert.Equal((true, false), (Sign.Find("Lit")!.ActiveSelf, Sign.Find("Night")!.ActiveSelf));
        // Who goes through a door takes away what lies over the place.
        Touch("Laboratory");
        Assert.Equal(("DruskState BrenmoorState MetaState", false), (screens.Stack, PopupController.IsAnyPopupOpen));
        // Leaving takes off the top state alone, so the player is back in the town and not on the
        // map.
        ScreenWorld.Run(screens.Machine.ExitAsync());
        Assert.Equal("BrenmoorState MetaState", screens.Stack);
        Assert.Empty(screens.Log.Errors);
    }

    /// <summary>Else the place before would be seen again on the way from the market to the town.</summary>
    [Fact]
    public void WhatLiesOverAPlaceGoesWhenTheNextPlaceStandsBelowIt()
    {
        ComeTo(chapter: 3, mission: 1);
        PopupController.ShowPopup("MessagePopup", screens.Services, new MessagePopupData("Wait", "a moment")).Forget();
        ScreenWorld.UntilOpen("MessagePopup");
        // Touch would run two seconds and miss the moment wanted here, so the button is clicked
        // directly and time goes on frame by frame until the popup begins to hide.
        World.FindObject("Town")!.Get<Button>()!.Click();
        while (!PopupController.HideTransitionActive) Step(.05f);
        // At the first frame of hiding the stack already names the town: the next place stands
        // before the popup uncovers what is below.
        Assert.Equal("BrenmoorState MetaState", screens.Stack);
        Step(1);
        Assert.False(PopupController.IsAnyPopupOpen);
    }

    /// <summary>It takes no touch meanwhile, and would hold the player for ever.</summary>
    [Fact]
    public void WhatLiesOverAPlaceGoesAlsoWhenTheNextPlaceDoesNotCome()
    {
        ComeTo(chapter: 3, mission: 1);
        PopupController.ShowPopup("MessagePopup", screens.Services, new MessagePopupData("Wait", "a moment")).Forget();
        ScreenWorld.UntilOpen("MessagePopup");
        // The shipped town is destroyed and a page that throws takes its view name, so entering
        // the town fails. The popup must close even then.
        World.Find<BrenmoorViewController>(includeInactive: true)!.Owner.DestroyNow();
        ScreenWorld.AddView<BrokenPage>("Brenmoor");
        World.FindObject("Town")!.Get<Button>()!.Click();
        ScreenWorld.Until(() => !PopupController.IsAnyPopupOpen);
    }

    [Fact]
    public void DoorsWithoutAScreenAreNotThere()
    {
        Assert.NotNull(World.FindObject("Inbox"));
        var market = World.FindObject("Market")!;
        var door = market.Copy(market.Parent!).Get<DoorBinding>()!;
        // The copy is given a state that no screen serves and is bound again by hand, because
        // changing To is not enough for the check that follows at once.
        door.To = "NowhereState";
        door.Bind();
        Assert.False(door.Owner.ActiveInTree);
        Assert.True(Doors.LeadsSomewhere("BrenmoorState"));

        // A place leads somewhere as long as a door inside its view does. With all the signs in
        // the town, hidden ones too, pointing nowhere, the town itself no longer counts.
        foreach (var sign in World.FindAll<DoorBinding>(includeInactive: true).Where(door => door.Owner.InParents<View>()!.ViewName == "Brenmoor"))
            sign.To = "NowhereState";
        Assert.False(Doors.LeadsSomewhere("BrenmoorState"));
    }

    /// <summary>Whoever runs the live game closes a broken screen by content alone.</summary>
    [Theory]
    [InlineData("Roster", "Heroes", "MetaState,RosterState")]
    [InlineData("Basement", "Summon", "MetaState,BasementState")]
    public void APlaceThatIsSwitchedOffIsClosedToItsDoorAndToLinks(string feature, string door, string link)
    {
        SwitchOff(feature);
        ComeTo(chapter: 3, mission: 1);
        Assert.Equal(.45f, World.FindObject(door)!.Get<CanvasGroup>()!.Alpha);
        Touch(door);
        ScreenWorld.UntilOpen("MessagePopup");
        Assert.Contains("FeatureUnlock.Locked.Closed", World.FindAll<Text>().Select(text => text.Value));
        // The first message has to be gone before the link is tried, or the next wait would be
        // satisfied by the old one.
        ScreenWorld.Run(PopupController.ClosePopupAsync("MessagePopup", default));

        // The link names MetaState and then the closed place. The stack stays as it was, so the
        // link is refused as a whole and not followed halfway.
        ScreenWorld.Controller<CorvelViewControllerBase>("Bottom").DeepLinkToState(new DeepLinkToStateClientCommand { DeepLink = new DeepLink(link, "") }).Forget();
        ScreenWorld.UntilOpen("MessagePopup");
        Assert.Equal("StoryState MetaState", screens.Stack);
    }

    [Fact]
    public void WithoutTheMenusTheSettingsAreStillThere()
    {
        SwitchOff("VerticalMenu");
        ComeTo(chapter: 3, mission: 1);
        Assert.Equal((false, false, true), (IsThere("Tasks"), IsThere("Events"), IsThere("Settings")));

        static bool IsThere(string button) => World.FindObject(button) is not null;
    }

    /// <summary>
    /// Looked up anew at each use, so it never holds an object from an earlier moment of the test.
    /// </summary>
    static SceneObject Sign => World.FindObject("Laboratory")!;

    void ComeTo(int chapter, int mission)
    {
        var story = player.StoryProgressModel.DefaultDifficultyProgress;
        // The two numbers are set together inside a command run by the pipeline, and the .2
        // seconds after it give the screens time to take up the new story.
        screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new Script(_ => (story.CurrentChapterNumber, story.CurrentMissionNumber) = (chapter, mission)));
        Step(.2f);
    }

    void SwitchOff(string feature)
    {
        var features = JObject.Parse(File.ReadAllText(Path.Combine(ShippedContent.Folder, "JsonFeatureUnlockData/features.json")));
        // The shipped list is changed in memory, not on disk. Single throws if the feature is
        // missing or listed twice, so a renamed feature breaks the test loudly.
        features["FeatureUnlockDefinition"]!.Single(record => (string?)record["Feature"] == feature)["MasterEnabled"] = false;
        player.InitAvailabilityResolver(new(features.ToObject<FeatureUnlockContainer>()!));
    }

    static void Touch(string door)
    {
        World.FindObject(door)!.Get<Button>()!.Click();
        Step(2);
    }

    /// <summary>
    /// Cuts the time into frames of .05 seconds, so that waits and animations advance in small
    /// steps rather than one jump. Zero or less runs no frame.
    /// </summary>
    static void Step(float seconds)
    {
        for (; seconds > 0; seconds -= .05f) Loop.Step(.05f);
    }

    /// <summary>
    /// Stands in for the town's view; its InitializeAsync throws directly instead of returning a
    /// failed task.
    /// </summary>
    sealed class BrokenPage : NodraStateController
    {
        public override Task InitializeAsync() => throw new InvalidDataException("A page is missing.");
    }
}
