namespace Corvel;

using System.Globalization;

/// <summary>
/// Tells the player over everything else that the game cannot go on, why, and what to do. It stands outside the screens, so that
/// it works whatever they are doing. One error is shown at a time; only a new start of the game takes it away.
/// </summary>
public sealed class ErrorCanvas : Component, INotifyInjection
{
    enum ErrorMode
    {
        OpenStore = 0,
        CommandError = 1,
        OtherError = 2,
        Reload = 3,
        Quit = 4,
    }

    const string LocalizationKeyGenericErrorTitle = "Error.GenericError.Title";
    const string LocalizationKeyGenericErrorText = "Error.Reload.Text";
    const string LocalizationKeyFormatErrorTitle = "Error.{0}.Title";
    const string LocalizationKeyFormatErrorText = "Error.{0}.Text";
    const string LocalizationKeyContactSupportText = "Error.ContactSupport.Text";
    const string LocalizationKeySupportIdText = "Error.SupportId.Text";
    const string LocalizationKeyTimestampText = "Error.Timestamp.Text";
    const string LocalizationKeyStoreButton = "Error.UpgradeVersion.Button";
    const string LocalizationKeyReloadButton = "Error.GenericError.Button.Reload";

    [Setting] SceneObject _canvas = null!;
    [Setting] Text _title = null!;
    [Setting] Text _message = null!;
    [Setting] SceneObject _storeButton = null!;
    [Setting] Text _storeButtonText = null!;
    [Setting] SceneObject _reloadButton = null!;
    [Setting] Text _reloadButtonText = null!;

    [Inject] ILocalizationProvider _localization = null!;
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ILoggingService _loggingService = null!;

    public bool IsShowing => _canvas.ActiveSelf;

    public void OnDependencyInjectionCompleted()
    {
        foreach (var executor in Owner.GetAll<IClientCommandExecutor>()) _iocContainer.Inject(executor);
        var context = Owner.InChildren<DataContext>(includeInactive: true)!;
        _iocContainer.Inject(context);
        context.Initialize(new EmptyViewModel());
        Hide();
    }

    /// <summary>An error that is shown already stays.</summary>
    /// <param name="serverStatus">What the game service said, if it was the one who ended the game.</param>
    public void Open(SdkTransportError transportError, ServerStatus? serverStatus = null)
    {
        if (IsShowing)
        {
            _loggingService.Warn(() => "Tried displaying an error, but another one was already being displayed.");
            return;
        }
        Show(transportError, serverStatus);
    }

    /// <summary>Takes the place of whatever is shown.</summary>
    public void OpenWithGenericError() => Show(SdkTransportError.Unknown, null);

    public void Hide() => _canvas.SetActive(false);

    void Show(SdkTransportError transportError, ServerStatus? serverStatus)
    {
        var mode = serverStatus is null ? ModeOf(transportError) : ModeOf(serverStatus.Type);
        _title.Value = serverStatus is null ? GetTitle(transportError) : GetTitle(serverStatus.Type);
        _message.Value = serverStatus is null ? GetText(transportError) : GetText(serverStatus);
        if (mode is ErrorMode.CommandError or ErrorMode.OtherError)
            _message.Value += "\n\n" + _localization.Get(LocalizationKeyContactSupportText) + GetSupportId();
        (_storeButtonText.Value, _reloadButtonText.Value) = (_localization.Get(LocalizationKeyStoreButton), _localization.Get(LocalizationKeyReloadButton));
        _storeButton.SetActive(mode == ErrorMode.OpenStore);
        _reloadButton.SetActive(mode is ErrorMode.CommandError or ErrorMode.OtherError or ErrorMode.Reload);
        _loggingService.Trace(() => $"Showing Error Canvas => [{_title.Value}] [{_message.Value}]");
        _canvas.SetActive(true);
    }

    // --- What the player can do ---

    static ErrorMode ModeOf(ServerStatusKind kind) => kind switch
    {
        ServerStatusKind.Maintenance or ServerStatusKind.HostMaintenance => ErrorMode.Reload,
        ServerStatusKind.UpgradeVersion or ServerStatusKind.VersionBlocked => ErrorMode.OpenStore,
        ServerStatusKind.DeviceBlocked or ServerStatusKind.PlayerBlocked => ErrorMode.Quit,
        _ => ErrorMode.OtherError,
    };

    static ErrorMode ModeOf(SdkTransportError error) => error switch
    {
        SdkTransportError.Connection => ErrorMode.Reload,
        SdkTransportError.ExecuteCommand => ErrorMode.CommandError,
        _ => ErrorMode.OtherError,
    };

    // --- What the player reads ---

    string GetTitle(ServerStatusKind kind) =>
        Get(LocalizationKeyFormatErrorTitle, kind == ServerStatusKind.HostMaintenance ? ServerStatusKind.Maintenance : kind);

    string GetTitle(SdkTransportError error) => error == SdkTransportError.Connection
        ? Get(LocalizationKeyFormatErrorTitle, error)
        : _localization.Get(LocalizationKeyGenericErrorTitle);

    string GetText(ServerStatus status) => status.Type switch
    {
        ServerStatusKind.Maintenance or ServerStatusKind.HostMaintenance => Get(LocalizationKeyFormatErrorText, status.Type, GetRemainingTime(0, status)),
        ServerStatusKind.PlayerBlocked => Get(LocalizationKeyFormatErrorText, status.Type, GetRemainingTime(Pipeline?.Time ?? 0, status)),
        ServerStatusKind.UpgradeVersion or ServerStatusKind.DeviceBlocked or ServerStatusKind.AnotherConnection => Get(LocalizationKeyFormatErrorText, status.Type),
        ServerStatusKind.VersionBlocked => Get(LocalizationKeyFormatErrorText, ServerStatusKind.UpgradeVersion),
        _ => _localization.Get(LocalizationKeyGenericErrorText),
    };

    string GetText(SdkTransportError error) => error == SdkTransportError.Unknown
        ? _localization.Get(LocalizationKeyGenericErrorText)
        : Get(LocalizationKeyFormatErrorText, error);

    /// <summary>Nothing before a player is there.</summary>
    string GetSupportId() => _iocContainer.GetSingleton<PlayerModel>() is { PlayerDetails: { } details }
        ? $"\n\n{_localization.Get(LocalizationKeySupportIdText)}: {details.PlayerToken}\n{_localization.Get(LocalizationKeyTimestampText)}: {Pipeline?.Time}"
        : "";

    CommandPipeline? Pipeline => _iocContainer.GetSingleton<CommandPipeline>();

    string GetRemainingTime(long now, ServerStatus status) => CommonUIExtensions.GetFormattedTimerText(now, status.RelativeTime, _localization);

    string Get(string format, Enum kind, params object?[] arguments) =>
        _localization.Get(string.Format(CultureInfo.InvariantCulture, format, kind), arguments);
}
