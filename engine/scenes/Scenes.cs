namespace Corvel.Engine;

using System.Xml.Linq;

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
    public static SceneOperation LoadAsync(string name, SceneMode mode = SceneMode.Single) => Run(() =>
    {
        var template = Resources.Load<SceneObject>(Folder + name) ?? throw new InvalidKeyException($"There is no scene \"{name}\".");
        Open(name, template, mode);
    });

    /// <summary>
    /// Reads the parts of an installed scene, one in each frame, so that it opens at once later. They stay in memory for as
    /// long as somebody holds what comes back.
    /// </summary>
    public static async Task<IReadOnlyList<SceneObject>> ReadAheadAsync(string name, CancellationToken token)
    {
        var parts = new List<SceneObject>();
        foreach (var part in XElement.Load(Path.Combine(AppInfo.PackagedPath, Folder, name + ".xml")).Elements())
        {
            await Loop.NextFrame();
            if (token.IsCancellationRequested) break;
            if ((string?)part.Attribute("template") is { } address && Resources.Load<SceneObject>(address) is { } template)
                parts.Add(template);
        }
        return parts;
    }

    /// <summary>Ends the scene's objects. One scene always stays.</summary>
    public static SceneOperation UnloadAsync(string name) => Run(() =>
        Close(Find(name) ?? throw new InvalidOperationException($"Scene \"{name}\" is not loaded.")));

    internal static Scene Open(string name, SceneObject template, SceneMode mode)
    {
        var world = World.Current;
        var before = mode == SceneMode.Single ? world.LoadedScenes.ToList() : [];
        var content = Copier.Copy(template);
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

    static SceneOperation Run(Action change)
    {
        var operation = new SceneOperation();
        _ = RunNextFrame();
        return operation;

        async Task RunNextFrame()
        {
            await Loop.NextFrame();
            Exception? error = null;
            try
            {
                change();
            }
            catch (Exception exception)
            {
                error = exception;
            }
            operation.End(error);
        }
    }
}
