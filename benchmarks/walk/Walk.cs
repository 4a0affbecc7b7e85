namespace Corvel.Benchmarks;

using System.Diagnostics;
using Corvel.DevTools;

/// <summary>
/// Walks through the whole game twice, by the clock: every place, popup, film and fight. Tells each frame in which it stood still and
/// why, and how long each way took until the player could go on.
/// </summary>
sealed class Walk : IDisposable
{
    /// <summary>Milliseconds in one frame. More, and somebody who knows the way notices; at the first time everybody.</summary>
    const double Noticed = 50, NoticedByAll = 100;

    const string Prepare = "prepare", ByProcessor = "processor";

    readonly LiveGame game;
    readonly FrameWatch watch;
    readonly List<string> stops = [];
    Tally tally = new();

    /// <param name="player">None: whoever is kept in the folder.</param>
    Walk(string folder, PreparedPlayer? player, bool byProcessor)
    {
        watch = new(byProcessor);
        game = new(folder, player);
    }

    /// <summary>
    /// Takes a prepared player, and names of ways or parts of them: "AllOpen Portal Newsreel". With "processor" only the time counts in
    /// which the game's thread works; beside other programs that tells more than the clock.
    /// </summary>
    public static int Run(string[] arguments)
    {
        Log.Written -= Log.WriteToConsole;
        Log.Written += static line => { if (line.Level == Engine.LogLevel.Error) Console.WriteLine($"error: {line.Text}\n{line.Trace}"); };
        if (arguments is [Prepare, var place, var name])
        {
            using var first = new Walk(place, PreparedPlayer.All.First(known => known.Name == name), byProcessor: false);
            new Ways(first).Begin();
            return 0;
        }

        var byProcessor = arguments.Contains(ByProcessor);
        var words = arguments.Where(static word => word != ByProcessor).ToList();
        var player = PreparedPlayer.All.FirstOrDefault(known => words.Remove(known.Name)) ?? PreparedPlayer.AllOpen;
        var folder = AppFolders.Temporary().Persistent;
        Console.Write(OwnProcess.Run("walk", Prepare, folder, player.Name));
        try
        {
            using var walk = new Walk(folder, player: null, byProcessor);
            return walk.Go(words);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    int Go(List<string> words)
    {
        if (!game.IsAccelerated) Console.WriteLine("drawn without OpenGL");
        var ways = new Ways(this);
        Tell(ways.Title);
        var afterTitle = tally = new();
        Tell(ways.Play);
        var all = ways.FindAll();
        var chosen = all.Where(way => words.Count == 0 || words.Exists(word => way.Name.Contains(word, StringComparison.OrdinalIgnoreCase))).ToList();
        if (chosen.Count == 0) throw new ArgumentException($"No way is called so. There are {string.Join(", ", all.Select(way => way.Name))}.");
        foreach (var way in chosen) Tell(way);
        Console.WriteLine("--- again ---");
        tally = new();
        foreach (var way in chosen) Tell(way);
        Console.WriteLine($"first time, over {NoticedByAll} ms: {afterTitle.Over(NoticedByAll)}; beyond OpenGL: {afterTitle.Over(NoticedByAll, withOpenGL: false)}");
        Console.WriteLine($"beyond OpenGL, over {Noticed} ms: {tally.Over(Noticed, withOpenGL: false)}");
        Console.WriteLine($"over {Noticed} ms: {tally.Over(Noticed)}");
        return 0;

        void Tell(Way way)
        {
            stops.Clear();
            var begin = Stopwatch.GetTimestamp();
            var result = "";
            try
            {
                way.Go();
                result = $"{Stopwatch.GetElapsedTime(begin).TotalSeconds:0.00} s";
                way.Look();
            }
            catch (Exception exception)
            {
                result = $"nobody gets there: {exception.Message}";
            }
            if (LiveGame.State != "MainState") ways.GoToMap();
            Console.WriteLine($"{way.Name}: {result}");
            foreach (var stop in stops) Console.WriteLine($"  {stop}");
        }
    }

    // --- How one walks ---

    /// <summary>Begins something within a frame, as a touch would, and plays until it is done.</summary>
    public void Do(Func<Task> action)
    {
        Task? task = null;
        Loop.Context.Post(_ => task = action(), null);
        Until(() => task is { IsCompleted: true });
        task!.GetAwaiter().GetResult();
    }

    public void Play(double seconds)
    {
        for (var begin = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(begin).TotalSeconds < seconds;) Step();
    }

    /// <exception cref="TimeoutException">It did not happen within two minutes.</exception>
    public void Until(Func<bool> condition)
    {
        for (var begin = Stopwatch.GetTimestamp(); !condition();)
        {
            if (Stopwatch.GetElapsedTime(begin).TotalMinutes > 2) throw new TimeoutException($"The game stands still in state \"{LiveGame.State}\".");
            Step();
        }
    }

    void Step()
    {
        watch.Measure(game.Step);
        if (watch.Length > Noticed)
        {
            tally.Frames.Add((watch.Length, watch.OpenGL));
            stops.Add($"{watch.Length:0} ms (OpenGL {watch.OpenGL:0}): {watch.Explain()}");
        }
        game.Rest();
    }

    public void Dispose() => game.Dispose();

    /// <summary>The frames of one round in which the game stood still.</summary>
    sealed class Tally
    {
        public List<(double Length, double OpenGL)> Frames { get; } = [];

        public string Over(double limit, bool withOpenGL = true)
        {
            var over = Frames.Select(frame => withOpenGL ? frame.Length : frame.Length - frame.OpenGL).Where(length => length > limit).ToList();
            return $"{over.Count} frames, {over.Sum():0} ms";
        }
    }
}
