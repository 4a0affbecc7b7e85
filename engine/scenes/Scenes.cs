namespace Corvel.Engine;

/// <summary>The loaded scenes, in the order in which they were loaded.</summary>
public static class Scenes
{
    /// <summary>New objects without a parent go here.</summary>
    public static Scene Active => World.Current.ActiveScene;

    /// <summary>Holds what outlives the loading of scenes.</summary>
    public static Scene Survivors => World.Current.Survivors;

    public static IReadOnlyList<Scene> Loaded => World.Current.LoadedScenes;
}
