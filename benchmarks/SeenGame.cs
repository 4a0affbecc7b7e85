namespace Corvel.Benchmarks;

using Corvel.DevTools;

/// <summary>The whole game, and from <see cref="Open"/> on a window that nobody sees, drawn as on a player's machine.</summary>
sealed class SeenGame : IDisposable
{
    readonly float frame;
    readonly QuietGame game;
    GameWindow? window;

    /// <param name="frame">Seconds of play in one picture.</param>
    public SeenGame(PreparedPlayer player, float frame = 1 / 60f)
    {
        this.frame = frame;
        game = new QuietGame(frame).Start(player);
    }

    public QuietGame Game => game;

    public IStateMachine Screens => game.Services.GetRequiredSingleton<IStateMachine>();

    public void Open(int width, int height)
    {
        window = GameWindow.OpenUnseen(World.Current, width, height);
        if (!window.IsAccelerated) Console.WriteLine("drawn without OpenGL");
    }

    public void Resize(int width, int height)
    {
        window!.Resize(width, height);
        window.Refresh();
    }

    /// <summary>Opens a place, which takes the place of all other screens.</summary>
    public void Go(string place) => Wait(Screens.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath(place)));

    /// <summary>Begins the next fight of the story and waits for the player's first move.</summary>
    public void Fight()
    {
        game.ChooseMission();
        Screens.GoToStateAsync(new StateRouting().WithPath("MetaState").WithPath("CombatState"));
        game.Until(() => game.State == "CombatState" && World.Find<BattleSceneSetup>() is { InputLocked: false });
    }

    /// <summary>The team goes on by itself.</summary>
    public static void LetFight() => World.Find<CombatStateController>()!.HandleStartAutoBattlerClientCommand(new());

    /// <summary>One frame without the waiting for what other threads do.</summary>
    public void Step()
    {
        game.Clock.Advance(frame);
        Loop.Step(frame);
    }

    void Wait(Task change)
    {
        game.Until(() => change.IsCompleted);
        change.GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        game.Dispose();
        window?.Dispose();
    }
}
