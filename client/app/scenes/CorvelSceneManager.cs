namespace Corvel;

/// <summary>Keeps the scenes of the home screens once they are loaded, until a battle or the way out of the game needs their room.</summary>
public sealed class CorvelSceneManager : ISceneManager
{
    static readonly string[] MainScenes = ["Roster", "Basement", "Story"];
    static readonly string[] StatesToUnloadMainScenes = ["CombatState", "MainState"];

    readonly Dictionary<string, AssetHandle<Scene>> _scenesLoadedFromAddressables = [];

    /// <summary>Scenes live on their own here; nobody is to count on this list.</summary>
    public IEnumerable<string> LoadedScenes => [];

    public async Task LoadScene(string sceneName, IApplicationState? state, SceneMode mode)
    {
        if (state is NodraState { Id: var id } && StatesToUnloadMainScenes.Contains(id))
            await Task.WhenAll(MainScenes.Select(UnloadSceneInternal));

        if (Scenes.IsBuiltIn(sceneName)) await Scenes.LoadAsync(sceneName, mode);
        else if (!_scenesLoadedFromAddressables.ContainsKey(sceneName))
        {
            var handle = Engine.Assets.LoadSceneAsync(sceneName, mode);
            await handle.Task;
            _scenesLoadedFromAddressables[sceneName] = handle;
        }
    }

    public Task UnloadScene(string sceneName, IApplicationState? state) =>
        MainScenes.Contains(sceneName) ? Task.CompletedTask : UnloadSceneInternal(sceneName);

    async Task UnloadSceneInternal(string sceneName)
    {
        if (_scenesLoadedFromAddressables.Remove(sceneName, out var handle)) await Engine.Assets.UnloadSceneAsync(handle);
        else if (Scenes.IsBuiltIn(sceneName) && Scenes.Find(sceneName) is not null) await Scenes.UnloadAsync(sceneName);
        else return;
        // The curtain is closed: nobody sees that it takes a moment.
        Engine.Assets.UnloadUnused();
    }
}
