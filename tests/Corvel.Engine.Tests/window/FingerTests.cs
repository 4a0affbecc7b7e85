/*
 * Checks how finger and mouse events become numbered touches. FingerNumbers is tested alone, by
 * handing out and taking back numbers; the other tests feed SDL events straight into an unseen
 * window with Take. Input.Touches is read only after Loop.Step, which carries the reported events
 * into it.
 */
namespace Corvel.Engine.Tests;

using SDL;
using static SDL.SDL_EventType;

/// <summary>Only one window at a time can be open in a program: whoever opens one is in this collection.</summary>
[Collection("Window")]
public sealed class FingerTests
{
    [Fact]
    public void EachFingerGetsTheLowestFreeNumber()
    {
        // A finger is known by its device and its id together, so finger 70 of device 2 is a new
        // one and gets the freed 1. Four numbers are then in use, six more make ten, and the
        // eleventh finger gets null, as does giving back an unknown one.
        var fingers = new FingerNumbers();
        Assert.Equal([0, 1, 2], new ulong[] { 70, 80, 90 }.Select(finger => fingers.Take(1, finger)));
        Assert.Equal(1, fingers.GiveBack(1, 80));
        Assert.Equal((1, 3), (fingers.Take(2, 70), fingers.Take(1, 80)));
        for (var finger = 0ul; finger < 6; finger++) Assert.NotNull(fingers.Take(3, finger));
        Assert.Null(fingers.Take(3, 99));
        Assert.Null(fingers.GiveBack(3, 99));
    }

    /// <summary>As a touch screen reports them: places are parts of the window.</summary>
    [Fact]
    public void TwoFingersTouchAndDragAtOnceAndTheMouseDoesNotDisturbThem()
    {
        using var world = new World();
        using var window = GameWindow.OpenUnseen(world, 540, 960);
        Report(SDL_EVENT_FINGER_DOWN, 7, .25f, .5f);
        Report(SDL_EVENT_FINGER_DOWN, 9, .75f, .25f);
        Loop.Step(.016f);
        window.Take(new() { motion = new() { type = SDL_EVENT_MOUSE_MOTION, x = 10, y = 10 } });
        Report(SDL_EVENT_FINGER_MOTION, 9, .75f, .5f);
        Loop.Step(.016f);
        // Places are scaled to 1080 by 1920: .25 and .75 across give 270 and 810, and half the
        // height gives 960. The mouse at (10, 10) neither moves a touch nor adds one.
        Assert.Equal([(0, 270f, 960f), (1, 810f, 960f)], Input.Touches.Select(touch => (touch.FingerId, touch.Position.X, touch.Position.Y)));

        Report(SDL_EVENT_FINGER_UP, 7, .25f, .5f);
        Loop.Step(.016f);
        Loop.Step(.016f);
        Assert.Equal(1, Assert.Single(Input.Touches).FingerId);

        void Report(SDL_EventType what, ulong finger, float x, float y) =>
            window.Take(new() { tfinger = new() { type = what, touchID = (SDL_TouchID)5, fingerID = (SDL_FingerID)finger, x = x, y = y } });
    }

    /// <summary>The system does not tell of it.</summary>
    [Fact]
    public void AMouseButtonThatIsLetGoWhileTheWindowIsAwayIsNotHeldAfterwards()
    {
        using var world = new World();
        using var window = GameWindow.OpenUnseen(world, 540, 960);
        window.Take(new() { button = new() { type = SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, x = 10, y = 10 } });
        Loop.Step(.016f);
        Assert.Single(Input.Touches);
        // No button release is sent here, so minimizing itself has to end the touch; otherwise it
        // would still be held after the window is restored.
        window.Take(new() { window = new() { type = SDL_EVENT_WINDOW_MINIMIZED } });
        window.Take(new() { window = new() { type = SDL_EVENT_WINDOW_RESTORED } });
        Loop.Step(.016f);
        Loop.Step(.016f);
        Assert.Empty(Input.Touches);
    }
}
