namespace Orlend.Sdk.Pipeline;

public enum ConnectionState
{
    Disconnected = 0,
    Connecting = 1,
    Connected = 2,
    Reconnecting = 3,
}

/// <summary>What belongs to one session. All times are network times, 0 for never, except the device's own.</summary>
struct SessionState
{
    public long PreviousCommandDeviceTimeMs;
    public byte[]? SessionId;
    public ConnectionState ConnectionState;
    public long ReconnectStartTime;
    public int ReconnectAttempt;
    public long LastReceivedMessageTime;
    public long LastSentMessageTime;
    public long MissedMessageTime;
}
