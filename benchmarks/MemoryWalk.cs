/*
 * Samples the working set of its own process at stops along a fixed route through one game, and
 * keeps the highest sample in a static field. Run opens the window, enters the game, walks the
 * screens, fights, and then walks the screens again at each window size. The peak is the highest
 * of these samples, so what rises and falls between two stops does not show in it.
 */
namespace Corvel.Benchmarks;

using Corvel.DevTools;

/// <summary>
/// Walks through all screens, ten fights and five sizes of the window, and prints what the program takes, in MB. Without a
/// graphics card that includes all pictures.
/// </summary>
static class MemoryWalk
{
    const int Fights = 10;
    const double Look = 1.5, Battle = 8;

    /// <summary>After so long only what is on the screen is kept.</summary>
    const double Rest = 6;

    static readonly (int Width, int Height)[] Sizes = [(540, 960), (720, 1280), (1600, 900), (900, 1900), (1080, 1920)];

    static readonly string[] Places = ["RosterState", "BasementState", "BrenmoorState", "StoryState"];

    static readonly string[] Screens =
        ["MissionDetailsState", "TeamSelectionState", "StoryChapterSelectionState", "CharacterDetailsState", "CharacterPromotionState", "InventoryState", "TaskListState", "InboxNewsState"];

    static long peak;

    public static int Run(string[] arguments)
    {
        Log.Written -= Log.WriteToConsole;
        using var game = new SeenGame(PreparedPlayer.AllOpen, frame: 1 / 15f);
        game.Open(1080, 1920);
        game.Game.Enter();
        game.Game.Play(Rest);
        Print("map", Measure());
        WalkThroughScreens(game);
        for (var fight = 0; fight < Fights; fight++)
        {
            game.Fight();
            SeenGame.LetFight();
            game.Game.Play(Battle);
            Measure();
            game.Go("StoryState");
            game.Game.Play(Look);
        }
        foreach (var (width, height) in Sizes)
        {
            game.Resize(width, height);
            WalkThroughScreens(game);
        }
        game.Game.Play(Rest);
        // Taken before the peak is printed, so that this last sample counts in it too.
        var after = Measure();
        Print("peak", peak);
        Print("after", after);
        return 0;
    }

    static void WalkThroughScreens(SeenGame game)
    {
        foreach (var screen in Screens)
        {
            game.Game.Open(screen);
            game.Game.Play(Look);
            Measure();
            game.Go("StoryState");
        }
        foreach (var place in Places)
        {
            game.Go(place);
            game.Game.Play(Look);
            Measure();
        }
    }

    static long Measure()
    {
        // A Process object keeps the figures it has read, so a new one for each sample gives the
        // present number, and both reads below agree.
        using var process = System.Diagnostics.Process.GetCurrentProcess();
        peak = Math.Max(peak, process.WorkingSet64);
        return process.WorkingSet64;
    }

    /// <summary>
    /// The shift divides by 1,048,576 and drops the remainder: 314,572,800 bytes print as 300 MB,
    /// one byte less as 299.
    /// </summary>
    static void Print(string name, long bytes) => Console.WriteLine($"{name}: {bytes >> 20} MB");
}
