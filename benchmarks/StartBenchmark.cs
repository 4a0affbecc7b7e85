namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Globalization;
using Corvel.DevTools;

/// <summary>
/// Starts the game anew again and again for somebody who has played before, and tells after how many seconds the title page
/// stands, PLAY leads on and the map is there for somebody who touches it at once. Beside other programs the processor time tells more than the clock.
/// </summary>
static class StartBenchmark
{
    const int Starts = 5;
    const string Prepare = "prepare", Measure = "measure";

    public static int Run(string[] arguments)
    {
        if (arguments is [var task, var folder]) return PlayOnce(folder, isPrepared: task == Measure);
        folder = AppFolders.Temporary().Persistent;
        Start(Prepare, folder);
        var times = Enumerable.Range(0, Starts).Select(_ => Start(Measure, folder)).ToList();
        Directory.Delete(folder, recursive: true);
        Print("title", 0);
        Print("play", 2);
        Print("map", 4);
        return 0;

        void Print(string name, int column) => Console.WriteLine(
            $"{name}: {Median(column):0.00} s (processor {Median(column + 1):0.00})");

        double Median(int column) => times.Select(time => time[column]).Order().ElementAt(Starts / 2);
    }

    /// <summary>In a process of its own: only the first start of a program is slow.</summary>
    static double[] Start(string task, string folder)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet")
            start.ArgumentList.Add(typeof(StartBenchmark).Assembly.Location);
        foreach (var argument in (string[])["start", task, folder]) start.ArgumentList.Add(argument);
        using var process = Process.Start(start)!;
        var said = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"The game did not start. {said}");
        return [.. said.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(number => double.Parse(number, CultureInfo.InvariantCulture))];
    }

    static int PlayOnce(string folder, bool isPrepared)
    {
        Log.Written -= Log.WriteToConsole;
        using var program = Process.GetCurrentProcess();
        KnownTypes.Register(typeof(DataContext).Assembly);
        PictureLayers.Define();
        var folders = AppFolders.Temporary() with { Persistent = folder, Cache = Path.Combine(folder, "cache") };
        using var world = new World(folders);
        Prefs.SetInt(CommandContextStrategy.OfflineKey, 1);
        using var window = GameWindow.OpenUnseen(world, 1080, 1920);
        if (!isPrepared) PlayerDesk.Open().BeginAs(PreparedPlayer.Chapter1);
        SceneObject.Create("GameStart").Add<GameStart>();

        Until(() => Screens is { ChangingState: false } screens && screens.GetCurrentState()?.Id == "MainState");
        Tell();
        // Touched as soon as it is there, the button leads on when the game is ready.
        _ = World.Find<TitleViewController>()!.Play(new());
        Until(() => Screens!.ChangingState);
        Tell();
        Until(() => Screens is { ChangingState: false } screens && screens.GetCurrentState()?.Id == "StoryState");
        Tell();
        world.TellAll(AppEvent.Quitting);
        return 0;

        void Tell() => Console.Write(string.Create(CultureInfo.InvariantCulture,
            $"{(DateTime.Now - program.StartTime).TotalSeconds:0.000} {Environment.CpuUsage.TotalTime.TotalSeconds:0.000} "));
    }

    static IStateMachine? Screens => World.Find<Bootstrapper>()?.IocContainer?.GetSingleton<IStateMachine>();

    static void Until(Func<bool> condition)
    {
        var clock = Stopwatch.StartNew();
        for (var last = 0.0; !condition();)
        {
            var now = clock.Elapsed.TotalSeconds;
            Loop.Step((float)Math.Min(now - last, .1));
            last = now;
            Thread.Sleep(1);
        }
    }
}
