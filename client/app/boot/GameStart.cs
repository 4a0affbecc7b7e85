namespace Corvel;

/// <summary>The first thing in the program: makes the assets ready and gives way to the scene that starts the game.</summary>
public sealed class GameStart : Component
{
    const string BootScene = "Bootstrapper", Surround = "places/Surround";

    /// <summary>With which the program was opened; empty when it was opened without one.</summary>
    public string Link { get; set; } = "";

    /// <summary>Another start has handed over its link.</summary>
    public static void Follow(string link)
    {
        if (World.Find<Bootstrapper>() is { } game) game.Link = link;
        else World.Find<GameStart>()!.Link = link;
    }

    protected override void OnStart() => StartAsync().Forget();

    async Task StartAsync()
    {
        Stage.Current.Surround = Resources.Load<Sprite>(Surround);
        await Scenes.LoadAsync(BootScene);
        World.Find<Bootstrapper>()!.Link = Link;
    }
}
