namespace Orlend.Sdk.Pipeline;

public sealed partial class CommandPipeline
{
    readonly SortedDictionary<long, CommandWrapper> _outgoingCommandQueue = [];
    readonly Queue<IModelCommand> _executedCommands = [];
    readonly QueuedSemaphore _executeSemaphore = new(1);

    long _sequence;
    IModelCommand? _executingCommand;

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
        if (executed) ReportExecutedCommands();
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
        if (executed) ReportExecutedCommands();
    }

    public void QueueAndDispatch(CommandWrapper command)
    {
        _outgoingCommandQueue.Add(command.Sequence, command);
        _session.AwaitsAnswer = true;
        Dispatch(command.Payload);
    }

    /// <summary>Sends a frame now, or not at all: what must arrive is queued and goes out again with the next session.</summary>
    public void Dispatch(byte[] payload)
    {
        if (ConnectionState != ConnectionState.Connected) return;
        _session.LastSentMessageTime = NetworkTime;
        _transport.Send(payload);
    }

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
            if (serverExecutedCallback != null) wrapper.ResultCallback = _ => serverExecutedCallback();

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
        var previous = _session.PreviousCommandDeviceTimeMs;
        _session.PreviousCommandDeviceTimeMs = now;
        if (now < previous)
            OnDeviceTimeEarlierThanPreviousCommand(
                now - previous, "Current device time is set to earlier than it was during previous command execution");
    }

    void OnAcknowledgement(BroxMessageReader reader)
    {
        var sequence = reader.ReadInt64();
        reader.ReadInt64();
        if (_outgoingCommandQueue.Remove(sequence, out var command)) command.ResultCallback?.Invoke(reader);
    }

    void OnCommandFailed(BroxMessageReader reader)
    {
        var sequence = reader.ReadInt64();
        reader.ReadInt64();
        Fail(SdkTransportError.ExecuteCommand, $"Command sequence {sequence} failed: {reader.ReadString()}");
    }
}
