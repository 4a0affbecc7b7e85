namespace Orlend.Sdk.Pipeline;

public sealed partial class CommandPipeline
{
    /// <summary>Handles one message whose turn has come. No failure gets out: it is reported, and the message counts as handled.</summary>
    void HandleIncomingMessage(byte[] message)
    {
        try
        {
            var reader = new BroxMessageReader(message);
            var sequence = reader.ReadInt64();
            var kind = (PlatformCommand)reader.ReadByte();
            if (sequence > 0)
                RecordHandled(sequence, kind, message.Length);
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
                if (_sharedModelManager?.IsLoaded(brokerId) == true)
                    _sharedModelManager.UnloadModel(brokerId);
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

        var ownSequence = _context.Sequence;
        try
        {
            _isInSharedCommand = true;
            _context.Time = time;
            _context.Sequence = sharedSequence;
            _sharedModelManager!.ExecuteCommand(id, senderId, payload, _context);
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
        if (status.Severity == ServerStatusSeverity.Error)
            LogoutInternal();
        OnServerStatus(status);
    }

    void ReportSharedModelChanged(Guid id) => OnSharedModelChanged?.Invoke(id.ToString(), _sharedModelManager!.GetData(id));

    // --- Failures of the transport ---

    /// <summary>May come from any thread; it is reported with the next update.</summary>
    void OnTransportError(string error) => _transportErrors.Enqueue(error);

    /// <summary>The session outlives it: the timers open the line again.</summary>
    void ReportTransportError(string error)
    {
        _log.Warn(() => "OnTransportError " + error);
        if (ConnectionState == ConnectionState.Disconnected)
            return;
        _waitsForLine = _isLineBroken = true;
        OnError(SdkTransportError.Connection, error);
    }
}
