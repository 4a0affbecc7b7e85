namespace Corvel.Tests;

/// <summary>
/// The time of a game that is played as fast as the machine can. Whoever waits for a while waits for that time as well; with real
/// seconds, equal seeds would go different ways.
/// </summary>
public sealed class PlayedClock : ManualClock
{
    readonly List<Alarm> alarms = [];

    public override void Advance(double seconds)
    {
        base.Advance(seconds);
        List<Alarm> due;
        lock (alarms)
        {
            due = alarms.FindAll(alarm => alarm.Due <= GetUtcNow());
            alarms.RemoveAll(due.Contains);
        }
        foreach (var alarm in due) alarm.Ring();
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var alarm = new Alarm(this, callback, state);
        alarm.Change(dueTime, period);
        return alarm;
    }

    sealed class Alarm(PlayedClock clock, TimerCallback callback, object? state) : ITimer
    {
        TimeSpan period;

        public DateTimeOffset Due { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock.alarms)
            {
                clock.alarms.Remove(this);
                this.period = period;
                if (dueTime == Timeout.InfiniteTimeSpan) return true;
                Due = clock.GetUtcNow() + dueTime;
                clock.alarms.Add(this);
            }
            return true;
        }

        /// <summary>As real timers do, beside the game.</summary>
        public void Ring()
        {
            ThreadPool.UnsafeQueueUserWorkItem(_ => callback(state), null);
            if (period > TimeSpan.Zero) Change(period, period);
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
