namespace Corvel.Benchmarks;

using System.Diagnostics;
using System.Globalization;

/// <summary>Lets players with different habits come back every day for a year, and tells on which day each made the great steps.</summary>
static class GrowthBenchmark
{
    const int DefaultDays = 365;

    static readonly (string Name, Habits Habits)[] s_players =
    [
        ("the wireless and the table", Habits.None),
        ("with tasks, errands and the gate", Habits.Tasks | Habits.Errands | Habits.Gate),
        ("with everything", Habits.Everything),
    ];

    /// <summary>Takes the number of days.</summary>
    public static int Run(string[] args)
    {
        var days = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : DefaultDays;
        var started = Stopwatch.GetTimestamp();
        var players = s_players.AsParallel().AsOrdered().Select(player => (player.Name, Player: Play(player.Habits, days))).ToList();
        foreach (var (name, player) in players) Print(name, player);
        Console.WriteLine($"seconds: {Stopwatch.GetElapsedTime(started).TotalSeconds:F0}");
        return players.Sum(player => player.Player.Refused);
    }

    static FaithfulPlayer Play(Habits habits, int days)
    {
        var player = new FaithfulPlayer(habits);
        for (var day = 1; day <= days; day++) player.Play(day);
        return player;
    }

    static void Print(string name, FaithfulPlayer player)
    {
        Console.WriteLine($"--- {name} ---");
        foreach (var (step, day) in player.Steps) Console.WriteLine($"{step}: {(day == 0 ? "never" : day)}");
        Console.WriteLine($"level: {player.TrackLevel}");
        Console.WriteLine($"longest wait: {player.LongestWait.Days} days, for level {player.LongestWait.Level}");
        foreach (var (currency, days) in player.DaysWithout)
            Console.WriteLine($"{currency}: on {days} days too little for the next level of the road, {player.Player.MainInventory.GetAmountWithDefinitionId(currency)} left");
        Console.WriteLine($"refused: {player.Refused}");
        Console.WriteLine($"state: {player.DescribeState()}");
    }
}
