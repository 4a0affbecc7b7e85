namespace Corvel.Client.Tests.App.Boot;

using System.Diagnostics;
using System.Numerics;

/// <summary>The whole game as it lies on a player's disk: a test starts it, touches it, ends it, and starts it again.</summary>
public sealed class InstalledGame : IDisposable
{
    const float LongestFight = 300;

    /// <summary>How long one wait stands still for what is read: tests beside it may keep the same threads busy all the time.</summary>
    static readonly TimeSpan LongestHalt = TimeSpan.FromSeconds(5);

    readonly bool isTemporary;
    readonly LogCapture log = new();
    readonly ManualClock clock = new();
    AppFolders folders;
    World? world;

    /// <param name="folder">Where it goes on from an earlier time, and stays. Without one it goes with the test.</param>
    public InstalledGame(string? folder = null)
    {
        isTemporary = folder is null;
        folders = AppFolders.Temporary();
        if (folder is not null) folders = folders with { Persistent = folder, Cache = Path.Combine(folder, "cache") };
        Directory.CreateDirectory(folders.Persistent);
    }

    /// <summary>The player has never played before, and is led straight into the first fight. All others come to the map.</summary>
    public bool IsNewcomer { get; init; }

    /// <summary>Over which the game plays with a game service. Without one the device answers itself, as everywhere.</summary>
    public ICommandPipelineTransport? Line { get; set; }

    /// <summary>How many seconds lie between two frames. A page comes and goes within a few of them: who needs to see it on its way takes shorter ones.</summary>
    public float Frame { get; set; } = .05f;

    /// <summary>Comes before everything else, each time the game starts.</summary>
    public Action Prepare { get; init; } = static () => { };

    /// <summary>The clock of the device, and of the service that it plays with.</summary>
    public TimeProvider Clock => clock;

    public string DataFolder => folders.Persistent;

    public IReadOnlyList<string> Log => log.Lines;

    /// <summary>Nothing has gone wrong so far. If something has, all of it is told.</summary>
    public void AssertIsWell()
    {
        var errors = string.Join("\n", Log.Where(line => line.StartsWith("Error", StringComparison.Ordinal)));
        Assert.True(errors.Length == 0, errors);
    }

    public string SavedPlayer => Path.Combine(folders.Persistent, "Model", ".txt");

    public Bootstrapper Bootstrapper
    {
        get
        {
            TakeThread();
            return World.Find<Bootstrapper>()!;
        }
    }

    public PlayerModel Player => Bootstrapper.IocContainer.GetRequiredSingleton<PlayerModel>();

    /// <summary>Empty while one gives way to another.</summary>
    public string State => Bootstrapper.IocContainer.GetSingleton<IStateMachine>() is { ChangingState: false } screens ? screens.GetCurrentState()?.Id ?? "" : "";

    /// <param name="link">With which the player opens the game.</param>
    public InstalledGame Start(string link = "")
    {
        KnownTypes.Register(typeof(DataContext).Assembly);
        PictureLayers.Define();
        world = new(folders);
        Prefs.SetInt(CommandContextStrategy.OfflineKey, Line is null ? 1 : 0);
        if (Line is not null) LineGuest.Invite(Line);
        if (!IsNewcomer) SceneObject.Create("Guest").Add<SeasonedGuest>();
        Prepare();
        SceneObject.Create("GameStart").Add<GameStart>().Link = link;
        Until(() => World.Find<Bootstrapper>() is not null);
        Bootstrapper.Clock = clock;
        return this;
    }

    /// <summary>
    /// Gives the game files of its own, which a test may change: all others read the shipped ones. The first change does so by itself,
    /// but a game that runs already finds them only when it starts again.
    /// </summary>
    public InstalledGame Unpack()
    {
        folders = folders with { Packaged = Path.Combine(Installed, "assets") };
        if (Directory.Exists(Installed)) return this;
        // The game finds its documents beside its assets.
        foreach (var folder in (string[])["assets", "content"])
            foreach (var file in Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, folder), "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(Installed, Path.GetRelativePath(AppContext.BaseDirectory, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
        return this;
    }

    /// <summary>Puts another text in the place of a document.</summary>
    public void Change(string document, string text)
    {
        var place = Path.Combine(Unpack().Installed, "content", document);
        if (Directory.Exists(place)) Directory.Delete(place, recursive: true);
        File.WriteAllText(place, text);
    }

    /// <summary>Takes back all changes.</summary>
    public void Repair()
    {
        Directory.Delete(Installed, recursive: true);
        Unpack();
    }

    /// <summary>Adds a file to those that were installed, or puts it in the place of one.</summary>
    public void Install(string file, string text)
    {
        var place = Path.Combine(Unpack().Installed, file);
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        File.WriteAllText(place, text);
    }

    /// <summary>Another program has an installed file to itself until the result is disposed.</summary>
    public FileStream Hold(string file) => new(Path.Combine(Unpack().Installed, file), FileMode.Open, FileAccess.ReadWrite, FileShare.None);

    /// <summary>Closes the window.</summary>
    public void Quit()
    {
        world!.TellAll(AppEvent.Quitting);
        world.Dispose();
        world = null;
    }

    public void Play(double seconds)
    {
        for (; seconds > 0; seconds -= Frame) Step();
    }

    /// <summary>Nothing moves while the time passes, as on a device that sleeps.</summary>
    public void Wait(TimeSpan time) => clock.Advance((float)time.TotalSeconds);

    /// <summary>
    /// Content is read on other threads, for which the frames wait: they would outrun them, and a way of a second would take ten in
    /// the game. It gets a minute. On a machine with other work the frames are the slow ones: then the game gets the time that it
    /// shows, as much as the longest fight takes.
    /// </summary>
    public void Until(Func<bool> condition, string complaint = "It did not happen.")
    {
        var (started, frames, others, halt) = (Stopwatch.GetTimestamp(), 0, new SpinWait(), new Stopwatch());
        do
        {
            Step();
            if (condition()) return;
            frames++;
            others.SpinOnce();
            halt.Start();
            while (ThreadPool.PendingWorkItemCount > 0 && halt.Elapsed < LongestHalt) others.SpinOnce();
            halt.Stop();
        }
        while (Stopwatch.GetElapsedTime(started) < TimeSpan.FromMinutes(1) || frames * Frame < LongestFight);
        Assert.Fail($"{complaint} State \"{(World.Find<Bootstrapper>() is null ? "" : State)}\", below [{string.Join(", ", Popups.Visible.Select(popup => popup.Owner.Name))}]. {string.Join('\n', Log.TakeLast(20))}");
    }

    /// <summary>A popup has come up, and the player has had a look at it: only then does it take more than a "no".</summary>
    public void UntilSeen(string popup)
    {
        Until(() => PopupController.IsPopupOpen(popup) && !PopupController.TransitionActive);
        Play(.5);
    }

    /// <summary>As a player does, who waits until a thing is there, nothing lies over it and no popup is on its way: pictures arrive when they are read.</summary>
    /// <param name="seconds">How long the finger stays.</param>
    public void Touch(string name, double seconds = 0)
    {
        TakeThread();
        if (!CanTouch(name)) Until(() => CanTouch(name), $"Nothing that can be touched is called {name}.");
        var middle = MiddleOf(World.FindObject(name)!);
        Pointers.Current.Press(middle);
        if (seconds > 0) Play(seconds);
        Pointers.Current.Release(middle);
        Step();
    }

    /// <summary>Lets the player have come as far as this mission of the first chapter.</summary>
    public void OpenMission(int number, int chapter = 1) => Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ =>
        (Player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber, Player.StoryProgressModel.DefaultDifficultyProgress.CurrentMissionNumber) = (chapter, number)));

    /// <summary>Customer support helps, by a letter that the game reads at once.</summary>
    /// <param name="values">What the letter says, as JSON.</param>
    public void Receive<T>(string values = "{}") where T : SupportCommand => Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(context =>
    {
        using var letter = BroxMessageBuilder.Package(1000);
        context.BroxContext.InboxService.Send(letter.Write((byte)InboxMessageType.SupportCommand)
            .Write(Guid.NewGuid()).Write(typeof(T).FullName!).Write(values).BuildCopy());
    }));

    /// <summary>Escape, or the back button of the device.</summary>
    public void GoBack()
    {
        Assert.True(Bootstrapper.GoBack());
        Play(3);
    }

    /// <summary>From the title page to the map. A full wireless does not lead away from there.</summary>
    public void Enter()
    {
        ResourceGeneratorVisits.Current.WasPrompted = true;
        Until(() => State == "MainState");
        Play(1);
        TouchUntil("Play", "StoryState");
    }

    /// <summary>The same, with all put away that opens there by itself.</summary>
    public void EnterQuietly()
    {
        Enter();
        Play(5);
        while (PopupController.IsAnyPopupOpen) GoBack();
    }

    /// <summary>A touch that leads to another screen, which has come to rest then.</summary>
    public void TouchUntil(string name, string state)
    {
        Touch(name);
        Until(() => State == state);
        Play(3);
    }

    public void Dispose()
    {
        if (world is not null) Quit();
        log.Dispose();
        if (isTemporary) Directory.Delete(folders.Persistent, recursive: true);
    }

    /// <summary>
    /// The test runner puts a context of its own on the thread of each test. What the game begins there would come back to that
    /// one, for which the runner waits when the test is over and no frame comes any more.
    /// </summary>
    public static void TakeThread() => SynchronizationContext.SetSynchronizationContext(Loop.Context);

    /// <summary>It is there, and nothing lies over it.</summary>
    public static bool CanTouch(string name)
    {
        if (PopupController.TransitionActive || World.FindObject(name) is not { } place) return false;
        if (place.InParents<Button>() is not { } button) return true;
        var top = Input.HitsAt(MiddleOf(place)) is [var hit, ..] ? hit.Owner : null;
        while (top is not null && top != button.Owner) top = top.Parent;
        return top is not null;
    }

    static Vector2 MiddleOf(SceneObject place) => place.InParents<Canvas>()!.ToScreen(Vector3.Transform(Vector3.Zero, place.WorldMatrix));

    string Installed => Path.Combine(folders.Persistent, "installed");

    void Step()
    {
        TakeThread();
        clock.Advance(Frame);
        Loop.Step(Frame);
    }
}
