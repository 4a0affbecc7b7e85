namespace Corvel.Service;

/// <summary>Connects a device with the service inside the process. The test decides where the line breaks.</summary>
public sealed class DirectTransport(GameService service) : ICommandPipelineTransport
{
    PipelineTransportDataDelegate onData = null!;
    PipelineTransportErrorDelegate onError = null!;
    ServiceConnection? connection;
    int line;
    bool isDead;

    /// <summary>So many frames still pass, in either direction; the next one is lost, and the line with it.</summary>
    public int? BreaksAfter { get; set; }

    /// <summary>No line can be had at all.</summary>
    public bool IsUnplugged { get; set; }

    /// <summary>Nobody answers at the other end, and the device is told so at once.</summary>
    public bool IsRefused { get; set; }

    /// <summary>The next message to the device gets lost, though the line holds.</summary>
    public bool LosesNextMessage { get; set; }

    public int Connections => line;

    /// <summary>The kinds of all frames that the device sent.</summary>
    public List<PlatformCommand> Sent { get; } = [];

    /// <summary>Every message that reached the device.</summary>
    public List<byte[]> Received { get; } = [];

    public long BytesSent => 0;
    public long BytesReceived => 0;
    public NetworkTransportStatistics Statistics { get; } = new(service.Clock);

    public void Setup(PipelineTransportDataDelegate onData, PipelineTransportErrorDelegate onError) => (this.onData, this.onError) = (onData, onError);

    public void Open(string host, uint port, string serverLocalPath, string authToken, string? extraAuthTokenName, string? extraAuthToken)
    {
        isDead = false;
        connection = null;
        var ownLine = ++line;
        if (IsRefused)
        {
            Break();
            return;
        }
        if (Passes())
        {
            connection = service.Connect(authToken, close: () => isDead = true, send: frame =>
            {
                if (LosesNextMessage)
                    LosesNextMessage = false;
                else if (line == ownLine && Passes())
                    Deliver(frame);
            });
        }
    }

    public void Close() => isDead = true;

    /// <summary>The line breaks, and the device notices at once.</summary>
    public void Break()
    {
        isDead = true;
        onError("The line is broken.");
    }

    /// <summary>Hands a message to the device, as if the service had sent it.</summary>
    public void Deliver(byte[] frame)
    {
        Received.Add(frame);
        onData(frame);
    }

    public void Send(byte[] data)
    {
        Sent.Add((PlatformCommand)new BroxMessageReader(data).ReadByte());
        if (connection != null && Passes()) service.Receive(connection, data);
    }

    bool Passes()
    {
        if (isDead || IsUnplugged || BreaksAfter is null) return !isDead && !IsUnplugged;
        if (BreaksAfter-- > 0) return true;
        BreaksAfter = null;
        isDead = true;
        return false;
    }
}
