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

    static double[] Start(string task, string folder) =>
        [.. OwnProcess.Run("start", task, folder).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(number => double.Parse(number, CultureInfo.InvariantCulture))];

    static int PlayOnce(string folder, bool isPrepared)
    {
        Log.Written -= Log.WriteToConsole;
        using var program = Process.GetCurrentProcess();
        using var game = new LiveGame(folder, isPrepared ? null : PreparedPlayer.Chapter1);
        LiveGame.Start();

        Until(() => LiveGame.State == "MainState");
        Tell();
        // Touched as soon as it is there, the button leads on when the game is ready.
        _ = World.Find<TitleViewController>()!.Play(new());
        Until(() => LiveGame.Screens!.ChangingState);
        Tell();
        Until(() => LiveGame.State == "StoryState");
        Tell();
        return 0;

        void Until(Func<bool> condition)
        {
            while (!condition())
            {
                game.Step();
                game.Rest();
            }
        }

        void Tell() => Console.Write(string.Create(CultureInfo.InvariantCulture,
            $"{(DateTime.Now - program.StartTime).TotalSeconds:0.000} {Environment.CpuUsage.TotalTime.TotalSeconds:0.000} "));
    }
}
