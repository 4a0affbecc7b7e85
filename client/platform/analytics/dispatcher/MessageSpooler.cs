namespace Orlend.Sdk.Analytics.Client.Dispatcher;

using System.Buffers;

/// <summary>Brings what a spooler holds to its receiver.</summary>
public interface ISpoolerMessageProcessor<T>
{
    /// <summary>Ends when the receiver has all of them.</summary>
    Task SendAsync(ArraySegment<ArraySegment<byte>> data, CancellationToken cancellationToken);

    /// <summary>Adds what the sender knows before the item is stored.</summary>
    void PopulateItem(T item);

    /// <summary>There is somebody to send to.</summary>
    bool Ready { get; }
}

/// <summary>
/// Stores items at once, and sends them in batches from a thread of its own, the oldest first. An item leaves the storage when
/// it has arrived; until then it is sent again, after each failure and each start.
/// </summary>
public abstract class MessageSpooler<T> : IDisposable
{
    readonly ISpoolStorage _storage;
    readonly ISpoolerMessageProcessor<T> _processor;
    readonly int _maxItemsInBatch;
    readonly TimeSpan _minWaitTime;
    readonly TimeSpan _maxWaitTime;
    readonly TimeProvider _clock;
    readonly ArrayPool<byte> _pool = ArrayPool<byte>.Create();
    readonly CancellationTokenSource _end = new();
    readonly SemaphoreSlim _added = new(0);

    protected MessageSpooler(
        ISpoolStorage storage, ISpoolerMessageProcessor<T> processor, int maxItemsInBatch, TimeSpan minWaitTime, TimeSpan maxWaitTime, TimeProvider clock)
    {
        ArgumentNullException.ThrowIfNull(storage);
        ArgumentNullException.ThrowIfNull(processor);
        if (maxItemsInBatch < 1) throw new ArgumentException("Must be at least 1", nameof(maxItemsInBatch));
        if (minWaitTime <= TimeSpan.Zero) throw new ArgumentException("Must be greater than zero", nameof(minWaitTime));
        if (maxWaitTime < minWaitTime)
            throw new ArgumentException("Must be greater than or equal to minWaitTime", nameof(maxWaitTime));
        (_storage, _processor, _maxItemsInBatch, _minWaitTime, _maxWaitTime, _clock) = (storage, processor, maxItemsInBatch, minWaitTime, maxWaitTime, clock);
        Task.Run(SendAllAsync);
    }

    public virtual void Dispose()
    {
        _end.Cancel();
        GC.SuppressFinalize(this);
    }

    /// <summary>The item as it travels, in a buffer of the pool. An empty one is not worth storing.</summary>
    protected abstract ArraySegment<byte> ToArraySegment(T item, ArrayPool<byte> pool);

    /// <summary>The item is on the disk when this comes back, unless there is no room for it.</summary>
    protected void AddItem(T item)
    {
        _processor.PopulateItem(item);
        var data = ToArraySegment(item, _pool);
        if (data.Count > 0 && _storage.Store(data) >= 0) _added.Release();
        _pool.Return(data.Array!);
    }

    async Task SendAllAsync()
    {
        // An earlier run may have left something.
        var hasMore = true;
        try
        {
            while (true)
            {
                if (!hasMore) await GatherAsync();
                while (!_processor.Ready) await WaitAsync(_minWaitTime);
                try
                {
                    hasMore = await SendBatchAsync();
                    await WaitAsync(_minWaitTime);
                }
                catch (Exception) when (!_end.IsCancellationRequested)
                {
                    // Whoever sends has said why. What did not arrive is still there.
                    hasMore = true;
                    await WaitAsync(_maxWaitTime);
                }
            }
        }
        catch (Exception) when (_end.IsCancellationRequested)
        {
            // The program ends, or the game starts anew: the next spooler goes on from here.
        }
    }

    /// <summary>Until a batch is full, or its first item has waited long enough.</summary>
    async Task GatherAsync()
    {
        await _added.WaitAsync(_end.Token);
        var start = _clock.GetTimestamp();
        for (var gathered = 1; gathered < _maxItemsInBatch; gathered++)
        {
            var left = _maxWaitTime - _clock.GetElapsedTime(start);
            if (left <= TimeSpan.Zero || !await _added.WaitAsync(left, _end.Token)) return;
        }
    }

    /// <returns>Whether there are more.</returns>
    async Task<bool> SendBatchAsync()
    {
        var batch = _storage.Retrieve(_maxItemsInBatch, _pool);
        try
        {
            if (batch.Items.Count == 0) return false;
            await _processor.SendAsync(batch.Items.Select(item => item.Data).ToArray(), _end.Token);
            _storage.Delete(batch.Items.Count);
            return batch.ItemsRemaining;
        }
        finally
        {
            GiveBack(batch);
        }
    }

    void GiveBack(SpooledItemBatch batch)
    {
        foreach (var (_, data) in batch.Items) _pool.Return(data.Array!);
    }

    Task WaitAsync(TimeSpan time) => Task.Delay(time, _clock, _end.Token);
}
