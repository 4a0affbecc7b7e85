namespace Corvel.Benchmarks;

using Corvel.DevTools;

/// <summary>Tells how long screens with lists take to open, for somebody with a few heroes and for somebody with hundreds.</summary>
static class Openings
{
    const int Tries = 5;
    static readonly string[] s_screens = ["RosterState", "CharacterPromotionState", "InventoryState", "CharacterCatalogState"];

    public static int Run(string[] args)
    {
        Log.Written -= Log.WriteToConsole;
        foreach (var player in (PreparedPlayer[])[PreparedPlayer.Chapter1, PreparedPlayer.Full])
        {
            using var game = new QuietGame().Start(player);
            game.Enter();
            game.Play(2);
            Console.WriteLine($"{game.Player.MainInventory.Characters.Count()} heroes");
            foreach (var screen in s_screens) Console.WriteLine($"  {screen}: {Enumerable.Range(0, Tries).Min(_ => Open(game, screen)):0} ms");
        }
        return 0;
    }

    /// <summary>Until it stands there, without drawing. Beside other programs the time of all cores tells more than the clock.</summary>
    static double Open(QuietGame game, string screen)
    {
        var screens = game.Services.GetRequiredSingleton<IStateMachine>();
        var before = Environment.CpuUsage.TotalTime;
        var opening = screens.EnterAsync(screen);
        game.Until(() => opening.IsCompleted);
        var taken = Environment.CpuUsage.TotalTime - before;
        var closing = screens.ExitAsync();
        game.Until(() => closing.IsCompleted);
        game.Play(1);
        return taken.TotalMilliseconds;
    }
}
