/*
 * Connects the game to the platform's player: it signs them in, keeps one LumoraProfile up to
 * date, and turns the platform's events into AccessChanged and UiVisibilityChanged. Requests go
 * through _dispatcher, whose queue OnLateUpdate works off, while the handlers of platform events
 * ask for the current profile directly. OnDependencyInjectionCompleted must have run before
 * CloudSaveService or TelemetryService is used. InitializeAsync fills the profile and fetches the
 * authorization code, and meanwhile _isSigningIn tells OnUiHidden to pass over a menu that closes.
 */
namespace Corvel.Lumora;

using global::Lumora.Games;
using global::Lumora.Games.Player.Access;
using global::Lumora.Games.Player.Profiles;

/// <summary>Signs the player in with the games platform, and follows what happens there.</summary>
public sealed class LumoraService : Component, ILumoraService, INotifyInjection
{
    readonly LumoraProfile _profile = new();
    readonly MainThreadDispatcher _dispatcher = new();
    readonly SemaphoreSlim _initialization = new(1);

    /// <summary>The platform may show a menu of its own while somebody signs in; that one changes nothing.</summary>
    bool _isSigningIn;

    [Inject] ILoggingService _log = null!;
    [Inject] IClientAnalyticsManager _analytics = null!;
    [Inject] CommandPipeline _pipeline = null!;
    [Inject] TimeProvider _clock = null!;

    public event Action<LumoraAccessChangeType> AccessChanged = delegate { };

    public event Action<bool> UiVisibilityChanged = delegate { };

    public ILumoraProfile Profile => _profile;

    public ILumoraCloudSaveService CloudSaveService { get; private set; } = null!;

    public ILumoraTelemetryService TelemetryService { get; private set; } = null!;

    static IProfilesApi Profiles => LumoraGamesSdk.Instance.ProfilesApi;

    static IAccessApi Access => LumoraGamesSdk.Instance.AccessApi;

    /// <summary>
    /// Where the platform lacks a feature another implementation takes its place, so neither
    /// property stays null after this.
    /// </summary>
    public void OnDependencyInjectionCompleted()
    {
        var platform = LumoraGamesSdk.Instance;
        CloudSaveService = platform.IsBlobStoreFeatureSupported ? new LumoraCloudSaveService(platform.BlobStoreApi, _dispatcher) : new EditorCloudSaveService();
        TelemetryService = platform.IsTelemetryFeatureSupported ? new LumoraTelemetryService(platform.TelemetryApi, _dispatcher, _clock) : new NoOpTelemetryService();
        TelemetryService.SetCommandPipeline(_pipeline);
    }

    public async Task InitializeAsync(CancellationToken cancellationToken)
    {
        // One sign-in at a time. The wait stands before the try, so a cancelled one does not
        // release what it never held.
        await _initialization.WaitAsync(cancellationToken);
        try
        {
            _isSigningIn = true;
            var current = (await _dispatcher.ExecuteAsync(Profiles.GetCurrentProfile, cancellationToken)).GetOrThrow();
            _analytics.SendLumoraPlayerId(current.PlayerID);
            Follow(current.PlayerID, current);
            _profile.AccessToken = await GetAuthorizationCodeAsync(cancellationToken);
        }
        finally
        {
            _isSigningIn = false;
            _initialization.Release();
        }
    }

    public async Task<string> GetAuthorizationCodeAsync(CancellationToken cancellationToken) =>
        (await _dispatcher.ExecuteAsync(Access.GetPlayerAuthorizationCode, cancellationToken)).GetOrThrow();

    public Task ShowAccessButtonAsync(CancellationToken cancellationToken) => _dispatcher.ExecuteAsync(Access.ShowLumoraAccessButton, cancellationToken);

    public Task HideAccessButtonAsync(CancellationToken cancellationToken) => _dispatcher.ExecuteAsync(Access.HideLumoraAccessButton, cancellationToken);

    public async Task<string> SetPreferredLanguageAsync(string language, CancellationToken cancellationToken)
    {
        UpdatePreferredLanguage((await _dispatcher.ExecuteAsync(Profiles.SetPreferredLanguage, language, cancellationToken)).GetOrThrow());
        return _profile.PreferredLanguage;
    }

    public async Task<string> ResetPreferredLanguageAsync(CancellationToken cancellationToken)
    {
        UpdatePreferredLanguage((await _dispatcher.ExecuteAsync(Profiles.ResetPreferredLanguage, cancellationToken)).GetOrThrow());
        return _profile.PreferredLanguage;
    }

    /// <summary>
    /// The first await brings the answer for the list, the second that for the one player. A
    /// refusal for them throws LumoraException; an id missing from the answer throws
    /// KeyNotFoundException.
    /// </summary>
    public async Task<string> GetHandle(string profileId, CancellationToken cancellationToken) =>
        await (await GetHandles([profileId], cancellationToken))[profileId];

    public async Task<IReadOnlyDictionary<string, Task<string>>> GetHandles(IEnumerable<string> profileIds, CancellationToken cancellationToken)
    {
        var found = (await _dispatcher.ExecuteAsync(Profiles.GetProfiles, (IReadOnlyList<string>)[.. profileIds], cancellationToken)).GetOrThrow();
        // A refused player becomes a failed task, so the others can still be read; a refusal of
        // the whole request has already thrown above.
        return found.ToDictionary(entry => entry.Key, entry => entry.Value.Error is { Code: not 0 } error
            ? Task.FromException<string>(new LumoraException(error))
            : Task.FromResult(entry.Value.Profile!.Handle));
    }

    protected override void OnWake()
    {
        Access.OnLumoraUIShown += OnUiShown;
        Access.OnLumoraUIHidden += OnUiHidden;
        Access.OnPlayerAccessChanged += OnPlayerAccessChanged;
    }

    protected override void OnLateUpdate() => _dispatcher.DequeueAndExecute();

    protected override void OnDestroyed()
    {
        _dispatcher.Dispose();
        (TelemetryService as IDisposable)?.Dispose();
        // The handlers hang on the SDK's shared instance, which could go on calling a destroyed
        // component, so each one added in OnWake is removed.
        Access.OnLumoraUIShown -= OnUiShown;
        Access.OnLumoraUIHidden -= OnUiHidden;
        Access.OnPlayerAccessChanged -= OnPlayerAccessChanged;
    }

    // --- What happens on the platform ---

    void OnUiShown() => UiVisibilityChanged(true);

    /// <summary>Players change their name and language there.</summary>
    void OnUiHidden()
    {
        // Read before it is cleared, so just the first menu closed during a sign-in is passed
        // over; the next one is followed even if InitializeAsync still runs.
        var wasSigningIn = _isSigningIn;
        _isSigningIn = false;
        UiVisibilityChanged(false);
        if (wasSigningIn) return;
        var current = Profiles.GetCurrentProfile().GetOrThrow();
        if (current.Handle != _profile.Handle)
        {
            _log.Info(() => $"Detected handle change: '{current.Handle}'.");
            _profile.Handle = current.Handle;
            _profile.InvokeHandleChanged();
        }
        UpdatePreferredLanguage(current.PreferredLanguage);
    }

    void UpdatePreferredLanguage(string language)
    {
        // Makes one change one event: when SetPreferredLanguageAsync has brought "de-DE", closing
        // the menu with the same language raises nothing more.
        if (language == _profile.PreferredLanguage) return;
        _log.Info(() => $"Detected preferred language change: '{language}'.");
        _profile.PreferredLanguage = language;
        _profile.InvokePreferredLanguageChanged();
    }

    void OnPlayerAccessChanged(PlayerAccessEvent change)
    {
        _log.Info(() => $"Encountered {nameof(PlayerAccessEvent)} with type {change.EventType}.");
        // Nobody is signed in any more. All four values are emptied before listeners hear Lost, so
        // they no longer find the old player.
        if (change.Current is not { PlayerId: var id })
        {
            (_profile.Id, _profile.AccessToken, _profile.Handle, _profile.PreferredLanguage) = ("", "", "", "");
            AccessChanged(LumoraAccessChangeType.Lost);
            return;
        }

        var current = Profiles.GetCurrentProfile().GetOrThrow();
        // Worked out before Follow overwrites the values it compares. The same id with "en-US"
        // held and "de-DE" reported is a language change.
        var isLanguageChange = _profile.Id == id && _profile.PreferredLanguage != current.PreferredLanguage;
        Follow(id, current);
        if (isLanguageChange) _analytics.SendLumoraProfileSwitch(id, id, "LanguageChange");
        if (change.Previous is { PlayerId: var previous }) _analytics.SendLumoraProfileSwitch(previous, id, "Success");
        // A language change ends here without AccessChanged. From nobody to a player is Gained;
        // from one player to another is Switched, on which CorvelLumoraManager reloads the game.
        if (!isLanguageChange)
            AccessChanged(change.Previous is null ? LumoraAccessChangeType.Gained : LumoraAccessChangeType.Switched);
    }

    /// <summary>
    /// Fills the profile without raising its events. The old values are gone afterwards, so a
    /// caller who needs them compares first.
    /// </summary>
    void Follow(string id, CurrentProfile current)
    {
        (_profile.Id, _profile.Handle, _profile.PreferredLanguage) = (id, current.Handle, current.PreferredLanguage);
        _log.Info(() => $"PlayerId='{id}', Handle='{current.Handle}' and PreferredLanguage='{current.PreferredLanguage}'.");
    }
}
