/*
 * Passes reads and writes on to the socket and tells the shared statistics how many bytes they
 * moved. WebSocketTransport puts it beneath TLS, so the handshake and parts of unfinished messages
 * show up as activity too. Reads are reported after the base call and writes before it.
 */
namespace Orlend.Sdk.Pipeline;

using System.Net.Sockets;

/// <summary>Reports every byte that passes, so that a slow message does not look like a dead connection.</summary>
sealed class ActivityTrackingNetworkStream(Socket socket, NetworkTransportStatistics statistics) : NetworkStream(socket, ownsSocket: true)
{
    /// <summary>
    /// The number of bytes is known only when the base call returns; a read that throws reports
    /// nothing.
    /// </summary>
    public override int Read(Span<byte> buffer) => Received(base.Read(buffer));

    public override int Read(byte[] buffer, int offset, int count) => Received(base.Read(buffer, offset, count));

    public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default) =>
        Received(await base.ReadAsync(buffer, cancellationToken));

    public override async Task<int> ReadAsync(byte[] buffer, int offset, int count, CancellationToken cancellationToken) =>
        Received(await base.ReadAsync(buffer, offset, count, cancellationToken));

    public override void Write(ReadOnlySpan<byte> buffer)
    {
        // Reported first, so a write that blocks or fails has still renewed the time of the last
        // sending.
        Sending(buffer.Length);
        base.Write(buffer);
    }

    public override void Write(byte[] buffer, int offset, int count)
    {
        Sending(count);
        base.Write(buffer, offset, count);
    }

    public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default)
    {
        Sending(buffer.Length);
        return base.WriteAsync(buffer, cancellationToken);
    }

    public override Task WriteAsync(byte[] buffer, int offset, int count, CancellationToken cancellationToken)
    {
        Sending(count);
        return base.WriteAsync(buffer, offset, count, cancellationToken);
    }

    int Received(int count)
    {
        // A read gives 0 at the end of the stream or for an empty buffer. Neither is a sign of
        // life, so the time must not be renewed.
        if (count > 0) statistics.NotifyReceive(count);
        return count;
    }

    void Sending(int count)
    {
        if (count > 0) statistics.NotifySend(count);
    }
}
