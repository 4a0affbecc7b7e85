/*
 * Keeps byte totals and the times of the last traffic, which the network stream reports and others
 * read as ages in milliseconds. Updates use Interlocked instead of a lock, so a reader may briefly
 * see a new total beside an old time.
 */
namespace Orlend.Sdk.Pipeline;

/// <summary>Counts the bytes of a connection and remembers when the last ones passed. Safe on every thread.</summary>
public sealed class NetworkTransportStatistics
{
    readonly TimeProvider _time;
    long _lastDataReceivedTimestampMs;
    long _lastDataSentTimestampMs;
    long _bytesReceived;
    long _bytesSent;

    public NetworkTransportStatistics(TimeProvider time)
    {
        _time = time;
        // Begins with the time of creation; from 0 the first ages would reach back to 1970.
        _lastDataReceivedTimestampMs = _lastDataSentTimestampMs = Now;
    }

    /// <summary>
    /// With the last bytes at 10000 and the clock at 12500 this gives 2500.
    /// </summary>
    public long DataReceivedSinceMs => Now - Interlocked.Read(ref _lastDataReceivedTimestampMs);

    public long DataSentSinceMs => Now - Interlocked.Read(ref _lastDataSentTimestampMs);

    public long BytesReceived => Interlocked.Read(ref _bytesReceived);

    public long BytesSent => Interlocked.Read(ref _bytesSent);

    long Now => _time.GetUtcNow().ToUnixTimeMilliseconds();

    public void NotifyReceive(int byteCount)
    {
        Interlocked.Add(ref _bytesReceived, byteCount);
        Interlocked.Exchange(ref _lastDataReceivedTimestampMs, Now);
    }

    public void NotifySend(int byteCount)
    {
        Interlocked.Add(ref _bytesSent, byteCount);
        Interlocked.Exchange(ref _lastDataSentTimestampMs, Now);
    }
}
