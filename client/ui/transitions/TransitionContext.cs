namespace Corvel.Transitions;

/// <summary>What an effect works on, and the scene that it covers the loading of.</summary>
public sealed class TransitionContext(RawImage picture, Material material, ISceneManager? sceneManager, string? sceneName, IApplicationState? state)
{
    static readonly Texture Nothing = new("Nothing", 1, 1);

    public Material Material { get; } = material;

    public Task LoadNextScene() =>
        sceneName is null || sceneManager is null ? Task.CompletedTask : sceneManager.LoadScene(sceneName, state, SceneMode.Additive);

    /// <summary>Before anything behind the picture can be seen: completes when all of that is painted.</summary>
    public async Task RevealAsync()
    {
        await Stage.Current.WhenWholeAsync();
        Stage.Current.OpenCurtain(picture.Owner);
    }

    /// <summary>Takes the picture of the last screen away.</summary>
    public void CreateTransparentTexture() => picture.Texture = Nothing;
}
