namespace Orlend.Sdk.Pipeline;

public enum ConnectionState
{
    Disconnected = 0,
    Connecting = 1,
    Connected = 2,
    Reconnecting = 3,
}

/// <summary>What belongs to one session, and ends with it. All times are network times, 0 for never, except the device's own.</summary>
sealed class SessionState
{
    public byte[]? SessionId { get; set; }

    public long PreviousCommandDeviceTimeMs { get; set; }

    // --- The line ---

    public ConnectionState ConnectionState { get; set; }

    public long ReconnectStartTime { get; set; }

    public int ReconnectAttempt { get; set; }

    /// <summary>It broke, and has not been opened again.</summary>
    public bool IsLineBroken { get; set; }

    /// <summary>Something was sent, and nothing has come since.</summary>
    public bool AwaitsAnswer { get; set; }

    public long LastReceivedMessageTime { get; set; }

    public long LastSentMessageTime { get; set; }

    /// <summary>The transport's count when something last came.</summary>
    public long BytesReceived { get; set; }

    // --- The order of what comes in, which each session numbers from the start ---

    public long LastHandledMessage { get; set; }

    /// <summary>The number for which later messages wait; 0 for none.</summary>
    public long MissedMessage { get; set; }

    public long MissedMessageTime { get; set; }

    public Dictionary<long, byte[]> HeldBack { get; } = [];
}
