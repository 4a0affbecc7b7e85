namespace Corvel;

/// <summary>The first thing in the program: makes the assets ready and gives way to the scene that starts the game.</summary>
public sealed class GameStart : Component
{
    const string BootScene = "Bootstrapper", Surround = "places/Surround";

    /// <summary>Between two tries.</summary>
    const int PauseMilliseconds = 1000;

    /// <summary>With which the program was opened; empty when it was opened without one.</summary>
    public string Link { get; set; } = "";

    /// <summary>Another start has handed over its link.</summary>
    public static void Follow(string link)
    {
        if (World.Find<Bootstrapper>() is { } game) game.Link = link;
        else World.Find<GameStart>()!.Link = link;
    }

    protected override void OnStart() => StartAsync().Forget();

    /// <summary>Nothing is there yet that could tell the player what is wrong: so it tries until whoever holds a file lets go.</summary>
    async Task StartAsync()
    {
        while (!await TryStartAsync()) await Loop.Delay(PauseMilliseconds);
        World.Find<Bootstrapper>()!.Link = Link;
    }

    async Task<bool> TryStartAsync()
    {
        try
        {
            Stage.Current.Surround = Resources.Load<Sprite>(Surround);
            await Scenes.LoadAsync(BootScene);
            return true;
        }
        // As soon as the scene stands, this object is gone: a second one would be a second game.
        catch (Exception exception) when (IsAlive)
        {
            Log.Error("The first scene cannot be loaded", exception);
            return false;
        }
    }
}
