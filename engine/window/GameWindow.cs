namespace Corvel.Engine;

using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>The window of the game: it runs the frames, passes on what the player does, and behaves as windows do.</summary>
public sealed unsafe partial class GameWindow : IDisposable
{
    const string WidthKey = "WindowWidth", HeightKey = "WindowHeight";

    /// <summary>Systems make smaller ones of it.</summary>
    const int IconSize = 256;

    /// <summary>In milliseconds, between two looks at whether somebody calls.</summary>
    const long Listening = 250;

    /// <summary>Of a display on which nothing is enlarged.</summary>
    const float PlainDotsPerInch = 96;

    /// <summary>Longer frames would let things jump after the machine was busy elsewhere.</summary>
    const float LongestFrame = .1f;

    readonly World world;
    readonly string title;
    readonly Stage stage;
    readonly Pointers pointers = new();
    readonly Stopwatch clock = new();
    SDL_Window* window;
    IPaper? paper, measured;
    bool asleep;
    volatile bool closing;
    long listened;
    double last;

    /// <exception cref="WindowException">There is no display, or it takes no window.</exception>
    public GameWindow(World world, string title) : this(world, title, null) { }

    GameWindow(World world, string title, (int Width, int Height)? fixedSize)
    {
        (this.world, this.title) = (world, title);
        // Fingers report themselves; as a mouse there would be only one of them.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // A pen is a mouse, and would press everything twice as a finger beside it.
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        // Otherwise the display stays lit until the game says that it may sleep, and some desktops never hear that.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new WindowException($"The game needs a display and finds none: {SDL_GetError()}. Start it from a desktop, or under a virtual display such as Xvfb.");
        DisplayErrors.Outlive();
        if (PreferredLanguages.Read() is { Count: > 0 } languages) world.Locales = languages;
        PictureMemory.GiveBackAtOnce();
        GlPaper.Prepare();
        var (width, height) = fixedSize ?? FirstSize();
        window = Open(title, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (window is null) window = Open(title, width, height, 0);
        if (window is null) throw new WindowException($"The window cannot be opened: {SDL_GetError()}");
        SDL_SetWindowMinimumSize(window, 180, 320);
        paper = GlPaper.Open(window) ?? (IPaper)new CpuPaper(window);
        if (OperatingSystem.IsWindows()) LowerTitle();
        // Shown only now: some systems move a window that learns how it will be drawn.
        SDL_ShowWindow(window);
        // A world that has begun already keeps what stands on its stage.
        stage = world.Picture as Stage ?? new();
        stage.Paper = paper;
        (world.Picture, world.Touches, world.Quit, world.Pauses) = (stage, pointers, Close, Pauses.WhereNeeded);
        stage.PaperLost += UseAnotherPaper;
        pointers.FocusChanged += ShowKeyboard;
        Clipboard.Read = () => SDL_GetClipboardText() ?? "";
        Clipboard.Write = static text => SDL_SetClipboardText(text);
        Measure();
    }

    /// <summary>A window that nobody sees, drawn like any other: for measurements on machines without a display.</summary>
    public static GameWindow OpenUnseen(World world, int width, int height)
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        var unseen = new GameWindow(world, "Unseen", (width, height));
        if (unseen.paper is GlPaper accelerated) accelerated.WaitsForDevice = true;
        return unseen;
    }

    /// <summary>OpenGL draws the game, not the processor alone.</summary>
    public bool IsAccelerated => paper is GlPaper;

    /// <summary>Raised when the player goes back and nothing on the screen wants to know.</summary>
    public event Action? Back { add => pointers.Back += value; remove => pointers.Back -= value; }

    /// <summary>Something that plays sound is there, from the start or since now.</summary>
    public event Action? SoundDeviceAdded;

    /// <summary>Asked a few times a second, even while the window sleeps. Where it says yes, the window comes to the front.</summary>
    public Func<bool>? IsCalled { get; set; }

    /// <summary>Frames for each second; the screen may allow fewer.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Runs the game until the player closes the window.</summary>
    public void Run()
    {
        using var stopped = CloseOn(PosixSignal.SIGTERM);
        using var interrupted = CloseOn(PosixSignal.SIGINT);
        using var hungUp = CloseOn(PosixSignal.SIGHUP);
        using var quit = CloseOn(PosixSignal.SIGQUIT);
        SDL_AddEventWatch(&GoOnMeanwhile, 0);
        clock.Start();
        while (!closing)
        {
            TakeEvents();
            if (closing) break;
            Remind();
            Listen();
            if (asleep)
            {
                SDL_WaitEventTimeout(null, 250);
                last = clock.Elapsed.TotalSeconds;
                continue;
            }
            RunFrame();
            var rest = 1.0 / TargetFrameRate - (clock.Elapsed.TotalSeconds - last);
            if (rest > .001) SDL_DelayPrecise((ulong)(rest * 1e9));
        }
        SDL_HideWindow(window);
        world.TellAll(AppEvent.Quitting);
    }

    void RunFrame()
    {
        Measure();
        KeepAwake();
        var now = clock.Elapsed.TotalSeconds;
        Loop.Step((float)Math.Min(now - last, LongestFrame));
        last = now;
    }

    /// <summary>For whoever runs the frames alone: takes what has happened to the window since the last one.</summary>
    /// <returns>False when the player has closed it.</returns>
    public bool Refresh()
    {
        TakeEvents();
        Measure();
        return !closing;
    }

    /// <summary>As if the player had drawn the window to this size.</summary>
    public void Resize(int width, int height) => SDL_SetWindowSize(window, width, height);

    /// <summary>Shows the picture in the window's corner, in the taskbar, and wherever else the system has a place for it.</summary>
    public void SetIcon(Sprite icon)
    {
        using var pixels = new SKBitmap(new SKImageInfo(IconSize, IconSize, SKColorType.Bgra8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(pixels)) icon.PaintOnce(canvas, SKRect.Create(IconSize, IconSize));
        var surface = SDL_CreateSurfaceFrom(IconSize, IconSize, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Tells the player something in a window of its own, also where the game has none. Comes back when it was read.</summary>
    public static void Tell(string title, string text) => SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>Makes the system point at the game, and says why in the window's title until the player comes back.</summary>
    public void AskForAttention(string reason)
    {
        SDL_SetWindowTitle(window, reason);
        SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    /// <summary>Several windows side by side: this one takes its part of the desktop, counted from 1.</summary>
    public void Sit(int seat, int seats)
    {
        SDL_Rect desktop;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &desktop)) return;
        var width = Math.Min(desktop.w / seats, desktop.h * 9 / 16);
        SDL_SetWindowSize(window, width, width * 16 / 9);
        SDL_SetWindowPosition(window, desktop.x + desktop.w / seats * (seat - 1), desktop.y);
    }

    /// <summary>Ends <see cref="Run"/> after the present frame.</summary>
    public void Close() => closing = true;

    /// <summary>Who stops the program from outside closes the window: nothing is lost.</summary>
    PosixSignalRegistration CloseOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
    {
        context.Cancel = true;
        Close();
    });

    /// <summary>The processor can always draw, only slower.</summary>
    void UseAnotherPaper(PaperLostException loss)
    {
        Log.Warning($"{loss.Message} The game goes on without it.");
        paper!.Dispose();
        stage.Paper = paper = new CpuPaper(window);
        Measure();
    }

    SDL_Window* Open(string title, int width, int height, SDL_WindowFlags flags) =>
        SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN);

    /// <summary>As large as it was last time, at first 9:16. What is too high for the desktop gets nine tenths of it: the title needs room as well.</summary>
    static (int Width, int Height) FirstSize()
    {
        var (width, height) = (Prefs.GetInt(WidthKey, 0), Prefs.GetInt(HeightKey, 0));
        SDL_Rect desktop;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &desktop)) desktop = new() { w = 1280, h = 800 };
        var highest = (int)(desktop.h * .9f);
        if (width > 0 && height > 0) return (Math.Min(width, desktop.w), height < desktop.h ? height : highest);
        height = Math.Min(highest, desktop.w * 16 / 9);
        return (height * 9 / 16, height);
    }

    /// <summary>Windows puts the picture of a new window into the middle of the desktop, and the title of a high one above the screen. Other systems bring it down themselves.</summary>
    void LowerTitle()
    {
        int x, y, title;
        SDL_Rect desktop;
        if (!SDL_GetWindowBordersSize(window, &title, null, null, null) || !SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &desktop)) return;
        SDL_GetWindowPosition(window, &x, &y);
        if (y < desktop.y + title) SDL_SetWindowPosition(window, x, desktop.y + title);
    }

    /// <summary>Not every system tells when a window changed its size, so it is looked up before each picture.</summary>
    void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        if (width == Device.ScreenWidth && height == Device.ScreenHeight && measured == paper) return;
        measured = paper;
        var density = paper!.Density;
        stage.Resize((int)(width * density), (int)(height * density));
        stage.DotsPerInch = SDL_GetWindowDisplayScale(window) * PlainDotsPerInch * density;
        (Device.ScreenWidth, Device.ScreenHeight) = (width, height);
    }

    void Remind()
    {
        var isInFront = !asleep && Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);
        if (Reminders.Current.TakeDue(isInFront) is { } due) AskForAttention(due.Text);
    }

    void Listen()
    {
        if (Environment.TickCount64 - listened < Listening) return;
        listened = Environment.TickCount64;
        if (IsCalled?.Invoke() != true) return;
        if (Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    /// <summary>Asked anew each time: the system changes windows too.</summary>
    bool Is(SDL_WindowFlags anyOf) => (SDL_GetWindowFlags(window) & anyOf) != 0;

    static void KeepAwake()
    {
        if (SDL_ScreenSaverEnabled() != Device.KeepsScreenAwake) return;
        if (Device.KeepsScreenAwake) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }

    public void Dispose()
    {
        (Clipboard.Read, Clipboard.Write) = (null, null);
        stage.Dispose();
        if (window is not null) SDL_DestroyWindow(window);
        window = null;
        SDL_Quit();
    }
}
