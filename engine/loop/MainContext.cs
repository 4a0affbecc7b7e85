namespace Corvel.Engine;

using System.Collections.Concurrent;

/// <summary>Brings awaited code back to the main thread, once a frame.</summary>
sealed class MainContext : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> posted = new();
    readonly Thread thread = Thread.CurrentThread;

    public override void Post(SendOrPostCallback d, object? state) => posted.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (Thread.CurrentThread == thread)
        {
            d(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(_ =>
        {
            try { d(state); }
            finally { done.Set(); }
        }, null);
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Runs what is waiting now; what that posts in turn waits for the next frame.</summary>
    public void RunPosted()
    {
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var next); left--)
        {
            using var work = Work.Begin(WorkKind.GoingOn, next.State);
            try
            {
                next.Call(next.State);
            }
            catch (Exception exception)
            {
                Log.Error("Code that went on after a wait failed", exception);
            }
        }
    }
}
