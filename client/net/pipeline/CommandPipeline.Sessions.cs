namespace Orlend.Sdk.Pipeline;

public sealed partial class CommandPipeline
{
    const int SessionIdSize = 18;

    byte[]? _deviceToken;
    string _authToken = "";
    string? _extraAuthTokenName;
    string? _extraAuthToken;

    /// <summary>Asks for a session; a new player has no device token yet.</summary>
    public void CreateSession(byte[]? deviceToken)
    {
        if (_session.SessionId != null)
            throw new InvalidOperationException("CommandPipeline instances are not reusable; create a new one for a each session.");
        foreach (var filter in _filters)
            deviceToken = filter.CreateSession(deviceToken);

        LastReceivedMessageTime = _session.LastSentMessageTime = NetworkTime;
        _session.ReconnectAttempt = 0;
        _session.ConnectionState = ConnectionState.Connecting;
        Report(ClientAnalyticsEventType.ConnectStart);
        try
        {
            if (deviceToken is { Length: > 0 }) Secrets.Add(_deviceToken = deviceToken);
            _authToken = BuildCreateSession(deviceToken);
            OpenTransport();
            if (_options.UseInternalUpdating) RunStatusUpdater();
        }
        catch (Exception exception)
        {
            _log.Error(() => $"CreateSession {exception}");
            LogoutInternal();
            OnError(SdkTransportError.CreateSession, $"CreateSession {exception}");
        }
    }

    public void CreateLumoraProfileSession(byte[]? deviceToken, string lumoraAccessToken) =>
        CreateSession(deviceToken, "lumora_auth", lumoraAccessToken);

    public void CreateLumoraProfileSessionV2(byte[]? deviceToken, string lumoraAccessToken) =>
        CreateSession(deviceToken, "lumora_auth_v2", lumoraAccessToken);

    public void CreatePlayerSupportSession(byte[]? deviceToken, string playerSupportToken) =>
        CreateSession(deviceToken, "playersupport_auth", playerSupportToken);

    /// <summary>Nothing happens before the first login: there is no session yet to go on with.</summary>
    public void ForceReconnect()
    {
        if (_authToken.Length > 0) Reconnect();
    }

    /// <summary>Opens the connection again and asks to go on with the same session.</summary>
    public void Reconnect()
    {
        _session.MissedMessageTime = 0;
        _session.ReconnectStartTime = NetworkTime;
        _session.ConnectionState = ConnectionState.Reconnecting;
        _session.ReconnectAttempt++;
        _log.Debug(() => $"Reconnect {_session.ReconnectAttempt}");
        Report(ClientAnalyticsEventType.ReconnectStart);
        OpenAgain();
    }

    void OpenAgain()
    {
        _session.IsLineBroken = false;
        try
        {
            if (_session.SessionId is { } sessionId) _authToken = BuildResumeSession(sessionId);
            OpenTransport();
        }
        catch (Exception exception)
        {
            _log.Error(() => $"Reconnect {exception}");
            LogoutInternal();
            OnError(SdkTransportError.Connection, $"Reconnect {exception}");
        }
    }

    public void Logout()
    {
        _log.Debug(() => "Logout (manual)");
        LogoutInternal();
        OnError(SdkTransportError.ClientDisconnect, "Manual logout");
    }

    /// <summary>Saves and closes the connection; what the service has not acknowledged is kept.</summary>
    public void LogoutInternal()
    {
        _log.Debug(() => "Logout");
        SaveModels();
        _statusUpdaterCancellationTokenSource.Cancel();
        _transport.Close();
        _session.ConnectionState = ConnectionState.Disconnected;
        OnLogout();
    }

    /// <summary>After the last word of a session no answer comes any more, and nobody may wait for one: a screen on its way could not even be left.</summary>
    Task<T> UntilLogout<T>(Task<T> answer) => answer.WaitAsync(_statusUpdaterCancellationTokenSource.Token);

    void CreateSession(byte[]? deviceToken, string tokenName, string token)
    {
        (_extraAuthTokenName, _extraAuthToken) = (tokenName, token);
        CreateSession(deviceToken);
    }

    void OpenTransport()
    {
        Secrets.Add(_authToken);
        Secrets.Add(_extraAuthToken ?? "");
        _transport.Open(
            _options.ServerEndpoint, _options.ServerPort, _options.ServerLocalPath, _authToken, _extraAuthTokenName, _extraAuthToken);
    }

    string BuildCreateSession(byte[]? deviceToken)
    {
        using var frame = BroxMessageBuilder.Command();
        frame.Write(PlatformCommand.CreateSession).Write(_options.GameCode).Write(_options.GameVersion)
            .Write(deviceToken ?? []).Write(Guid.NewGuid());
        if (deviceToken is not { Length: > 0 }) frame.Write(_sessionCreationData);
        frame.Write(_options.ExternalServiceNames);
        return Convert.ToBase64String(frame.Build());
    }

    string BuildResumeSession(byte[] sessionId)
    {
        using var frame = BroxMessageBuilder.Command();
        frame.Write(PlatformCommand.ResumeSession).WriteRaw(sessionId, 0, sessionId.Length)
            .Write(_session.LastHandledMessage).Write(_options.GameCode).Write(_deviceToken ?? []);
        return Convert.ToBase64String(frame.Build());
    }

    // --- Answers ---

    void OnCreateSession(BroxMessageReader reader)
    {
        _log.Trace(() => "OnCreateSession");
        var status = (CreateSessionStatus)reader.ReadByte();
        switch (status)
        {
            case CreateSessionStatus.PlayerBanned:
                OnServerStatus(new()
                {
                    Severity = ServerStatusSeverity.Error,
                    Type = ServerStatusKind.PlayerBlocked,
                    RelativeTime = reader.ReadInt64(),
                    Message = reader.ReadString(),
                });
                return;
            case CreateSessionStatus.InternalServerError:
                RefuseSession($"CreateSession internal server error (ClientVersion {ClientVersion}): {reader.ReadString()}");
                return;
        }

        var sessionId = reader.ReadBytesCopy(SessionIdSize);
        if (_session.SessionId is { } current)
        {
            if (!CompareSessionIds(current, sessionId))
                Fail(SdkTransportError.CreateSession, "CreateSession session already created");
            return;
        }
        switch (status)
        {
            case CreateSessionStatus.OK or CreateSessionStatus.DeviceTokenCreated:
                BeginSession(sessionId, status, reader);
                break;
            case CreateSessionStatus.ReconnectRequired:
                _log.Info(() => "Server requested reconnect");
                CreateSession(_deviceToken);
                break;
            default:
                RefuseSession($"CreateSession unable to create session. Status={status}. {reader.ReadString()}");
                break;
        }
    }

    void BeginSession(byte[] sessionId, CreateSessionStatus status, BroxMessageReader reader)
    {
        // Read to the end before anything changes: half an answer must not leave half a session.
        var (serverTime, publicId) = (reader.ReadInt64(), reader.ReadGuid());
        var newDeviceToken = status == CreateSessionStatus.DeviceTokenCreated ? reader.ReadBytesCopy() : null;
        var (serverVersion, cdnUrlBaseAddress, serviceTokens) = (reader.ReadString(), reader.ReadString(), reader.ReadDictionary());

        Secrets.Add(sessionId);
        Secrets.Add(newDeviceToken);
        foreach (var token in serviceTokens.Values) Secrets.Add(token);
        _session.ReconnectAttempt = 0;
        _session.ConnectionState = ConnectionState.Connected;
        _session.SessionId = sessionId;
        _utcDelta = DeviceTime - serverTime;
        LastReceivedMessageTime = NetworkTime;
        (PublicId, ServerVersion, _cdnUrlBaseAddress) = (publicId, serverVersion, cdnUrlBaseAddress);
        if (newDeviceToken != null)
        {
            _deviceToken = newDeviceToken;
            OnDeviceTokenCreated(newDeviceToken);
        }
        _log.Info(() => "Client version is " + ClientVersion);
        _log.Info(() => "Server version is " + ServerVersion);

        foreach (var pending in _outgoingCommandQueue.Values.ToArray())
            Dispatch(pending.Payload);
        Report(ClientAnalyticsEventType.ConnectComplete);
        OnServiceTokensCreated(serviceTokens);
        // A session that replaces one whose model never came has just repeated that request.
        if (!_ongoingModelLoads.ContainsKey(""))
            LoadDynamicModel(null, () => OnSessionCreated(Game.Primary, ServerVersion), null);
    }

    void OnResumeSession(BroxMessageReader reader)
    {
        _log.Trace(() => "OnResumeSession");
        if (_session.SessionId is null)
        {
            LogoutInternal();
            Fail(SdkTransportError.Connection, "ResumeSession session not created");
            return;
        }
        var status = (ResumeSessionStatus)reader.ReadByte();
        switch (status)
        {
            case ResumeSessionStatus.OK:
                _session.ReconnectAttempt = 0;
                _session.ConnectionState = ConnectionState.Connected;
                var received = reader.ReadInt64();
                foreach (var pending in _outgoingCommandQueue.Values.Where(command => command.Sequence > received).ToArray())
                    Dispatch(pending.Payload);
                Report(ClientAnalyticsEventType.ReconnectComplete);
                break;
            case ResumeSessionStatus.NotFound when _options.AutoRecreateSessionOnResume:
                _log.Trace(() => $"ResumeSession: Unable to resume session: status {status}, creating a new one");
                ResetSession();
                OnSessionNotFoundAfterReconnect(true);
                CreateSession(_deviceToken);
                break;
            case ResumeSessionStatus.NotFound:
                _log.Trace(() => $"ResumeSession: Unable to resume session: status {status}, custom behaviour");
                OnSessionNotFoundAfterReconnect(false);
                break;
            default:
                var text = $"ResumeSession: Unable to resume session: status {status}, message: {reader.ReadString()}";
                _log.Trace(() => text);
                LogoutInternal();
                OnError(SdkTransportError.ForcedDisconnect, text);
                break;
        }
    }

    void RefuseSession(string text)
    {
        _log.Error(() => text);
        LogoutInternal();
        OnError(SdkTransportError.CreateSession, text);
    }

    static bool CompareSessionIds(byte[]? a, byte[]? b) =>
        ReferenceEquals(a, b) || (a != null && b != null && a.AsSpan().SequenceEqual(b));
}
