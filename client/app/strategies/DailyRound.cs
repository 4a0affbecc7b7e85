namespace Corvel;

/// <summary>
/// Starts over whatever starts over with a day, week or month: what is due when the game starts, and the rest while it runs. The
/// login comes last, so that it counts for the new day.
/// </summary>
public sealed class DailyRound
{
    const string ScheduleId = "DailyRound";

    readonly List<(Func<long> Next, Action Reset)> _cycles = [];
    (Func<long> Next, Action Reset) _login;

    [Inject] ICommandPipeline _commandPipeline = null!;
    [Inject] ICorvelScheduler _scheduler = null!;

    /// <param name="next">When it starts over next, in Unix milliseconds. That moment itself still belongs to the time before.</param>
    /// <param name="reset">Must move that moment on.</param>
    public void Add(Func<long> next, Action reset) => _cycles.Add((next, reset));

    public void AddLogin(Func<long> next, Action login) => _login = (next, login);

    /// <summary>Runs what is due, and comes back by itself when the next thing is.</summary>
    public void Run()
    {
        List<(Func<long> Next, Action Reset)> all = [.. _cycles, _login];
        foreach (var (next, reset) in all)
            if (next() < _commandPipeline.Time) reset();
        Schedule(all.Min(cycle => cycle.Next()) + 1);
    }

    /// <summary>Looks in the next frame whether anything is due. For those who notice in the middle of a command.</summary>
    public void RunSoon() => Schedule(0);

    void Schedule(long time)
    {
        _scheduler.UnscheduleAction(ScheduleId);
        _scheduler.ScheduleAction(ScheduleId, time, Run);
    }
}
