/*
 * Opens popups above the home screen and checks how they are answered, closed, queued, cancelled
 * and refused. The constructor adds fake texts to a started ScreenWorld; a test then asks for a
 * popup, lets ScreenWorld play frames until it stands still, and clicks a button directly or
 * through the pointer. PopupController keeps its state in static members, so most tests end by
 * checking that no popup and no transition is left. Nothing moves between calls unless a frame is
 * stepped, by Step here or by Run and Until in ScreenWorld.
 */
namespace Corvel.Client.Tests.App;

using System.Numerics;

public sealed class PopupTests : IDisposable
{
    static readonly ConfirmationViewModel Question = new("Leave.Title", "Leave.Message", "Leave.Yes", "Leave.No");

    readonly ScreenWorld screens = new ScreenWorld().Started();
    /// <summary>
    /// Depends on the field above: initializers run in the order of the text, and the "Meta" view
    /// exists once the world has been built.
    /// </summary>
    readonly DataContextViewController screen = ScreenWorld.Controller<DataContextViewController>("Meta");

    public PopupTests() => screens.Services.RegisterSingleton<ILocalizationProvider>(new FakeTexts());

    public void Dispose() => screens.Dispose();

    [Theory]
    [InlineData("Confirm", true)]
    [InlineData("Cancel", false)]
    [InlineData("Shade", false)]
    public void AQuestionWaitsForItsAnswer(string touched, bool expected)
    {
        var answer = screen.OpenPopupAsync("GenericConfirmation", Question);
        ScreenWorld.UntilOpen("GenericConfirmation");
        Assert.False(answer.IsCompleted);
        Assert.Equal("Leave.Title", Find("Heading").Get<Text>()!.Value);

        Find(touched).Get<Button>()!.Click();
        // The click starts the hiding at once, before another frame; the answer arrives through
        // the frames that Run plays.
        Assert.True(PopupController.HideTransitionActive);
        Assert.Equal(expected, ScreenWorld.Run(answer));
        Assert.False(PopupController.TransitionActive || PopupController.IsAnyPopupOpen);
    }

    [Theory]
    [InlineData("GenericConfirmation", "Confirm", false)]
    [InlineData("GenericConfirmation", "Shade", false)]
    [InlineData("GenericConfirmation", "Cancel", true)]
    [InlineData("MessagePopup", "Close", false)]
    [InlineData("Credits", "Back", true)]
    public void TheSecondTouchOfADoubleClickSaysNothingButNo(string popup, string touched, bool closesAtOnce)
    {
        IViewModel shown = popup switch { "MessagePopup" => new MessagePopupData("One", ""), "Credits" => new CreditsViewModel(), _ => Question };
        screen.OpenPopupAsync(popup, shown).Forget();
        ScreenWorld.UntilOpen(popup);
        Touch(touched);
        // Cancel and Back close on the first touch. Confirm, Close and a shade ignore one that
        // comes so soon after opening, and close on a second touch more than half a second later.
        Assert.Equal(closesAtOnce, PopupController.HideTransitionActive);
        if (closesAtOnce) return;
        Step(.5f);
        Touch(touched);
        Assert.True(PopupController.HideTransitionActive);
    }

    [Fact]
    public void TheNextPopupWaitsUntilTheLastOneIsGone()
    {
        screen.OpenPopupAsync("MessagePopup", new MessagePopupData("One", "")).Forget();
        ScreenWorld.UntilOpen("MessagePopup");
        Find("Close").Get<Button>()!.Click();
        // Asked for while the first popup is still hiding, so the task stays open until that one
        // has gone.
        var next = PopupController.ShowPopup("GenericConfirmation", screens.Services, Question);
        Assert.False(next.IsCompleted);
        ScreenWorld.Run(next);
        // "Shop" was not opened here: one open popup among the names is enough.
        Assert.True(PopupController.IsPopupOpen("GenericConfirmation", "Shop"));
        Assert.False(PopupController.IsPopupOpen("MessagePopup"));
        // ShowPopup finishes while the popup is still moving in, hence the further second of
        // frames.
        Assert.True(PopupController.ShowTransitionActive);
        Step(1);
        Assert.False(PopupController.TransitionActive);
    }

    [Fact]
    public void AnOpenPopupEndsWithTheStatesOfTheGame()
    {
        var answer = screen.OpenPopupAsync("GenericConfirmation", Question);
        ScreenWorld.UntilOpen("GenericConfirmation");
        ScreenWorld.Run(screens.Machine.DismantleAsync());
        Step(.1f);
        Assert.True(answer.IsCanceled);
        Assert.False(PopupController.TransitionActive || PopupController.IsAnyPopupOpen);
    }

    [Fact]
    public void APopupThatCannotBeShownStandsInNobodysWay()
    {
        screens.Services.UnregisterSingleton<ILocalizationProvider>();
        Assert.ThrowsAny<Exception>(() => ScreenWorld.Run(PopupController.ShowPopup("NoSuchPopup", screens.Services, Question)));
        Assert.Throws<InvalidOperationException>(() => ScreenWorld.Run(PopupController.ShowPopup("NewsRow", screens.Services, null)));
        Assert.Throws<InvalidOperationException>(() => ScreenWorld.Run(PopupController.ShowPopup("MessagePopup", null, Question)));
        Step(.1f);
        Assert.False(PopupController.TransitionActive || PopupController.IsAnyPopupOpen);
    }

    [Fact]
    public void TheDoorsBeforeABattleCloseAndOpen()
    {
        var player = new PlayerSession(content: ShippedContent.Load()).Player;
        screens.Services.RegisterSingleton(player);
        var doors = new BattleStateTransition();
        // The player must be registered before this, since injection takes its values from the
        // services.
        screens.Services.Inject(doors);

        ScreenWorld.Run(doors.PrepareAsync(screens.Machine.FindState("CombatState")!, default));
        Assert.True(PopupController.IsPopupOpen("BattleTransition"));
        Assert.Equal(558, Find("Left").Get<Rectangle>()!.AnchoredPosition.X, .5f);

        ScreenWorld.Run(doors.EnterTransitionAsync(null, default));
        Step(.1f);
        Assert.False(PopupController.TransitionActive || PopupController.IsAnyPopupOpen);
    }

    static SceneObject Find(string name) => World.FindObject(name) ?? throw new KeyNotFoundException(name);

    /// <summary>Near its lower left corner: nothing lies over a shade there.</summary>
    static void Touch(string name)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        var place = Find(name).Get<Rectangle>()!;
        place.GetWorldCorners(corners);
        // A corner off the screen is pulled back to its edge before the 20 are added: (-50, -30)
        // becomes (20, 20).
        var corner = Vector2.Max(place.Owner.InParents<Canvas>()!.ToScreen(corners[0]), default) + new Vector2(20);
        Pointers.Current.Press(corner);
        Pointers.Current.Release(corner);
        Step(.1f);
    }

    /// <summary>
    /// Any remainder costs a whole frame: .1 plays two frames, .12 plays three, and zero plays
    /// none.
    /// </summary>
    static void Step(float seconds)
    {
        for (var left = seconds; left > 0; left -= .05f) Loop.Step(.05f);
    }
}
