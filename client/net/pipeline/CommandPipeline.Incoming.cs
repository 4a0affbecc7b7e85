namespace Orlend.Sdk.Pipeline;

public sealed partial class CommandPipeline
{
    /// <summary>How far a message may run ahead of a missing one; the service repeats those beyond when the session is resumed.</summary>
    const int LargestGap = 1000;

    /// <summary>Whoever hears of a shared command may send commands of the player meanwhile.</summary>
    bool _isInSharedCommand;

    /// <summary>Handles one message whose turn has come. No failure gets out: it is reported, and the message counts as handled.</summary>
    void HandleIncomingMessage(byte[] message)
    {
        try
        {
            var reader = new BroxMessageReader(message);
            var sequence = reader.ReadInt64();
            var kind = (PlatformCommand)reader.ReadByte();
            if (sequence > 0) RecordHandled(sequence, kind, message.Length);
            Handle(kind, reader);
        }
        catch (Exception exception)
        {
            Fail(SdkTransportError.Unknown, $"Failed to handle incoming message. {exception}");
        }
    }

    void Handle(PlatformCommand kind, BroxMessageReader reader)
    {
        switch (kind)
        {
            case PlatformCommand.CreateSession: OnCreateSession(reader); break;
            case PlatformCommand.Heartbeat: break;
            case PlatformCommand.CommandAcknowledgement or PlatformCommand.ClientAnalytics: OnAcknowledgement(reader); break;
            case PlatformCommand.CommandFailed: OnCommandFailed(reader); break;
            case PlatformCommand.Disconnect:
                LogoutInternal();
                Fail(SdkTransportError.Connection, "Server has closed the session");
                break;
            case PlatformCommand.SharedCommand: OnSharedCommand(reader); break;
            case PlatformCommand.SharedMessage: OnSharedMsg(reader); break;
            case PlatformCommand.LoadSharedModel: OnLoadSharedModel(reader); break;
            case PlatformCommand.SubscribeBroker:
                OnSubscribeBroker(reader.ReadGuid(), reader.ReadInt64(), reader.ReadInt64());
                break;
            case PlatformCommand.UnsubscribeBroker:
                var brokerId = reader.ReadGuid();
                if (_sharedModelManager?.IsLoaded(brokerId) == true) _sharedModelManager.UnloadModel(brokerId);
                OnUnsubscribeBroker(brokerId);
                break;
            case PlatformCommand.ResumeSession: OnResumeSession(reader); break;
            case PlatformCommand.ServerStatus: OnServerStatusMessage(reader); break;
            case PlatformCommand.AccountRestore or PlatformCommand.AccountOverwrite: reader.ReadBool(); break;
            case PlatformCommand.InboxMessage: _inboxService.StorePayload(reader.ReadBytesCopy()); break;
            case PlatformCommand.GetLeaderboard: HandleGetLeaderboard(reader); break;
            case PlatformCommand.ModerationResponse: HandleModerationResponse(reader); break;
            case PlatformCommand.AccountEnableV3: OnAccountEnable(reader); break;
            case PlatformCommand.Callback: HandleCallback(reader); break;
            default: _log.Warn(() => $"Unknown message type received {kind}"); break;
        }
    }

    void OnLoadSharedModel(BroxMessageReader reader)
    {
        var wrapper = new ModelWrapper(reader.ReadGuid(), reader.ReadBytesCopy());
        foreach (var filter in _filters)
            filter.FilterIncomingSharedModel(wrapper);
        if (wrapper.Payload.Length == 0 || !TryReadSharedModel(wrapper))
        {
            OnSharedModel(wrapper.Id, null);
            return;
        }
        var model = _sharedModelManager!.GetModel<SharedModel>(wrapper.Id);
        if (model is IWalletModel wallet && _context.WalletService is IClientWalletService walletService)
            walletService.SetWalletModel(wrapper.Id, wallet);
        ReportSharedModelChanged(wrapper.Id);
        OnSharedModel(wrapper.Id, model);
    }

    /// <summary>Without a game service nobody can send a better copy: what cannot be read is gone, and the game goes on.</summary>
    bool TryReadSharedModel(ModelWrapper wrapper)
    {
        try
        {
            _sharedModelManager!.LoadModel(new LoadSharedModelDescription(wrapper.Id.ToString(), wrapper.Payload));
            return true;
        }
        catch (Exception exception) when (_context.Offline)
        {
            _log.Error(() => $"The shared model {wrapper.Id} cannot be read: {exception}");
            return false;
        }
    }

    void OnSharedCommand(BroxMessageReader reader)
    {
        var sharedSequence = reader.ReadInt64();
        reader.ReadInt64();
        var (id, senderId, payload) = (reader.ReadGuid(), reader.ReadGuid(), reader.ReadBytesCopy());
        var time = reader.HasMoreData ? reader.ReadInt64() : 0;
        // Whoever leaves a club that is gone still says goodbye to it.
        if (!_sharedModelManager!.IsLoaded(id)) return;

        var ownSequence = _context.Sequence;
        try
        {
            _isInSharedCommand = true;
            _context.Time = time;
            _context.Sequence = sharedSequence;
            _sharedModelManager.ExecuteCommand(id, senderId, payload, _context);
        }
        catch (Exception exception)
        {
            Fail(SdkTransportError.Unknown, $"ExecuteCommand SharedCommand {exception}");
            return;
        }
        finally
        {
            _isInSharedCommand = false;
            _context.Sequence = ownSequence;
        }
        ReportSharedModelChanged(id);
    }

    void OnSharedMsg(BroxMessageReader reader)
    {
        var sequence = reader.ReadInt64();
        reader.ReadInt64();
        var (brokerId, senderId) = (reader.ReadGuid(), reader.ReadGuid());
        var message = _options.Serializer.DeserializeWithType<ISharedMessage>(reader.ReadBytesCopy());
        OnSharedMessage(brokerId, sequence, senderId, message!);
    }

    void OnServerStatusMessage(BroxMessageReader reader)
    {
        var status = new ServerStatus
        {
            Severity = (ServerStatusSeverity)reader.ReadByte(),
            Type = (ServerStatusKind)reader.ReadByte(),
            RelativeTime = reader.ReadInt64(),
            Message = reader.ReadString(),
        };
        _log.Info(() => $"Server status {status.Severity} {status.Type} {status.Message}");
        if (status.Severity == ServerStatusSeverity.Error) LogoutInternal();
        OnServerStatus(status);
    }

    void ReportSharedModelChanged(Guid id) => OnSharedModelChanged?.Invoke(id.ToString(), _sharedModelManager!.GetData(id));

    // --- The order of what comes in ---

    /// <summary>Handles a message when its turn has come; true when this update has done its share.</summary>
    bool OrderIncoming(byte[] message)
    {
        LastReceivedMessageTime = NetworkTime;
        _session.BytesReceived = _transport.BytesReceived;
        _session.AwaitsAnswer = false;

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

        if (sequence == 0 || sequence == _session.LastHandledMessage + 1)
        {
            HandleIncomingMessage(message);
            while (sequence != 0 && _session.HeldBack.Remove(_session.LastHandledMessage + 1, out var heldBack))
                HandleIncomingMessage(heldBack);
            return true;
        }
        if (sequence <= _session.LastHandledMessage)
        {
            _log.Warn(() =>
                $"Received command with sequence which is already executed. Ignoring it. Sequence: {sequence} LastHandledMessageSequence: {_session.LastHandledMessage}");
            return true;
        }

        _log.Trace(() =>
            $"Received an out of order message. Queueing it up. currentSequence: {_session.LastHandledMessage} sequence: {sequence} type: {kind}");
        if (sequence <= _session.LastHandledMessage + LargestGap) _session.HeldBack[sequence] = message;
        if (_session.MissedMessageTime == 0)
        {
            _session.MissedMessageTime = NetworkTime;
            _session.MissedMessage = _session.LastHandledMessage + 1;
            _log.Info(() => $"Missed message sequence {_session.MissedMessage}");
            Report(ClientAnalyticsEventType.MissedMessage, modelRefId: _session.MissedMessage);
        }
        return false;
    }

    void RecordHandled(long sequence, PlatformCommand kind, int size)
    {
        _session.LastHandledMessage = sequence;
        if ((_options.AckIncomingCommandPeriod ?? DefaultAckPeriod) is > 0 and var period && sequence % period == 0)
        {
            using var frame = BroxMessageBuilder.Command();
            Dispatch(frame.Write(PlatformCommand.LastReceivedMessageSequence).Write(sequence).Write(NetworkTime).BuildCopy());
        }
        if (_session.MissedMessage == 0 || _session.MissedMessage != sequence) return;
        _log.Info(() => $"Received missed message sequence {sequence}");
        Report(ClientAnalyticsEventType.MissedMessageReceived, kind.ToString(), size, modelRefId: sequence);
        _session.MissedMessageTime = 0;
        _session.MissedMessage = 0;
    }

    // --- Failures of the transport ---

    /// <summary>May come from any thread; it is reported with the next update.</summary>
    void OnTransportError(string error) => _transportErrors.Enqueue(error);

    /// <summary>The session outlives it: the timers open the line again.</summary>
    void ReportTransportError(string error)
    {
        _log.Warn(() => "OnTransportError " + error);
        if (ConnectionState == ConnectionState.Disconnected) return;
        _session.AwaitsAnswer = _session.IsLineBroken = true;
        OnError(SdkTransportError.Connection, error);
    }
}
