namespace Corvel.Extensions;

public static class AsyncExtensions
{
    /// <summary>
    /// A task to race others against: it ends, cancelled, when the token is. A token that nobody can cancel gives a completed one.
    /// </summary>
    public static Task AsTask(this CancellationToken token)
    {
        if (!token.CanBeCanceled) return Task.CompletedTask;
        token.ThrowIfCancellationRequested();
        var cancelled = new TaskCompletionSource();
        token.Register(() => cancelled.TrySetCanceled(token));
        return cancelled.Task;
    }
}
