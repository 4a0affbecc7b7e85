namespace Corvel.Engine;

using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

/// <summary>What happens to the window, and what the player does with it.</summary>
public sealed unsafe partial class GameWindow
{
    /// <summary>No touch screen has this number.</summary>
    const ulong Mouse = ulong.MaxValue;

    static readonly SDL_Keymod Control = OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL;

    /// <summary>The window that asks the system for events right now, and is in no frame.</summary>
    static GameWindow? asking;

    readonly FingerNumbers fingers = new();

    void TakeEvents()
    {
        SDL_Event happened;
        while (Ask(&happened)) Take(happened);
    }

    bool Ask(SDL_Event* happened)
    {
        asking = this;
        var isOne = SDL_PollEvent(happened);
        asking = null;
        return isOne;
    }

    /// <summary>
    /// Where the player holds the window's title or an edge, Windows answers only when they let go, and macOS does so with an edge.
    /// Meanwhile both tell again and again that the window wants to be drawn.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool GoOnMeanwhile(nint _, SDL_Event* happened)
    {
        if (happened->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || happened->window.data1 != 1 || asking is not { asleep: false, closing: false } window)
            return true;
        // What a frame does may make the system tell it once more: there is no frame within a frame.
        asking = null;
        try
        {
            window.RunFrame();
            asking = window;
        }
        catch (Exception exception)
        {
            // None may pass through the system's code: the next frame is the loop's.
            Log.Error("A frame failed while the window was held", exception);
        }
        return true;
    }

    internal void Take(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED: closing = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED: measured = null; break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESIZED: Remember(happened.window.data1, happened.window.data2); break;
            case SDL_EventType.SDL_EVENT_WINDOW_HIDDEN or SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED: Sleep(true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN or SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_EXPOSED: Sleep(false); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                if (Reminders.Current.Follow()) SDL_SetWindowTitle(window, title);
                world.TellAll(AppEvent.FocusGained);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: world.TellAll(AppEvent.FocusLost); break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                SDL_CaptureMouse(true);
                if (fingers.Take(Mouse, 0) is { } pressed)
                    pointers.Press(ToScreen(happened.button.x, happened.button.y), pressed);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                SDL_CaptureMouse(false);
                if (fingers.GiveBack(Mouse, 0) is { } lifted)
                    pointers.Release(ToScreen(happened.button.x, happened.button.y), lifted);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                if (fingers.Find(Mouse, 0) is { } moved) pointers.Move(ToScreen(happened.motion.x, happened.motion.y), moved);
                else if (fingers.IsFree(0)) pointers.Move(ToScreen(happened.motion.x, happened.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(happened.Type, happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: pointers.Turn(ToScreen(happened.wheel.mouse_x, happened.wheel.mouse_y), happened.wheel.y); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN: TakeKey(happened.key); break;
            case SDL_EventType.SDL_EVENT_KEY_UP: pointers.KeyUp(WindowKeys.Of(happened.key.key)); break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: pointers.Type(happened.text.GetText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING: pointers.Focus?.Compose(happened.edit.GetText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !happened.adevice.recording: SoundDeviceAdded?.Invoke(); break;
        }
    }

    void TakeFinger(SDL_EventType what, in SDL_TouchFingerEvent touch)
    {
        // A touch pad moves the mouse already.
        if (SDL_GetTouchDeviceType(touch.touchID) is SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE or SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_RELATIVE)
            return;
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        var place = ToScreen(touch.x * width, touch.y * height);
        var (device, finger) = ((ulong)touch.touchID, (ulong)touch.fingerID);
        switch (what)
        {
            case SDL_EventType.SDL_EVENT_FINGER_DOWN when fingers.Take(device, finger) is { } number: pointers.Press(place, number); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION when fingers.Find(device, finger) is { } number: pointers.Move(place, number); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP when fingers.GiveBack(device, finger) is { } number: pointers.Release(place, number); break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED when fingers.GiveBack(device, finger) is { } number: pointers.Cancel(number); break;
        }
    }

    void TakeKey(in SDL_KeyboardEvent pressed)
    {
        var (control, shift, alt) = ((pressed.mod & Control) != 0, (pressed.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0, (pressed.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);
        if (pressed.key == SDL_Keycode.SDLK_F11 || alt && pressed.key == SDL_Keycode.SDLK_RETURN)
        {
            if (!pressed.repeat) SDL_SetWindowFullscreen(window, !Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));
            return;
        }
        var key = WindowKeys.Of(pressed.key);
        if (key != Key.None && (!pressed.repeat || pointers.Focus is not null))
            pointers.KeyDown(new(key, control, shift, alt));
    }

    Vector2 ToScreen(float x, float y) => stage.ToScreen(new Vector2(x, y) * SDL_GetWindowPixelDensity(window) * paper!.Density);

    void Remember(int width, int height)
    {
        if (Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED)) return;
        Prefs.SetInt(WidthKey, width);
        Prefs.SetInt(HeightKey, height);
    }

    void Sleep(bool hidden)
    {
        if (asleep == hidden) return;
        asleep = hidden;
        // What is let go while the window is away may never be told.
        if (hidden) LiftFingers();
        world.TellAll(hidden ? AppEvent.Paused : AppEvent.Resumed);
    }

    void LiftFingers()
    {
        SDL_CaptureMouse(false);
        foreach (var number in fingers.GiveBackAll()) pointers.Cancel(number);
    }

    void ShowKeyboard(InputField? field)
    {
        if (field is null)
        {
            SDL_StopTextInput(window);
            return;
        }
        SDL_StartTextInput(window);
        if (field.Owner.Get<Rectangle>() is not { } rectangle || field.Owner.InParents<Canvas>() is not { } canvas)
            return;
        Span<Vector3> corners = stackalloc Vector3[4];
        rectangle.GetWorldCorners(corners);
        var (low, high) = (ToWindow(canvas.ToScreen(corners[0])), ToWindow(canvas.ToScreen(corners[2])));
        var area = new SDL_Rect { x = (int)low.X, y = (int)high.Y, w = (int)(high.X - low.X), h = (int)(low.Y - high.Y) };
        SDL_SetTextInputArea(window, &area, 0);
    }

    Vector2 ToWindow(Vector2 point) => stage.ToPixel(point) / (SDL_GetWindowPixelDensity(window) * paper!.Density);
}
