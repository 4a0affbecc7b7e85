namespace Corvel;

/// <summary>The first thing in the program: makes the assets ready and gives way to the scene that starts the game.</summary>
public sealed class GameStart : Component
{
    const string BootScene = "Bootstrapper";

    protected override void OnStart() => StartAsync().Forget();

    static async Task StartAsync()
    {
        await Engine.Assets.InitializeAsync();
        await Scenes.LoadAsync(BootScene);
    }
}
