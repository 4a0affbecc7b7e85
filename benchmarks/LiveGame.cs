namespace Corvel.Benchmarks;

using System.Diagnostics;
using Corvel.DevTools;

/// <summary>The whole game from its start on, by the clock and with all its threads, in a window that nobody sees.</summary>
sealed class LiveGame : IDisposable
{
    const float LongestFrame = .1f;

    readonly World world;
    readonly GameWindow window;
    long last = Stopwatch.GetTimestamp();

    /// <param name="folder">What the player's device keeps.</param>
    /// <param name="player">None: whoever played there last.</param>
    public LiveGame(string folder, PreparedPlayer? player)
    {
        KnownTypes.Register(typeof(DataContext).Assembly);
        PictureLayers.Define();
        world = new(AppFolders.Temporary() with { Persistent = folder, Cache = Path.Combine(folder, "cache") });
        Prefs.SetInt(CommandContextStrategy.OfflineKey, 1);
        window = GameWindow.OpenUnseen(world, 1080, 1920);
        if (player is not null) PlayerDesk.Open().BeginAs(player);
    }

    public bool IsAccelerated => window.IsAccelerated;

    public static IStateMachine? Screens => World.Find<Bootstrapper>()?.IocContainer?.GetSingleton<IStateMachine>();

    /// <summary>Empty while one gives way to another.</summary>
    public static string State => Screens is { ChangingState: false } screens ? screens.GetCurrentState()?.Id ?? "" : "";

    public static void Start() => SceneObject.Create("GameStart").Add<GameStart>();

    /// <summary>One frame, as long as the last one took.</summary>
    public void Step()
    {
        var now = Stopwatch.GetTimestamp();
        var passed = (float)Stopwatch.GetElapsedTime(last, now).TotalSeconds;
        last = now;
        Loop.Step(Math.Min(passed, LongestFrame));
    }

    /// <summary>Until the next frame is due, as in a window: else frames that nobody needs take the processor from other threads.</summary>
    public void Rest()
    {
        var rest = 1000.0 / GameWindow.TargetFrameRate - Stopwatch.GetElapsedTime(last).TotalMilliseconds;
        if (rest >= 1) Thread.Sleep((int)rest);
    }

    public void Dispose()
    {
        world.TellAll(AppEvent.Quitting);
        window.Dispose();
        world.Dispose();
    }
}
