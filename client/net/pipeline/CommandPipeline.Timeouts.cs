namespace Orlend.Sdk.Pipeline;

/// <summary>Notices when the line is silent, opens it again, and gives up in the end.</summary>
public sealed partial class CommandPipeline
{
    const uint HeartbeatThreshold = 5000;
    const uint Timeout = 30000;

    static readonly byte[] HeartbeatCommand = BuildHeartbeat();

    bool _keepSessionAlive;

    public static uint ReconnectThreshold => 2 * HeartbeatThreshold;

    public static uint MaxReconnectAttempts => Timeout / (2 * HeartbeatThreshold) - 1;

    /// <summary>Sends commands that change nothing instead of heartbeats, for services that forget silent players.</summary>
    public void EnableGameServiceKeepAlive()
    {
        _log.Warn(() => "Game service keep-alive enabled.");
        _keepSessionAlive = true;
    }

    void CheckTimeouts()
    {
        var now = NetworkTime;
        var session = _session;
        var receivedSilence = System.Math.Min(_transport.Statistics.DataReceivedSinceMs, now - session.LastReceivedMessageTime);
        var sentSilence = System.Math.Min(_transport.Statistics.DataSentSinceMs, now - session.LastSentMessageTime);
        var lastReceived = session.LastReceivedMessageTime;

        if (_session.IsLineBroken && session.ConnectionState == ConnectionState.Connected)
        {
            // Nobody needs to wait for the silence to be sure. The tries that are counted come on top.
            session.ReconnectAttempt = -1;
            Reconnect();
        }
        else if (session.ConnectionState == ConnectionState.Connecting)
        {
            if (receivedSilence <= ReconnectThreshold)
            {
                OpenAgainIfBroken();
                return;
            }
            _log.Trace(() => $"Not connected in {now - lastReceived}ms, reconnecting");
            Reconnect();
        }
        else if (session.ConnectionState == ConnectionState.Reconnecting)
        {
            RetryReconnect(now);
        }
        else if (receivedSilence > ReconnectThreshold)
        {
            _log.Trace(() => $"No message received for {now - lastReceived}ms, reconnecting");
            Reconnect();
        }
        else if (sentSilence > HeartbeatThreshold)
        {
            SendSignOfLife(now - session.LastSentMessageTime);
        }
        else if (session.MissedMessageTime >= 1 && now > session.MissedMessageTime + HeartbeatThreshold)
        {
            var missedFor = now - session.MissedMessageTime;
            _log.Info(() => $"No missed message received for {missedFor}ms, reconnecting");
            Reconnect();
        }
        else if (_transport.BytesReceived > _session.BytesReceived)
        {
            var received = _transport.BytesReceived - _session.BytesReceived;
            _log.Trace(() => $"Reset timeouts, received {received} bytes");
            _session.BytesReceived += received;
            session.LastReceivedMessageTime = session.LastSentMessageTime = now;
            _session.AwaitsAnswer = false;
        }
    }

    /// <summary>A line that is refused each time gets no more patience than a silent one.</summary>
    void OpenAgainIfBroken()
    {
        if (_session.IsLineBroken) OpenAgain();
    }

    void RetryReconnect(long now)
    {
        var started = _session.ReconnectStartTime;
        if (now <= started + ReconnectThreshold)
        {
            OpenAgainIfBroken();
            return;
        }
        if (_session.ReconnectAttempt < MaxReconnectAttempts)
        {
            _log.Trace(() => $"Not reconnected in {now - started}ms, retrying");
            Reconnect();
            return;
        }
        var text = $"Connection timeout, no message received for {now - LastReceivedMessageTime}ms";
        LogoutInternal();
        Fail(SdkTransportError.Connection, text);
    }

    void SendSignOfLife(long silence)
    {
        if (_keepSessionAlive)
        {
            _log.Trace(() => $"No message sent for {silence}ms, sending keep-alive command");
            ExecuteCommand(new SessionKeepAliveCommand());
            return;
        }
        _log.Trace(() => $"No message sent for {silence}ms, sending heartbeat");
        _session.AwaitsAnswer = true;
        Dispatch(HeartbeatCommand);
    }

    static byte[] BuildHeartbeat()
    {
        using var frame = BroxMessageBuilder.Command();
        return frame.Write(PlatformCommand.Heartbeat).BuildCopy();
    }
}
