namespace Corvel.Engine;

/// <summary>The loaded scenes. A scene is a template whose children become the scene's roots.</summary>
public static class Scenes
{
    /// <summary>Where the scenes lie that are installed with the game.</summary>
    const string Folder = "scenes/";

    /// <summary>New objects without a parent go here.</summary>
    public static Scene Active => World.Current.ActiveScene;

    /// <summary>Holds what outlives the loading of scenes.</summary>
    public static Scene Survivors => World.Current.Survivors;

    /// <summary>In the order in which they were loaded.</summary>
    public static IReadOnlyList<Scene> Loaded => World.Current.LoadedScenes;

    /// <summary>Called when the objects of a scene are awake.</summary>
    public static event Action<Scene, SceneMode> SceneLoaded
    {
        add => World.Current.SceneLoaded += value;
        remove => World.Current.SceneLoaded -= value;
    }

    /// <summary>The scene is installed with the game; others are assets.</summary>
    public static bool IsBuiltIn(string name) => World.Current.Assets.Installed.Locate(Folder + name, typeof(SceneObject), out _);

    public static Scene? Find(string name) => World.Current.LoadedScenes.FindLast(scene => scene.Name == name);

    public static void SetActive(Scene scene)
    {
        if (!World.Current.LoadedScenes.Contains(scene))
            throw new ArgumentException($"Scene \"{scene}\" is not loaded.");
        World.Current.ActiveScene = scene;
    }

    /// <summary>Loads an installed scene while the game goes on; it appears in the next frame at the earliest.</summary>
    public static SceneOperation LoadAsync(string name, SceneMode mode = SceneMode.Single) => Run(async () =>
    {
        if (!World.Current.SceneDrafts.Remove(name, out var draft) || draft.Content.Exception is not null) draft = new(Folder + name);
        draft.Room = Loop.LargeRoom;
        Open(name, await draft.Content, mode);
    });

    /// <summary>Other threads read what an installed scene will show.</summary>
    public static void ReadPictures(string name)
    {
        if (World.Current.Pauses != Pauses.Nowhere) _ = World.Current.Assets.Scout.ReadPicturesAsync(Folder + name);
    }

    /// <summary>Makes an installed scene ready beside whatever else happens, so that it opens at once later.</summary>
    /// <param name="room">In milliseconds: how much of each frame that may take. It can be changed until the scene is there.</param>
    public static void Prepare(string name, double room = Loop.SmallRoom)
    {
        if (!World.Current.SceneDrafts.TryGetValue(name, out var draft)) World.Current.SceneDrafts[name] = draft = new(Folder + name);
        draft.Room = room;
    }

    /// <summary>Ends the scene's objects. One scene always stays.</summary>
    public static SceneOperation UnloadAsync(string name) => Run(() =>
    {
        Close(Find(name) ?? throw new InvalidOperationException($"Scene \"{name}\" is not loaded."));
        return Task.CompletedTask;
    });

    /// <param name="content">Dormant; its children become the roots.</param>
    internal static Scene Open(string name, SceneObject content, SceneMode mode)
    {
        var world = World.Current;
        var before = mode == SceneMode.Single ? world.LoadedScenes.ToList() : [];
        var scene = new Scene(name);
        world.LoadedScenes.Add(scene);
        if (mode == SceneMode.Single) world.ActiveScene = scene;
        foreach (var old in before) Close(old);
        scene.TakeRoots(content);
        world.RaiseSceneLoaded(scene, mode);
        return scene;
    }

    internal static void Close(Scene scene)
    {
        var world = World.Current;
        if (world.LoadedScenes.Count == 1)
            throw new InvalidOperationException($"\"{scene}\" is the only scene: load another one first.");
        foreach (var root in scene.Roots.ToList()) root.DestroyNow();
        world.LoadedScenes.Remove(scene);
        if (world.ActiveScene == scene) world.ActiveScene = world.LoadedScenes[0];
    }

    /// <summary>Scenes come and go in the order in which that was asked for, however long each takes.</summary>
    static SceneOperation Run(Func<Task> change)
    {
        var operation = new SceneOperation();
        World.Current.SceneChange = RunAfter(World.Current.SceneChange);
        return operation;

        async Task RunAfter(Task before)
        {
            await Loop.NextFrame();
            await before;
            Exception? error = null;
            try
            {
                await change();
            }
            catch (Exception exception)
            {
                error = exception;
            }
            operation.End(error);
        }
    }
}
