namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>Beside the controller of a state: names the scenes that are there as long as the state is active.</summary>
public sealed class StateSceneLoader : Component
{
    [Inject] ISceneManager _sceneManager = null!;

    public List<string> SceneNames { get; set; } = [];

    public Task LoadScenesAsync(IApplicationState state) =>
        Task.WhenAll([.. SceneNames.Select(name => _sceneManager.LoadScene(name, state, SceneMode.Additive))]);

    public Task UnloadScenesAsync(IApplicationState state) =>
        Task.WhenAll([.. SceneNames.Select(name => _sceneManager.UnloadScene(name, state))]);
}
