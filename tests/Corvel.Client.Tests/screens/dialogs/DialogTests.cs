/*
 * Drives dialogs, text boxes and a toast through the loop of a ScreenWorld in which a player has
 * joined. A test opens a popup with Open, then alternates Touch, which clicks without letting time
 * pass, with Step, which runs the loop in small slices. What has happened is read from World and
 * PopupController, which are static, so each test disposes its ScreenWorld when it ends. The time
 * between two touches is part of what is tested, so a changed Step can change the meaning of a
 * test.
 */
namespace Corvel.Client.Tests.Screens.Dialogs;

public sealed class DialogTests : IDisposable
{
    readonly ScreenWorld screens = new ScreenWorld().Started();

    public DialogTests()
    {
        screens.Join();
        screens.Services.RegisterSingleton<IAddressableResourceService>(new AddressableResourceService());
    }

    public void Dispose() => screens.Dispose();

    [Fact]
    public void EachTouchBringsOneLineAndAfterTheLastTheDialogCloses()
    {
        Open("CharacterDialog", new CharacterDialogSequence(ShippedContent.Load().GetCharacterDialogProvider().DefinitionSequences["FirstNight"]));
        Step(.2f);
        Assert.Equal(1, SeenLines);
        // A finger that drums on the screen does not run past anything.
        Touch("Next");
        // No Step lies between these two clicks, so they count as one: the lines go from 1 to 2,
        // not to 3.
        Touch("Next");
        Assert.Equal(2, SeenLines);
        Step(.3f);
        Touch("Skip");
        // Skip goes from two lines to all five at once. Its button is gone afterwards and the hint
        // offers to continue.
        Assert.Equal(5, SeenLines);
        Assert.Equal("Generic.Label.Continue", World.FindObject("Hint")!.Get<Text>()!.Value);
        Assert.Null(World.FindObject("Skip"));
        WayOut.Take();
        Step(.5f);
        Assert.False(PopupController.IsAnyPopupOpen);
    }

    [Fact]
    public void EverybodyMurmursInTheVoiceOfTheirCraft()
    {
        Open("CharacterDialog", new CharacterDialogSequence(ShippedContent.Load().GetCharacterDialogProvider().DefinitionSequences["FirstNight"]));
        Step(.2f);
        Touch("Skip");
        // FirstNight shows five lines after Skip, but only three of them have a character's voice.
        // The string also fixes their order.
        Assert.Equal(
            "SFX_Dialogue_Letter_Ember SFX_Dialogue_Letter_Dusk SFX_Dialogue_Letter_Ember",
            string.Join(' ', World.FindAll<DialogEntityCharacterController>().Select(line => line.Voice)));
    }

    [Fact]
    public void TheLastLineIsReadToItsEndBeforeATouchClosesTheDialog()
    {
        var content = ShippedContent.Load();
        // ScreenWorld already offers texts, so allowOverWrite is needed to put the shipped ones in
        // their place. It must happen before Open, because the dialog is built with these
        // services.
        screens.Services.RegisterSingleton(ShippedTexts.Provide(ShippedContent.GetTexts(content)), allowOverWrite: true);
        Open("CharacterDialog", new CharacterDialogSequence(content.GetCharacterDialogProvider().DefinitionSequences["FirstNight"]));
        Step(.2f);
        while (SeenLines < 5) TouchAndWait();
        // All five lines are out by now, so this touch has no new line to bring. It ends the
        // speaking and leaves the dialog open; only the next touch closes it.
        TouchAndWait();
        Assert.DoesNotContain(World.FindAll<DialogEntityController>(), line => line.IsSpeaking);
        Assert.True(PopupController.IsAnyPopupOpen);
        TouchAndWait();
        Assert.False(PopupController.IsAnyPopupOpen);

        static void TouchAndWait()
        {
            Touch("Next");
            Step(.3f);
        }
    }

    /// <summary>A touch was meant for what lay there before. The talk is neither read nor closed by it, however often it comes.</summary>
    [Fact]
    public void WhoIsSurprisedByATalkDoesNotMissIt()
    {
        Open("CharacterDialog", new CharacterDialogSequence(ShippedContent.Load().GetCharacterDialogProvider().DefinitionSequences["CisternStep"]) { IsUnexpected = true });
        // Each Step(.26f) lasts six slices, so the touches come at about 0, .3 and .6 seconds and
        // the loop ends at .9. None of them may close the dialog.
        for (var i = 0; i < 3; i++)
        {
            Touch("Next");
            Step(.26f);
        }
        Assert.True(PopupController.IsAnyPopupOpen);
        Step(1);
        // After a further second one touch is enough to close it.
        Touch("Next");
        Step(.5f);
        Assert.False(PopupController.IsAnyPopupOpen);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 0)]
    public void OnlyWhoMayTurnThePagesClosesAText(bool allowInput, int touches)
    {
        var popup = Open("TutorialTextBox", new TextBoxSequence([new("", "One"), new("", "Two")], allowInput));
        // A text box that takes no input is open here and still does not count for IsAnyPopupOpen.
        // That is why the last assertion asks for it by name.
        Assert.Equal(allowInput, PopupController.IsAnyPopupOpen);
        for (var i = 0; i < touches; i++)
        {
            // The first touch turns from One to Two, the second closes the box.
            Assert.Equal(i == 0 ? "One" : "Two", World.FindObject("Words")!.Get<Text>()!.Value);
            Touch("Next");
        }
        // Calls the handler directly, without a button. Without allowInput it must leave the box
        // open.
        if (!allowInput) ((TutorialTextBoxPopupController)popup).ProgressText(new());
        Step(.5f);
        Assert.Equal(allowInput, !PopupController.IsPopupOpen("TutorialTextBox"));
    }

    /// <summary>It lies where their faces are.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AToastWaitsUntilEverybodyHasSpoken(bool isThereBefore)
    {
        var toast = SceneObject.Create("Toast");
        var look = toast.Add<CanvasGroup>();
        var words = toast.Add<NotificationBehaviour>();
        if (isThereBefore) words.Show("Asked for");
        Step(.5f);
        var talk = Open("CharacterDialog", new CharacterDialogSequence(ShippedContent.Load().GetCharacterDialogProvider().DefinitionSequences["FirstNight"]));
        if (!isThereBefore) words.Show("Asked for");
        Step(5);
        // Shown half a second before the talk or during it, the toast is invisible while the talk
        // is open.
        Assert.Equal(0, look.Alpha);
        talk.ClosePopup(null);
        Step(2);
        // The toast is not lost but put off: two seconds after the talk has closed it is fully
        // visible, and three seconds later it has gone by itself.
        Assert.Equal(1, look.Alpha);
        Step(3);
        Assert.Equal(0, look.Alpha);
    }

    /// <summary>
    /// Counts lines that are active in the tree, so one that exists but is still hidden is not
    /// seen.
    /// </summary>
    int SeenLines => World.FindAll<DialogEntityController>().Count(line => line.Owner.ActiveInTree);

    PopupController Open(string name, IViewModel viewModel)
    {
        // Run gets the popup from the task, and UntilOpen then waits until it is really open, so a
        // touch right after Open finds its buttons.
        var popup = ScreenWorld.Run(PopupController.ShowPopup(name, screens.Services, viewModel));
        ScreenWorld.UntilOpen(name);
        return popup;
    }

    static void Touch(string name) => World.FindObject(name)!.Get<Button>()!.Click();

    static void Step(float seconds)
    {
        // The time is cut into slices of .05 and a remainder costs a whole slice, so .26 runs for
        // .3 seconds.
        for (; seconds > 0; seconds -= .05f) Loop.Step(.05f);
    }
}
