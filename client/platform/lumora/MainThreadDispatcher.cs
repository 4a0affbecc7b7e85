namespace Corvel.Lumora;

using System.Collections.Concurrent;

/// <summary>
/// Calls the platform on the game's own thread, once in each frame, for callers from anywhere. Their tasks end as the calls do.
/// </summary>
public sealed class MainThreadDispatcher : IDisposable
{
    readonly ConcurrentQueue<(Action Execute, Action Cancel)> _queue = [];

    public Task ExecuteAsync(Action action, CancellationToken cancellationToken) => ExecuteAsync(
        () =>
        {
            action();
            return true;
        }, cancellationToken);

    /// <summary>Who has given up before its turn comes is not called.</summary>
    public Task<TResult> ExecuteAsync<TResult>(Func<TResult> function, CancellationToken cancellationToken) =>
        Enqueue(() => cancellationToken.IsCancellationRequested ? Task.FromCanceled<TResult>(cancellationToken) : Task.FromResult(function()));

    /// <summary>The operation is begun in any case; only the wait for it can be given up.</summary>
    public Task<TResult> ExecuteAsync<TResult>(Func<Task<TResult>> operation, CancellationToken cancellationToken) =>
        Enqueue(() => operation().WaitOrCancel(cancellationToken));

    public Task<TResult> ExecuteAsync<TArg, TResult>(Func<TArg, Task<TResult>> operation, TArg argument, CancellationToken cancellationToken) =>
        ExecuteAsync(() => operation(argument), cancellationToken);

    /// <summary>Also what is added meanwhile.</summary>
    public void DequeueAndExecute()
    {
        while (_queue.TryDequeue(out var item)) item.Execute();
    }

    /// <summary>Nothing that still waits will run.</summary>
    public void Dispose()
    {
        while (_queue.TryDequeue(out var item)) item.Cancel();
    }

    Task<TResult> Enqueue<TResult>(Func<Task<TResult>> run)
    {
        var result = new TaskCompletionSource<TResult>();
        _queue.Enqueue((() => RunAsync().Forget(), () => result.TrySetCanceled()));
        return result.Task;

        async Task RunAsync()
        {
            try
            {
                result.TrySetResult(await run());
            }
            catch (OperationCanceledException)
            {
                result.TrySetCanceled();
            }
            catch (Exception exception)
            {
                result.TrySetException(exception);
            }
        }
    }
}

public static class LumoraTaskExtensions
{
    /// <summary>Who gives up learns no result any more, even if there is one already.</summary>
    public static async Task<T> WaitOrCancel<T>(this Task<T> task, CancellationToken cancellationToken)
    {
        cancellationToken.ThrowIfCancellationRequested();
        await ((Task)task.WaitAsync(cancellationToken)).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        cancellationToken.ThrowIfCancellationRequested();
        return await task;
    }
}
