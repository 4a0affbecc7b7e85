namespace Orlend.Sdk.Tasks;

/// <summary>A semaphore for awaited code that serves its waiters strictly in the order in which they came.</summary>
public sealed class QueuedSemaphore : IDisposable
{
    readonly Queue<TaskCompletionSource<bool>> _waiters = [];
    int _currentCount;
    bool _disposed;

    public QueuedSemaphore(int initialCount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(initialCount);
        _currentCount = initialCount;
    }

    public int CurrentCount => _currentCount;

    public bool Blocked => _currentCount == 0;

    public Task WaitAsync()
    {
        lock (_waiters)
        {
            ThrowIfDisposed();
            if (_currentCount > 0)
            {
                _currentCount--;
                return Task.CompletedTask;
            }
            var waiter = new TaskCompletionSource<bool>();
            _waiters.Enqueue(waiter);
            return waiter.Task;
        }
    }

    public void Release()
    {
        TaskCompletionSource<bool>? waiter;
        lock (_waiters)
        {
            ThrowIfDisposed();
            if (!_waiters.TryDequeue(out waiter)) _currentCount++;
        }
        // Outside the lock: what the waiter does next must not hold up others.
        waiter?.SetResult(true);
    }

    /// <summary>Cancels everybody who waits.</summary>
    public void Dispose()
    {
        TaskCompletionSource<bool>[] cancelled;
        lock (_waiters)
        {
            _disposed = true;
            cancelled = [.. _waiters];
            _waiters.Clear();
        }
        foreach (var waiter in cancelled)
            waiter.SetCanceled();
    }

    void ThrowIfDisposed()
    {
        if (_disposed) throw new ObjectDisposedException(null, "QueuedSemaphore has been already disposed");
    }
}
