namespace Corvel.Client.Tests.Net;

using Orlend.Sdk.Pipeline;

/// <summary>Connects a device with the service inside the process. The test decides where the line breaks.</summary>
public sealed class DirectTransport(GameService service) : ICommandPipelineTransport
{
    PipelineTransportDataDelegate onData = null!;
    ServiceConnection? connection;
    int line;
    bool isDead;

    /// <summary>So many frames still pass, in either direction; the next one is lost, and the line with it.</summary>
    public int? BreaksAfter { get; set; }

    /// <summary>No line can be had at all.</summary>
    public bool IsUnplugged { get; set; }

    public int Connections => line;

    public long BytesSent => 0;
    public long BytesReceived => 0;
    public NetworkTransportStatistics Statistics { get; } = new(service.Clock);

    public void Setup(PipelineTransportDataDelegate onData, PipelineTransportErrorDelegate onError) => this.onData = onData;

    public void Open(string host, uint port, string serverLocalPath, string authToken, string? extraAuthTokenName, string? extraAuthToken)
    {
        isDead = false;
        connection = null;
        var ownLine = ++line;
        if (Passes())
        {
            connection = service.Connect(authToken, close: () => isDead = true, send: frame =>
            {
                if (line == ownLine && Passes())
                    onData(frame);
            });
        }
    }

    public void Close() => isDead = true;

    public void Send(byte[] data)
    {
        if (connection != null && Passes())
            service.Receive(connection, data);
    }

    bool Passes()
    {
        if (isDead || IsUnplugged || BreaksAfter is null)
            return !isDead && !IsUnplugged;
        if (BreaksAfter-- > 0)
            return true;
        BreaksAfter = null;
        isDead = true;
        return false;
    }
}
