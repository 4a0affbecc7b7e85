namespace Orlend.Sdk.Analytics.Client.Dispatcher;

using System.Buffers;

/// <summary>Keeps messages in their order until they have been sent, over all starts of the program. Safe on every thread.</summary>
public interface ISpoolStorage
{
    /// <summary>Gives the id of the message, or -1 where there is no room for it.</summary>
    long Store(ReadOnlySpan<byte> data);

    /// <summary>Forgets so many of the oldest.</summary>
    void Delete(int count);

    /// <summary>The oldest stay where they are. The buffers belong to the pool.</summary>
    SpooledItemBatch Retrieve(int maxItems, ArrayPool<byte> pool);
}

/// <param name="ItemsRemaining">There are more behind them.</param>
public sealed record SpooledItemBatch(IReadOnlyList<(long Id, ArraySegment<byte> Data)> Items, bool ItemsRemaining);
