namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>Loads and unloads scenes by name on behalf of states.</summary>
public interface ISceneManager
{
    Task LoadScene(string sceneName, IApplicationState? state, SceneMode mode);

    Task UnloadScene(string sceneName, IApplicationState? state);

    IEnumerable<string> LoadedScenes { get; }
}
