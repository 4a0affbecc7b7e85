namespace Corvel.Engine;

/// <summary>The code that waits for a frame, for the end of one, or for a point in time.</summary>
sealed class Waits(Clock clock)
{
    sealed class Timer(double due, long number, bool unscaled, CancellationToken token)
    {
        public readonly double Due = due;
        public readonly long Number = number;
        public readonly bool Unscaled = unscaled;
        public readonly CancellationToken Token = token;
        public readonly TaskCompletionSource<bool> Done = new();
    }

    public readonly List<(Action Continue, int Frame)> Frames = [];
    public readonly List<(Action Continue, int Frame)> FrameEnds = [];

    readonly List<Timer> timers = [];
    readonly List<Timer> finished = [];
    readonly List<Action> ready = [];
    long begun;

    public Task<bool> Start(double seconds, bool unscaled, CancellationToken token)
    {
        if (token.IsCancellationRequested) return Task.FromResult(false);
        if (seconds <= 0) return Task.FromResult(true);
        var timer = new Timer((unscaled ? clock.UnscaledNow : clock.Now) + seconds, begun++, unscaled, token);
        timers.Add(timer);
        return timer.Done.Task;
    }

    public void RunTimers()
    {
        if (timers.Count == 0) return;
        foreach (var timer in timers)
            if (timer.Token.IsCancellationRequested || IsDue(timer)) finished.Add(timer);
        if (finished.Count == 0) return;

        timers.RemoveAll(finished.Contains);
        // The earliest first; equal ones in the order in which the waits began.
        finished.Sort(static (a, b) => (a.Due, a.Number).CompareTo((b.Due, b.Number)));
        foreach (var timer in finished)
        {
            using var work = Work.Begin(WorkKind.GoingOn, timer.Done.Task);
            timer.Done.SetResult(!timer.Token.IsCancellationRequested);
        }
        finished.Clear();
    }

    // A microsecond of tolerance: ten frames of 0.1 s make a second, whatever the sum of floats says.
    bool IsDue(Timer timer) => timer.Due <= (timer.Unscaled ? clock.UnscaledNow : clock.Now) + 1e-6;

    /// <summary>Continues what waits in a queue for this frame or an earlier one, in the order of arrival.</summary>
    public void Run(List<(Action Continue, int Frame)> queue)
    {
        if (queue.Count == 0) return;
        var kept = 0;
        for (var i = 0; i < queue.Count; i++)
        {
            if (queue[i].Frame <= clock.Frame) ready.Add(queue[i].Continue);
            else queue[kept++] = queue[i];
        }
        queue.RemoveRange(kept, queue.Count - kept);

        foreach (var next in ready)
        {
            using var work = Work.Begin(WorkKind.GoingOn, next);
            try
            {
                next();
            }
            catch (Exception exception)
            {
                Log.Error("Code that went on after a wait failed", exception);
            }
        }
        ready.Clear();
    }
}
