/*
 * Loads built-in scenes through Scenes and others through Assets, whose handles it keeps by name
 * because unloading needs them. A name joins LoadedScenes after its load has finished and leaves
 * after its unload has.
 */
namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>Loads what it is asked for: scenes that are installed with the game, or else assets.</summary>
public sealed class LocalSceneManager : ISceneManager
{
    readonly Dictionary<string, AssetHandle<Scene>> _scenesLoadedFromAddressables = [];
    readonly HashSet<string> _scenesLoaded = [];

    public IEnumerable<string> LoadedScenes => _scenesLoaded;

    public async Task LoadScene(string sceneName, IApplicationState? state, SceneMode mode)
    {
        if (Scenes.IsBuiltIn(sceneName)) await Scenes.LoadAsync(sceneName, mode);
        else
        {
            // One name can hold one handle, so a repeated load is refused before the asset is
            // requested; built-in scenes skip this check.
            if (_scenesLoadedFromAddressables.ContainsKey(sceneName))
                throw new ArgumentException($"Scene {sceneName} is loaded already");
            var handle = Assets.LoadSceneAsync(sceneName, mode);
            await handle.Task;
            _scenesLoadedFromAddressables.Add(sceneName, handle);
        }
        _scenesLoaded.Add(sceneName);
    }

    public async Task UnloadScene(string sceneName, IApplicationState? state)
    {
        // A name without a handle is taken for a built-in scene.
        if (_scenesLoadedFromAddressables.Remove(sceneName, out var handle)) await Assets.UnloadSceneAsync(handle);
        else await Scenes.UnloadAsync(sceneName);
        _scenesLoaded.Remove(sceneName);
    }
}
