/*
 * Loads the scene that a state names beside those already open, makes it the active one and
 * returns it as the presentation. Unloading goes by the state's scene name, not by that
 * presentation.
 */
namespace Orlend.Sdk.StateManagement;

/// <summary>Shows a state that is a scene of its own.</summary>
public sealed class PlexaSceneTransitionHandler : DefaultStateTransition
{
    public override async Task<object?> LoadAsync(IApplicationState newState, CancellationToken cancellationToken, bool immediate)
    {
        var name = ((ISceneState)newState).SceneName;
        await Scenes.LoadAsync(name, SceneMode.Additive);
        return Activate(name);
    }

    /// <summary>
    /// A state without a scene is passed over here, while loading and switching cast and so require
    /// an ISceneState.
    /// </summary>
    public override async Task UnloadAsync(IApplicationState currentState, object? presentation, CancellationToken cancellationToken, bool immediate)
    {
        if (currentState is ISceneState scene) await Scenes.UnloadAsync(scene.SceneName);
    }

    public override async Task<object?> SwitchAsync(
        IApplicationState oldState, IApplicationState newState, object? oldPresentation, CancellationToken cancellationToken, bool immediate)
    {
        var name = ((ISceneState)newState).SceneName;
        // Both calls are made before either is awaited, so unloading and loading may overlap;
        // activation waits for both.
        var (unloading, loading) = (Scenes.UnloadAsync(((ISceneState)oldState).SceneName), Scenes.LoadAsync(name, SceneMode.Additive));
        await Task.WhenAll(unloading.Task, loading.Task);
        return Activate(name);
    }

    static Scene Activate(string name)
    {
        var scene = Scenes.Find(name)!;
        Scenes.SetActive(scene);
        return scene;
    }
}
