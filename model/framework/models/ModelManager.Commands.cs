namespace Orlend.Sdk.ModelFramework;

using Newtonsoft.Json;

public sealed partial class ModelManager
{
    /// <summary>How far a command may lie before the latest one, in milliseconds, before the game service refuses it.</summary>
    const long TimeTolerance = 2000;

    readonly OrderedSet<IModel> _deleteAfterCommand = [];
    byte[]? _pendingInboxCommand;
    long _lastCommandTime;

    /// <summary>Raised after a command succeeded, with the command as the filters let it run.</summary>
    public event CommandExecutedDelegate OnCommandExecuted = delegate { };

    /// <summary>
    /// Runs a command. What it changed before a failure stays changed; the failure comes back as an
    /// <see cref="SdkException"/> around the first cause.
    /// </summary>
    public void ExecuteCommand(ICommandExecutionContext2 context, IModelCommand command, bool allowTrusted)
    {
        Admit(context, command, allowTrusted);
        var analyzableCommand = FilterAnalyzableCommand(command);
        IModelCommand? executed = null;
        RunGuarded(command.GetType(), "ExecuteCommand failed. commandType: ", () =>
        {
            _analyticsManager.RecordCommandInfo(command);
            _analyticsManager.RecordCommandParameters(analyzableCommand);
            executed = Execute(context, command);
        });
        OnCommandExecuted(executed!);
        ExecutePendingInboxCommand(context);
    }

    /// <summary>Runs a command that arrives as its typed payload. A failing listener fails the command.</summary>
    public void ExecuteCommand(ICommandExecutionContext2 context, ArraySegment<byte> data, bool allowTrusted)
    {
        var captured = _serializer.DeserializeAndCapture(data.ToArray());
        var command = Expect<IModelCommand>(captured);
        Admit(context, command, allowTrusted);
        ProcessCapturedModels(captured, allowModels: false, allowDeferredResolve: false);
        var analyzableCommand = FilterAnalyzableCommand(command);
        RunGuarded(command.GetType(), "ExecuteCommand failed for command ", () =>
        {
            _analyticsManager.RecordCommandInfo(analyzableCommand);
            _analyticsManager.RecordCommandParameters(analyzableCommand);
            OnCommandExecuted(Execute(context, command));
        });
        ExecutePendingInboxCommand(context);
    }

    /// <summary>Refuses a command that claims to be older than what already happened.</summary>
    public void ValidateTime(ICommandExecutionContext2 context)
    {
        var difference = context.Time - _lastCommandTime;
        if (difference < -TimeTolerance)
            throw new InvalidOperationException(
                $"Command time is less than last executed command time, diff {difference}, time {context.Time}, " +
                $"last {_lastCommandTime}");
    }

    public void SubscribeInbox() => _commandContext.BroxContext.InboxService.Subscribe();

    public void ExecuteInboxCommand()
    {
        if (_pendingInboxCommand is not null)
        {
            _commandContext.BroxContext.LoggingService.Error(
                () => "ExecuteInboxCommand requested while command already pending!");
            return;
        }
        _pendingInboxCommand = _commandContext.BroxContext.InboxService.GetPayload();
    }

    /// <summary>Reads an inbox message without executing it, to learn which models its command needs.</summary>
    public IModelCommand? DeserializeInboxCommand(byte[] commandData, ILoggingService loggingService)
    {
        var reader = new BroxMessageReader(commandData);
        var type = reader.ReadByte();
        return (InboxMessageType)type switch
        {
            InboxMessageType.TrustedCommand => (IModelCommand?)_serializer.DeserializeAndCapture(reader.ReadBytesCopy()).Result,
            InboxMessageType.SupportCommand => ReadSupportCommand(reader),
            _ => throw new InvalidOperationException($"Unknown inbox message type {type}"),
        };
    }

    void Admit(ICommandExecutionContext2 context, IModelCommand command, bool allowTrusted)
    {
        if (!allowTrusted && command is TrustedCommand)
            throw new InvalidOperationException($"Client trying to execute TrustedCommand {command.GetType()}");
        if (_createSessionContext.IsServer()) ValidateTime(context);
        _lastCommandTime = System.Math.Max(_lastCommandTime, context.Time);
        if (command is not IReadOnlyModelCommand) _modelsDirty = true;
        // Whatever fails from here on is told through these services, before the command itself has begun.
        _commandContext.BroxContext = context;
        _commandContext.Time = context.Time;
    }

    IModelCommand FilterAnalyzableCommand(IModelCommand command) =>
        _filters.Aggregate(command, (previous, filter) => filter.FilterAnalyzableCommand(previous));

    IModelCommand Execute(ICommandExecutionContext2 context, IModelCommand command)
    {
        foreach (var filter in _filters)
            command = filter.FilterModelCommand(command, _commandContext, Primary);
        command.Execute(_commandContext);
        return command;
    }

    /// <summary>Ends the command in order, whether it succeeded or not: deletions, analytics, then its failure.</summary>
    void RunGuarded(Type commandType, string failureText, Action run)
    {
        Exception? failure = null;
        try
        {
            run();
        }
        catch (Exception exception)
        {
            failure = exception;
            _analyticsManager.RecordCommandFailure(exception.Message);
        }
        var undeleted = DeletePendingModels();
        failure ??= undeleted;
        SendAnalyticsEvents(commandType);
        if (failure is not null) throw new SdkException(failureText + commandType, failure);
    }

    /// <summary>Gives the first failure, and deletes what else there is all the same.</summary>
    Exception? DeletePendingModels()
    {
        Exception? failure = null;
        var pending = _deleteAfterCommand.ToArray();
        _deleteAfterCommand.Clear();
        foreach (var model in pending)
        {
            try
            {
                UnregisterModel(model);
            }
            catch (Exception exception)
            {
                failure ??= exception;
            }
        }
        return failure;
    }

    // The models are changed already: lost analytics neither fail a command nor hide why it failed.
    void SendAnalyticsEvents(Type commandType)
    {
        try
        {
            _analyticsManager.SendEvents();
        }
        catch (Exception failure)
        {
            _commandContext.BroxContext.LoggingService.Error(
                () => $"Failed to send analytics events for command {commandType}: {failure}");
        }
    }

    /// <summary>Runs the message that the last command took from the inbox. That command has succeeded whatever happens here.</summary>
    void ExecutePendingInboxCommand(ICommandExecutionContext2 context)
    {
        if (_pendingInboxCommand is not { } message) return;
        _pendingInboxCommand = null;
        try
        {
            var reader = new BroxMessageReader(message);
            var type = reader.ReadByte();
            IModelCommand command = (InboxMessageType)type switch
            {
                InboxMessageType.TrustedCommand => ReadTrustedCommand(reader),
                InboxMessageType.SupportCommand => ReadSupportCommand(reader),
                _ => throw new SdkException($"Unknown InboxMessageType {type}"),
            };
            ExecuteCommand(context, command, allowTrusted: true);
        }
        catch (Exception failure)
        {
            context.LoggingService.Error(() => $"Uncaught exception while executing inbox command: {failure}");
        }
    }

    IModelCommand ReadTrustedCommand(BroxMessageReader reader)
    {
        var captured = _serializer.DeserializeAndCapture(reader.ReadBytesCopy());
        ProcessCapturedModels(captured, allowModels: false, allowDeferredResolve: false);
        return Expect<IModelCommand>(captured);
    }

    SupportCommand ReadSupportCommand(BroxMessageReader reader)
    {
        var id = reader.ReadGuid();
        var typeName = reader.ReadString();
        var type = SdkTypeResolver.Resolve<SupportCommand>(typeName, ignoreAbstracts: true)
            ?? throw new SdkException($"Unknown support command type {typeName}");
        var command = (SupportCommand?)JsonConvert.DeserializeObject(reader.ReadString(), type)
            ?? throw new SdkException($"The support command {typeName} came without data");
        command.SetModelRefs(this);
        command.Id = id;
        return command;
    }
}
