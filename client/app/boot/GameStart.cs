namespace Corvel;

/// <summary>The first thing in the program: makes the assets ready and gives way to the scene that starts the game.</summary>
public sealed class GameStart : Component
{
    const string BootScene = "Bootstrapper", Surround = "places/Surround";

    /// <summary>With which the program was opened; empty when it was opened without one.</summary>
    public string Link { get; set; } = "";

    protected override void OnStart() => StartAsync().Forget();

    async Task StartAsync()
    {
        Stage.Current.Surround = Resources.Load<Sprite>(Surround);
        await Scenes.LoadAsync(BootScene);
        World.Find<Bootstrapper>()!.Link = Link;
    }
}
