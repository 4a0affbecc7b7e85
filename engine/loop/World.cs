namespace Corvel.Engine;

/// <summary>
/// Everything that lives between two pictures: scenes, clock and the components at work. It belongs to the thread
/// that made it, so that tests can run worlds side by side; other threads reach it through <see cref="Loop.Context"/>.
/// </summary>
public sealed class World : IDisposable
{
    [ThreadStatic] static World? current;
    static int running;

    readonly bool ownsFolders;
    readonly SynchronizationContext? outerContext;
    readonly Stack<List<Component>> spareLists = [];
    readonly List<SceneObject> rootsNow = [];

    static World() => TaskScheduler.UnobservedTaskException += (_, failure) =>
    {
        Log.Error("A task that nobody awaited failed", failure.Exception);
        failure.SetObserved();
    };

    /// <param name="folders">Where this world reads and writes; without them, in folders that end with it.</param>
    public World(AppFolders? folders = null)
    {
        ownsFolders = folders is null;
        Folders = folders ?? AppFolders.Temporary();
        Preferences = new(Path.Combine(Folders.Persistent, "preferences.json"));
        ProtectedPreferences = new(Path.Combine(Folders.Persistent, "account.json"), isProtected: true);
        Assets = new(Folders);
        Survivors = new("Survivors");
        ActiveScene = new("Start");
        LoadedScenes.Add(ActiveScene);
        Waits = new(Clock);
        Routines = new(Clock);
        Tweens = new(Clock);
        outerContext = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(Context);
        current = this;
        Interlocked.Increment(ref running);
    }

    /// <summary>The world of this thread.</summary>
    public static World Current => current ??
        throw new InvalidOperationException("There is no world on this thread: make one first, and touch its objects only from its own thread.");

    /// <summary>Other worlds run beside this one, as in tests.</summary>
    internal static bool HasNeighbours => Volatile.Read(ref running) > 1;

    /// <summary>Draws at the end of each frame; without one nothing is seen.</summary>
    public IPicture? Picture { get; set; }

    /// <summary>Delivers touches at the start of each frame.</summary>
    public ITouchInput? Touches { get; set; }

    /// <summary>Shows a web page outside the game.</summary>
    public Action<string> OpenWebPage { get; set; } = static address => SDL.SDL3.SDL_OpenURL(address);

    /// <summary>Ends the program after the present frame; without a window there is none to end.</summary>
    public Action Quit { get; set; } = static () => { };

    /// <summary>Where long work lets the frames go on.</summary>
    public Pauses Pauses { get; set; }

    internal IReadOnlyList<string> Locales { get; set; } = PreferredLanguages.ReadVariables(Environment.GetEnvironmentVariable);
    internal AppFolders Folders { get; }
    internal PreferenceFile Preferences { get; }
    internal PreferenceFile ProtectedPreferences { get; }
    internal AssetState Assets { get; }

    /// <summary>Mixes everything that sounds in this world.</summary>
    public AudioMixer Audio { get; } = new();

    internal Clock Clock { get; } = new();
    internal Phases Phases { get; } = new();
    internal MainContext Context { get; } = new();
    internal Waits Waits { get; }
    internal Routines Routines { get; }
    internal TweenList Tweens { get; }
    internal List<object> Doomed { get; } = [];
    internal List<Scene> LoadedScenes { get; } = [];
    internal Scene ActiveScene { get; set; }
    internal Scene Survivors { get; }

    /// <summary>Made ready before anybody asks for them, by name.</summary>
    internal Dictionary<string, SceneDraft> SceneDrafts { get; } = [];

    /// <summary>The latest loading or unloading.</summary>
    internal Task SceneChange { get; set; } = Task.CompletedTask;

    internal event Action<Scene, SceneMode>? SceneLoaded;

    /// <summary>All live components of this class or interface in the loaded scenes, in hierarchy order.</summary>
    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in Current.LookAtRoots()) root.CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>The first one in hierarchy order, or none.</summary>
    public static T? Find<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in Current.LookAtRoots())
            if (root.InChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>
    /// The first active object with this name, or none. A name that begins with "/" is the whole way down from a root.
    /// </summary>
    public static SceneObject? FindObject(string name)
    {
        Func<SceneObject, bool> isMeant = name.StartsWith('/') ? place => place.Path == name : place => place.Name == name;
        foreach (var root in Current.LookAtRoots())
            if (FindBelow(root, isMeant) is { } found) return found;
        return null;
    }

    static SceneObject? FindBelow(SceneObject place, Func<SceneObject, bool> isMeant)
    {
        if (!place.ActiveInTree) return null;
        if (place.IsAlive && isMeant(place)) return place;
        foreach (var child in place.Children)
            if (FindBelow(child, isMeant) is { } found) return found;
        return null;
    }

    /// <summary>The root objects of all loaded scenes, then those that outlive them.</summary>
    public IEnumerable<SceneObject> Roots() => [.. LoadedScenes.SelectMany(scene => scene.Roots), .. Survivors.Roots];

    /// <summary>The same for those who only look, many times in a frame: they share one list.</summary>
    internal List<SceneObject> LookAtRoots()
    {
        rootsNow.Clear();
        foreach (var scene in LoadedScenes) rootsNow.AddRange(scene.Roots);
        rootsNow.AddRange(Survivors.Roots);
        return rootsNow;
    }

    /// <summary>Ends every object, with all callbacks that clean up, and saves the preferences.</summary>
    public void Dispose()
    {
        foreach (var root in Roots()) root.DestroyNow();
        Interlocked.Decrement(ref running);
        if (ownsFolders && Directory.Exists(Folders.Persistent)) Directory.Delete(Folders.Persistent, recursive: true);
        else if (!ownsFolders) Preferences.Save();
        if (current != this) return;
        current = null;
        SynchronizationContext.SetSynchronizationContext(outerContext);
    }

    /// <summary>Tells every component, active or not, about the program: the window slept, woke, or is about to close.</summary>
    public void TellAll(AppEvent happened)
    {
        var (callback, flag) = happened switch
        {
            AppEvent.Paused => (Callback.AppPause, true),
            AppEvent.Resumed => (Callback.AppPause, false),
            AppEvent.FocusGained => (Callback.AppFocus, true),
            AppEvent.FocusLost => (Callback.AppFocus, false),
            _ => (Callback.AppQuit, false),
        };
        foreach (var root in Roots()) Lifecycle.Tell(root, callback, flag);
        if (happened is AppEvent.Paused or AppEvent.Resumed) Audio.Sleep(happened is AppEvent.Paused);
        if (happened is AppEvent.Paused or AppEvent.Quitting) Preferences.Save();
    }

    internal void RaiseSceneLoaded(Scene scene, SceneMode mode) => SceneLoaded?.Invoke(scene, mode);

    internal List<Component> BorrowList() => spareLists.TryPop(out var list) ? list : [];

    internal void ReturnList(List<Component> list)
    {
        list.Clear();
        spareLists.Push(list);
    }

    internal void EndDoomed()
    {
        // By index: an ending object may doom others.
        for (var i = 0; i < Doomed.Count; i++)
        {
            if (Doomed[i] is SceneObject sceneObject) Lifecycle.Destroy(sceneObject);
            else Lifecycle.Destroy((Component)Doomed[i]);
        }
        Doomed.Clear();
    }
}
