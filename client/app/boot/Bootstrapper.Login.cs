namespace Corvel;

using System.Net.Security;

using static Orlend.Sdk.Analytics.Client.BootSequenceEventStatus;

public sealed partial class Bootstrapper
{
    const int AckIncomingCommandPeriod = 5;
    const string ClientKeepAliveMinutesRuntimeKey = "ClientKeepAliveMinutes";
    const string TokenOfTheDevice = "AA==";
    const string UnreadableToken = "-Unreadable";

    ILumoraProfile? Profile => IocContainer.GetSingleton<ILumoraService>()?.Profile;

    /// <summary>Ends when the game service, or the device in its place, has sent the player.</summary>
    /// <exception cref="InvalidOperationException">There is no session; the player has been told why.</exception>
    async Task LoginAsync(IClientCommandExecutionContext context, CancellationToken token)
    {
        _bootstrapperAnalytics.LogEvent("Login", Start);
        var login = _loginCompletionSource = new();
        _isShutOut = false;
        var pipeline = _commandPipeline = PlexaCommandPipeline.Create(
            new Game(disableAnalytics: !CommandContextStrategy.CapturesAnalytics), context, context.Offline ? null : IocContainer.GetSingleton<ICommandPipelineTransport>() ?? CreateCommandPipelineTransport(), clock: Clock);
        (context.AnalyticService as CapturingAnalyticsService)?.RegisterClientEvents(pipeline);
        pipeline.Setup(CreateOptions(BuildConfiguration.Active));
        pipeline.OnError += OnPipelineError;
        pipeline.OnServerStatus += OnServerStatus;
        pipeline.OnSessionCreated += OnSessionCreated;
        pipeline.OnSessionNotFoundAfterReconnect += OnSessionNotFound;
        pipeline.OnServiceTokensCreated += OnServiceTokensCreated;
        IocContainer.RegisterSingleton(pipeline).RegisterSingleton<ICommandPipeline>(pipeline);

        await MeasureAsync("LumoraAuth", () => ExecuteStrategyAsync(new PlatformStrategy(), token));
        ForgetOwnToken(Profile!);
        if (context.Offline)
        {
            _save = await Task.Run(() => SaveSelection.Choose(_storage!.Saves, LoggingService, token), token);
            if (_copy is not null) _save = _save with { IsCopy = true, Game = _save.Game with { SavedAt = _copy.SavedAt } };
            pipeline.CreateSession(null);
        }
        else
        {
            pipeline.OnDeviceTokenCreated += deviceToken =>
                SecurePrefs.SetString(Profile!.PlayerPrefsDeviceTokenKey, Convert.ToBase64String(deviceToken));
            CreateSession(pipeline, Profile!);
        }
        await login.Task.WaitAsync(token);
        _loginCompletionSource = null;
        _bootstrapperAnalytics.LogEvent("Login", End);
    }

    /// <summary>What the old pipeline could not finish is nobody's concern any more.</summary>
    void EndLogin()
    {
        if (_commandPipeline is not { } pipeline) return;
        pipeline.OnError -= OnPipelineError;
        pipeline.OnServerStatus -= OnServerStatus;
        pipeline.OnSessionCreated -= OnSessionCreated;
        pipeline.OnSessionNotFoundAfterReconnect -= OnSessionNotFound;
        pipeline.OnServiceTokensCreated -= OnServiceTokensCreated;
        pipeline.OnCommandExecuted -= OnResetAdventureModelSupportCommandExecuted;
        PlexaCommandPipeline.Destroy(pipeline);
        _commandPipeline = null;
    }

    WebSocketTransport CreateCommandPipelineTransport()
    {
        var transport = new WebSocketTransport(new PlexaLoggingService("CommandPipeline"), Clock, IocContainer.GetSingleton<SslClientAuthenticationOptions>());
        if (BuildConfiguration.Active.TryGetCustomRuntimeSetting(ClientKeepAliveMinutesRuntimeKey, out int minutes))
            transport.SetConnectionKeepAliveInterval(TimeSpan.FromMinutes(minutes));
        return transport;
    }

    static PlexaPipelineOptions CreateOptions(BuildConfiguration build) =>
        new PlexaPipelineOptions(
            build.GameCode, build.RuntimeServerVersion, build.ServerEndpoint, (uint)build.ServerPort, build.ServerLocalPath, new JsonSerializer())
            .WithConnectionType(Device.Reachability switch
            {
                Reachability.Carrier => "Cellular",
                Reachability.LocalNetwork => "Wifi",
                _ => "",
            })
            .WithAckIncomingPeriod(AckIncomingCommandPeriod);

    /// <summary>Older versions kept the one with which the device answers itself; no service knows it.</summary>
    static void ForgetOwnToken(ILumoraProfile profile)
    {
        if (SecurePrefs.GetString(profile.PlayerPrefsDeviceTokenKey) == TokenOfTheDevice)
            SecurePrefs.Delete(profile.PlayerPrefsDeviceTokenKey);
    }

    /// <summary>A new version of the game asks for a new token: the service ties tokens to versions.</summary>
    static void CheckNewVersionDeviceTokenReset(CommandPipeline pipeline, ILumoraProfile profile)
    {
        if (Prefs.GetString(profile.PlayerPrefsClientVersionKey) == pipeline.ClientVersion) return;
        Log.Info("New version detected. Resetting device token.");
        SecurePrefs.Delete(profile.PlayerPrefsDeviceTokenKey);
        Prefs.SetString(profile.PlayerPrefsClientVersionKey, pipeline.ClientVersion!);
    }

    static void CreateSession(CommandPipeline pipeline, ILumoraProfile profile)
    {
        CheckNewVersionDeviceTokenReset(pipeline, profile);
        var deviceToken = ReadDeviceToken(profile);
        if (LumoraRuntimeConfig.IsLumoraEnabled) pipeline.CreateLumoraProfileSessionV2(deviceToken, profile.AccessToken);
        else pipeline.CreateSession(deviceToken);
    }

    /// <summary>None for a new player. One that cannot be read is kept beside, for whoever helps the player to find their game again.</summary>
    static byte[]? ReadDeviceToken(ILumoraProfile profile)
    {
        var kept = SecurePrefs.GetString(profile.PlayerPrefsDeviceTokenKey);
        if (kept.Length == 0) return null;
        try
        {
            return Convert.FromBase64String(kept);
        }
        catch (FormatException)
        {
            Log.Warning("The device token cannot be read. The game asks for a new one.");
            SecurePrefs.SetString(profile.PlayerPrefsDeviceTokenKey + UnreadableToken, kept);
            SecurePrefs.Delete(profile.PlayerPrefsDeviceTokenKey);
            return null;
        }
    }

    // --- What the pipeline reports, as long as the session lasts ---

    void OnSessionCreated(IPrimaryModel player, string serverVersion)
    {
        IocContainer.RegisterSingleton((PlayerModel)player, allowOverWrite: true);
        _loginCompletionSource?.TrySetResult();
    }

    /// <summary>Their values are secrets.</summary>
    static void OnServiceTokensCreated(IDictionary<string, string> tokens) =>
        Log.Debug(string.Join('\n', tokens.Keys.Select(service => $"- {service}").Prepend("Service tokens:")));

    /// <summary>The service was started anew. Whatever is played from now on would be lost.</summary>
    void OnSessionNotFound(bool isReplaced)
    {
        if (!isReplaced) ReloadGameAsync().Forget();
    }

    void OnPipelineError(SdkTransportError error, string message)
    {
        if (!_commandPipeline!.EndsSession(error)) return;
        // What else fails now, fails for want of the service.
        _isShutOut |= error is SdkTransportError.Connection or SdkTransportError.CreateSession;
        _loginCompletionSource?.TrySetException(new InvalidOperationException(message));
        if (error == SdkTransportError.ForcedDisconnect || (error == SdkTransportError.ExecuteCommand && TakeCopy())) ReloadGameAsync().Forget();
        else ErrorCanvas.Of(IocContainer).Open(error);
    }

    /// <summary>While the player is made ready, it may be the save that fails, and a copy may be better.</summary>
    bool TakeCopy()
    {
        if (_isPlayerReady || _copy is not null || _player is null || _save is not { Game.Models.Count: > 0 }) return false;
        try
        {
            _copy = SaveSelection.Replace(_storage!.Saves, Content, _commandPipeline!.Time, LoggingService);
        }
        catch (SaveException exception)
        {
            Log.Error("A copy could not take the place of the save", exception);
            _isShutOut = true;
            ErrorCanvas.Of(IocContainer).Open(exception, _storage!.Saves.Path);
        }
        return _copy is not null;
    }

    void OnServerStatus(ServerStatus status)
    {
        if (status.Severity == ServerStatusSeverity.Error)
        {
            // The page says why the session has ended, and when to try again is the player's choice, as often as it takes.
            _isShutOut = true;
            Prefs.SetInt(ReloadAfterExceptionCountKey, 0);
        }
        var isShown = status.Severity switch
        {
            ServerStatusSeverity.Warning => status.Type == ServerStatusKind.HostMaintenance && _player?.IsFeatureUnlocked(FeatureUnlock.HostMaintenanceWarning) == true,
            ServerStatusSeverity.Error => true,
            _ => false,
        };
        if (!isShown) return;
        if (status is { Severity: ServerStatusSeverity.Error, Type: ServerStatusKind.AccountRestore, Message: null or "" }) ReloadGameAsync().Forget();
        else ErrorCanvas.Of(IocContainer).Open(SdkTransportError.Unknown, status);
    }
}
