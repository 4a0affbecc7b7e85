namespace Corvel.Tests;

using Corvel.DevTools;

/// <summary>
/// The whole game without a window, at the speed of the machine. With equal seeds it always goes the same way; for that the
/// process may have no other world, and only one thread in its pool.
/// </summary>
public sealed class QuietGame : IDisposable
{
    static readonly int WorkerThreads = GetWorkerThreads(ThreadPool.GetMaxThreads);

    readonly float frame;
    readonly AppFolders folders = AppFolders.Temporary();
    readonly SemaphoreSlim held = new(0), freed = new(0);
    World? world;
    bool waitsForClub;

    /// <param name="frame">Seconds of play in one step.</param>
    public QuietGame(float frame = 1 / 30f)
    {
        this.frame = frame;
        HoldOthers();
    }

    public ManualClock Clock { get; } = new PlayedClock();

    /// <summary>Comes before everything else, each time the game starts.</summary>
    public Action Prepare { get; set; } = static () => { };

    public Bootstrapper Bootstrapper => World.Find<Bootstrapper>()!;

    public IocContainer Services => Bootstrapper.IocContainer;

    public PlayerModel Player => Services.GetRequiredSingleton<PlayerModel>();

    /// <summary>Empty while one gives way to another.</summary>
    public string State => World.Find<Bootstrapper>()?.IocContainer.GetSingleton<IStateMachine>() is { ChangingState: false } screens ? screens.GetCurrentState()?.Id ?? "" : "";

    /// <summary>Everything that the player's device keeps.</summary>
    public string DeviceFolder => folders.Persistent;

    /// <summary>Opens the game; afterwards the title page is on its way.</summary>
    /// <param name="player">None: whoever played here last.</param>
    public QuietGame Start(PreparedPlayer? player = null)
    {
        KnownTypes.Register(typeof(DataContext).Assembly);
        PictureLayers.Define();
        world = new(folders) { OpenWebPage = static _ => { } };
        Device.Locales = ["en-US"];
        Prefs.SetInt(CommandContextStrategy.OfflineKey, 1);
        Prepare();
        if (player is not null) PlayerDesk.Open().BeginAs(player);
        waitsForClub = player is { HasClub: true };
        SceneObject.Create("GameStart").Add<GameStart>();
        Until(() => World.Find<Bootstrapper>() is not null);
        Bootstrapper.Clock = Clock;
        return this;
    }

    /// <summary>From the title page to the map.</summary>
    public void Enter()
    {
        Until(() => State == "MainState");
        // It would lead away from the map.
        ResourceGeneratorVisits.Current.WasPrompted = true;
        _ = World.Find<TitleViewController>()!.Play(new());
        Until(() => State == "StoryState");
        Until(() => !waitsForClub || Player.IsInClub);
        waitsForClub = false;
    }

    /// <summary>Opens a screen on top of the present one. One that is about a mission or a hero shows the next or the first.</summary>
    public void Open(string screen)
    {
        var change = Services.GetRequiredSingleton<IStateMachine>().EnterAsync(screen, ScreenData.For(screen, Services));
        Until(() => change.IsCompleted);
        change.GetAwaiter().GetResult();
    }

    public void ChooseMission() => ScreenData.ChooseMission(Services);

    public void Play(double seconds)
    {
        for (; seconds > 0; seconds -= frame) Step();
    }

    /// <exception cref="TimeoutException">It did not happen within two minutes of play.</exception>
    public void Until(Func<bool> condition)
    {
        for (var left = 120f; !condition(); left -= frame)
        {
            if (left < 0) throw new TimeoutException($"The game stands still in state \"{State}\".");
            Step();
        }
    }

    public void Step()
    {
        Clock.Advance(frame);
        Loop.Step(frame);
        LetOthersWork();
    }

    /// <summary>Closes the window.</summary>
    public void Quit()
    {
        world!.TellAll(AppEvent.Quitting);
        world.Dispose();
        world = null;
    }

    public void Dispose()
    {
        if (world is not null) Quit();
        freed.Release();
        Directory.Delete(folders.Persistent, recursive: true);
    }

    /// <summary>
    /// The pool works between two frames only: else it would depend on the machine whether something is read before a frame's end
    /// or after.
    /// </summary>
    void LetOthersWork()
    {
        freed.Release();
        HoldOthers();
    }

    /// <summary>Waits until the pool has done everything, and gives its thread something to wait for.</summary>
    void HoldOthers()
    {
        ThreadPool.UnsafeQueueUserWorkItem(HoldThread, null);
        held.Wait();
    }

    /// <summary>Seen from the only thread at work, nothing can be under way: what is not done still waits in the queue.</summary>
    void HoldThread(object? state)
    {
        // Waiting in the queue instead would hand this on to the next thread, while the last one still counts as at work.
        while (GetWorkerThreads(ThreadPool.GetAvailableThreads) < WorkerThreads - 1) Thread.Sleep(1);
        if (ThreadPool.PendingWorkItemCount > 0)
        {
            ThreadPool.UnsafeQueueUserWorkItem(HoldThread, null);
            return;
        }
        held.Release();
        freed.Wait();
    }

    delegate void Count(out int workers, out int ports);

    static int GetWorkerThreads(Count count)
    {
        count(out var workers, out _);
        return workers;
    }
}
