namespace Orlend.Sdk.Pipeline;

public sealed partial class CommandPipeline
{
    const uint HeartbeatThreshold = 5000;
    const uint Timeout = 30000;

    /// <summary>How far a message may run ahead of a missing one; the service repeats those beyond when the session is resumed.</summary>
    const int LargestGap = 1000;

    static readonly byte[] HeartbeatCommand = BuildHeartbeat();

    readonly SortedDictionary<long, CommandWrapper> _outgoingCommandQueue = [];
    readonly Dictionary<long, byte[]> _incomingMessageQueue = [];
    readonly Queue<IModelCommand> _executedCommands = [];
    readonly QueuedSemaphore _executeSemaphore = new(1);

    long _sequence;
    long _lastHandledMessageSequence;
    long _missedMessageSequence;
    long _lastBytesReceived;
    bool _keepSessionAlive;
    IModelCommand? _executingCommand;

    public static uint ReconnectThreshold => 2 * HeartbeatThreshold;

    public static uint MaxReconnectAttempts => Timeout / (2 * HeartbeatThreshold) - 1;

    public bool IsExecutingCommand => _executingCommand != null;

    /// <summary>Executes a command at once and sends it; the callback runs when the service has acknowledged it.</summary>
    public void ExecuteCommand(IModelCommand command, Action? serverExecutedCallback = null)
    {
        if (_executingCommand != null)
            _log.Error(() => $"Nested ExecuteCommand {command} while executing command:{_executingCommand}");
        _log.Trace(() => $"ExecuteCommand {command.GetType()}, sequence {_sequence + 1}");

        var outer = _executingCommand;
        _executingCommand = command;
        bool executed;
        try
        {
            executed = ExecuteAndQueue(command, nameof(ExecuteCommand), serverExecutedCallback);
        }
        finally
        {
            _executingCommand = outer;
        }
        if (executed)
            ReportExecutedCommands();
    }

    /// <summary>As <see cref="ExecuteCommand"/>, but one after another in the order of the calls.</summary>
    public async Task ExecuteCommandAsync(IModelCommand command)
    {
        await _executeSemaphore.WaitAsync();
        bool executed;
        try
        {
            _log.Trace(() => $"ExecuteCommandAsync {command.GetType()}, sequence {_sequence + 1}");
            executed = ExecuteAndQueue(command, nameof(ExecuteCommandAsync), null);
        }
        finally
        {
            _executeSemaphore.Release();
        }
        if (executed)
            ReportExecutedCommands();
    }

    /// <summary>Sends commands that change nothing instead of heartbeats, for services that forget silent players.</summary>
    public void EnableGameServiceKeepAlive()
    {
        _log.Warn(() => "Game service keep-alive enabled.");
        _keepSessionAlive = true;
    }

    public void QueueAndDispatch(CommandWrapper command)
    {
        _outgoingCommandQueue.Add(command.Sequence, command);
        _waitsForLine = true;
        Dispatch(command.Payload);
    }

    /// <summary>Sends a frame now, or not at all: what must arrive is queued and goes out again with the next session.</summary>
    public void Dispatch(byte[] payload)
    {
        if (ConnectionState != ConnectionState.Connected)
            return;
        _currentSessionState.LastSentMessageTime = NetworkTime;
        _transport.Send(payload);
    }

    /// <summary>Its listeners may send commands of the player.</summary>
    bool _isInSharedCommand;

    bool ExecuteAndQueue(IModelCommand command, string operation, Action? serverExecutedCallback)
    {
        CheckDeviceTimeChanged();
        // A shared command that led to this one goes on afterwards, with its own number.
        var outer = (_context.Time, _context.Sequence);
        try
        {
            var builder = new CommandBuilder { Time = NetworkTime };
            _context.Time = builder.Time;
            _context.Sequence = _sequence;
            Game.ExecuteCommand(_context, command);
            builder.CommandPayload = _options.Serializer.SerializeWithType(command);

            builder.SequenceNumber = _sequence + 1;
            foreach (var filter in _filters)
                filter.FilterCommand(builder);
            var wrapper = builder.Build();
            if (serverExecutedCallback != null)
                wrapper.ResultCallback = _ => serverExecutedCallback();

            // A command that could not be framed takes no number: the service would wait for it for ever.
            _sequence++;
            QueueAndDispatch(wrapper);
            return true;
        }
        catch (Exception exception)
        {
            Fail(SdkTransportError.ExecuteCommand, $"{operation} {command.GetType()} {exception}");
            return false;
        }
        finally
        {
            if (_isInSharedCommand) (_context.Time, _context.Sequence) = outer;
        }
    }

    void ReportExecutedCommands()
    {
        while (_executedCommands.TryDequeue(out var command))
            OnCommandExecuted(command);
    }

    void CheckDeviceTimeChanged()
    {
        var now = DeviceTime;
        var previous = _currentSessionState.PreviousCommandDeviceTimeMs;
        _currentSessionState.PreviousCommandDeviceTimeMs = now;
        if (now < previous)
            OnDeviceTimeEarlierThanPreviousCommand(
                now - previous, "Current device time is set to earlier than it was during previous command execution");
    }

    void OnAcknowledgement(BroxMessageReader reader)
    {
        var sequence = reader.ReadInt64();
        reader.ReadInt64();
        if (_outgoingCommandQueue.Remove(sequence, out var command))
            command.ResultCallback?.Invoke(reader);
    }

    void OnCommandFailed(BroxMessageReader reader)
    {
        var sequence = reader.ReadInt64();
        reader.ReadInt64();
        Fail(SdkTransportError.ExecuteCommand, $"Command sequence {sequence} failed: {reader.ReadString()}");
    }

    // --- The order of what comes in ---

    /// <summary>Handles a message when its turn has come; true when this update has done its share.</summary>
    bool OrderIncoming(byte[] message)
    {
        LastReceivedMessageTime = NetworkTime;
        _lastBytesReceived = _transport.BytesReceived;
        _waitsForLine = false;

        long sequence;
        PlatformCommand kind;
        try
        {
            var reader = new BroxMessageReader(message);
            sequence = reader.ReadInt64();
            kind = (PlatformCommand)reader.ReadByte();
        }
        catch (Exception exception)
        {
            Fail(SdkTransportError.Unknown, $"Failed to handle incoming message. {exception}");
            return false;
        }

        if (sequence == 0 || sequence == _lastHandledMessageSequence + 1)
        {
            HandleIncomingMessage(message);
            while (sequence != 0 && _incomingMessageQueue.Remove(_lastHandledMessageSequence + 1, out var heldBack))
                HandleIncomingMessage(heldBack);
            return true;
        }
        if (sequence <= _lastHandledMessageSequence)
        {
            _log.Warn(() =>
                $"Received command with sequence which is already executed. Ignoring it. Sequence: {sequence} LastHandledMessageSequence: {_lastHandledMessageSequence}");
            return true;
        }

        _log.Trace(() =>
            $"Received an out of order message. Queueing it up. currentSequence: {_lastHandledMessageSequence} sequence: {sequence} type: {kind}");
        if (sequence <= _lastHandledMessageSequence + LargestGap)
            _incomingMessageQueue[sequence] = message;
        if (_currentSessionState.MissedMessageTime == 0)
        {
            _currentSessionState.MissedMessageTime = NetworkTime;
            _missedMessageSequence = _lastHandledMessageSequence + 1;
            _log.Info(() => $"Missed message sequence {_missedMessageSequence}");
            Report(ClientAnalyticsEventType.MissedMessage, modelRefId: _missedMessageSequence);
        }
        return false;
    }

    /// <summary>A new session numbers its messages from the start.</summary>
    void ForgetIncomingOrder()
    {
        _lastHandledMessageSequence = _missedMessageSequence = 0;
        _incomingMessageQueue.Clear();
    }

    void RecordHandled(long sequence, PlatformCommand kind, int size)
    {
        _lastHandledMessageSequence = sequence;
        if (_ackIncomingCommandsPeriod > 0 && sequence % _ackIncomingCommandsPeriod == 0)
        {
            using var frame = BroxMessageBuilder.Command();
            Dispatch(frame.Write(PlatformCommand.LastReceivedMessageSequence).Write(sequence).Write(NetworkTime).BuildCopy());
        }
        if (_missedMessageSequence == 0 || _missedMessageSequence != sequence)
            return;
        _log.Info(() => $"Received missed message sequence {sequence}");
        Report(ClientAnalyticsEventType.MissedMessageReceived, kind.ToString(), size, modelRefId: sequence);
        _currentSessionState.MissedMessageTime = 0;
        _missedMessageSequence = 0;
    }

    // --- Timers ---

    void CheckTimeouts()
    {
        var now = NetworkTime;
        ref var session = ref _currentSessionState;
        var receivedSilence = System.Math.Min(_transport.Statistics.DataReceivedSinceMs, now - session.LastReceivedMessageTime);
        var sentSilence = System.Math.Min(_transport.Statistics.DataSentSinceMs, now - session.LastSentMessageTime);
        var lastReceived = session.LastReceivedMessageTime;

        if (_isLineBroken && session.ConnectionState == ConnectionState.Connected)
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
        else if (_transport.BytesReceived > _lastBytesReceived)
        {
            var received = _transport.BytesReceived - _lastBytesReceived;
            _log.Trace(() => $"Reset timeouts, received {received} bytes");
            _lastBytesReceived += received;
            session.LastReceivedMessageTime = session.LastSentMessageTime = now;
            _waitsForLine = false;
        }
    }

    /// <summary>A line that is refused each time gets no more patience than a silent one.</summary>
    void OpenAgainIfBroken()
    {
        if (_isLineBroken)
            OpenAgain();
    }

    void RetryReconnect(long now)
    {
        var started = _currentSessionState.ReconnectStartTime;
        if (now <= started + ReconnectThreshold)
        {
            OpenAgainIfBroken();
            return;
        }
        if (_currentSessionState.ReconnectAttempt < MaxReconnectAttempts)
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
        _waitsForLine = true;
        Dispatch(HeartbeatCommand);
    }

    static byte[] BuildHeartbeat()
    {
        using var frame = BroxMessageBuilder.Command();
        return frame.Write(PlatformCommand.Heartbeat).BuildCopy();
    }
}
