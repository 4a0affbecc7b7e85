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
        UnreadableSave = 5,
        StuckSave = 6,
    }

    const string LocalizationKeyGenericErrorTitle = "Error.GenericError.Title";
    const string LocalizationKeyGenericErrorText = "Error.Reload.Text";
    const string LocalizationKeyFormatErrorTitle = "Error.{0}.Title";
    const string LocalizationKeyFormatErrorText = "Error.{0}.Text";
    const string LocalizationKeyContactSupportText = "Error.ContactSupport.Text";
    const string LocalizationKeySupportIdText = "Error.SupportId.Text";
    const string LocalizationKeyTimestampText = "Error.Timestamp.Text";
    const string LocalizationKeyStoreButton = "Error.UpgradeVersion.Button";
    const string LocalizationKeyContactSupportButton = "Error.Support.Label";
    const string LocalizationKeyReloadButton = "Error.GenericError.Button.Reload";

    const string Template = "ErrorCanvas";

    [Setting] SceneObject _canvas = null!;
    [Setting] Text _title = null!;
    [Setting] Text _message = null!;
    [Setting] SceneObject _storeButton = null!;
    [Setting] Text _storeButtonText = null!;
    [Setting] SceneObject _reloadButton = null!;
    [Setting] Text _reloadButtonText = null!;

    [Setting] SceneObject _contactSupportButton = null!;
    [Setting] Text _contactSupportButtonText = null!;
    [Setting] SceneObject _beginButton = null!;
    [Setting] Text _beginButtonText = null!;
    [Setting] SceneObject _quitButton = null!;
    [Setting] Text _quitButtonText = null!;

    /// <summary>Missing when the game fails before it has its texts; the page then says what stands in its template.</summary>
    [Inject(optional: true)] ILocalizationProvider? _texts = null;
    [Inject] IocContainer _iocContainer = null!;
    [Inject] ILoggingService _loggingService = null!;

    public bool IsShowing => _canvas.ActiveSelf;

    /// <summary>Each session has a canvas of its own.</summary>
    public static ErrorCanvas Create(IocContainer iocContainer)
    {
        World.Find<ErrorCanvas>(includeInactive: true)?.Owner.DestroyNow();
        var canvas = Resources.Load<SceneObject>(Template)?.Copy().Get<ErrorCanvas>()
            ?? throw new InvalidOperationException("Fatal failure: Failed to load error canvas");
        canvas.Owner.SurviveSceneLoads();
        iocContainer.RegisterSingleton(canvas, allowOverWrite: true);
        iocContainer.Inject(canvas);
        return canvas;
    }

    /// <summary>The one of this session, however far its start has come.</summary>
    public static ErrorCanvas Of(IocContainer iocContainer) => iocContainer.GetSingleton<ErrorCanvas>() ?? Create(iocContainer);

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

    /// <summary>The save is there and cannot be used. What to do about it is the player's choice.</summary>
    /// <param name="folder">Where the old files are.</param>
    public void Open(SaveException exception, string folder)
    {
        var (mode, detail) = exception.Problem switch
        {
            SaveProblem.Newer => (ErrorMode.Quit, ""),
            SaveProblem.Stuck or SaveProblem.Immovable => (ErrorMode.StuckSave, Texts.Get(SaveNotice.ReasonOf(exception.InnerException!))),
            _ => (ErrorMode.UnreadableSave, folder),
        };
        Show(mode, () => (Get("Save.{0}.Title", exception.Problem), Get("Save.{0}.Text", exception.Problem, detail)));
    }

    /// <summary>Two games would overwrite each other's saves.</summary>
    public void OpenAlreadyRunning() => Show(ErrorMode.Quit, () => (Texts.Get("Save.InUse.Title"), Texts.Get("Save.InUse.Text")));

    /// <summary>Takes the place of whatever is shown.</summary>
    public void OpenWithGenericError() => Show(SdkTransportError.Unknown, null);

    public void Hide() => _canvas.SetActive(false);

    void Show(SdkTransportError transportError, ServerStatus? serverStatus)
    {
        var mode = serverStatus is null ? DefineErrorMode(transportError) : DefineErrorMode(serverStatus.Type);
        if (mode == ErrorMode.OpenStore && !LeadsToStore) mode = ErrorMode.Quit;
        Show(mode, () => serverStatus is null
            ? (GetErrorTitle(transportError), GetErrorMessage(GetTransportErrorMessage(transportError), mode))
            : (GetErrorTitle(serverStatus.Type), GetErrorMessage(GetServerStatusErrorMessage(serverStatus), mode)));
    }

    void Show(ErrorMode mode, Func<(string Title, string Text)> getTexts)
    {
        if (_texts is { Ready: true })
        {
            (_title.Value, _message.Value) = getTexts();
            LocalizeButtonTexts(mode);
        }
        SetupButtons(mode);
        _loggingService.Trace(() => $"Showing Error Canvas => [{_title.Value}] [{_message.Value}]");
        _canvas.SetActive(true);
    }

    // --- What the player can do ---

    void SetupButtons(ErrorMode mode)
    {
        _storeButton.SetActive(mode == ErrorMode.OpenStore);
        _reloadButton.SetActive(mode is ErrorMode.CommandError or ErrorMode.OtherError or ErrorMode.Reload or ErrorMode.UnreadableSave or ErrorMode.StuckSave);
        _contactSupportButton.SetActive(OffersSupport(mode));
        _beginButton.SetActive(mode == ErrorMode.UnreadableSave);
        _quitButton.SetActive(mode is ErrorMode.UnreadableSave or ErrorMode.StuckSave or ErrorMode.Quit);
    }

    void LocalizeButtonTexts(ErrorMode mode)
    {
        _storeButtonText.Value = Texts.Get(LocalizationKeyStoreButton);
        _reloadButtonText.Value = Texts.Get(mode is ErrorMode.UnreadableSave or ErrorMode.StuckSave or ErrorMode.Reload ? "Save.Button.TryAgain" : LocalizationKeyReloadButton);
        _contactSupportButtonText.Value = Texts.Get(LocalizationKeyContactSupportButton);
        (_beginButtonText.Value, _quitButtonText.Value) = (Texts.Get("Save.Button.BeginAnew"), Texts.Get("Save.Button.Quit"));
    }

    /// <summary>Where nobody reads letters, nobody is asked to write one.</summary>
    bool OffersSupport(ErrorMode mode) => mode is ErrorMode.CommandError or ErrorMode.OtherError && _iocContainer.GetSingleton<ICustomerSupport>() is not null;

    /// <summary>Before the game has its content, nobody knows the store's address.</summary>
    bool LeadsToStore => _iocContainer.InvokeFactoryMethod<IConfigProvider>()?.HasAddress(GameStoreConstants.GetStoreConfigUrlKey()) == true;

    static ErrorMode DefineErrorMode(ServerStatusKind kind) => kind switch
    {
        ServerStatusKind.Maintenance or ServerStatusKind.HostMaintenance => ErrorMode.Reload,
        ServerStatusKind.UpgradeVersion or ServerStatusKind.VersionBlocked => ErrorMode.OpenStore,
        ServerStatusKind.DeviceBlocked or ServerStatusKind.PlayerBlocked => ErrorMode.Quit,
        _ => ErrorMode.OtherError,
    };

    static ErrorMode DefineErrorMode(SdkTransportError error) => error switch
    {
        SdkTransportError.Connection => ErrorMode.Reload,
        SdkTransportError.ExecuteCommand => ErrorMode.CommandError,
        _ => ErrorMode.OtherError,
    };

    // --- What the player reads ---

    ILocalizationProvider Texts => _texts!;

    string GetErrorTitle(ServerStatusKind kind) =>
        Get(LocalizationKeyFormatErrorTitle, kind == ServerStatusKind.HostMaintenance ? ServerStatusKind.Maintenance : kind);

    string GetErrorTitle(SdkTransportError error) => error == SdkTransportError.Connection
        ? Get(LocalizationKeyFormatErrorTitle, error)
        : Texts.Get(LocalizationKeyGenericErrorTitle);

    string GetErrorMessage(string reason, ErrorMode mode) =>
        OffersSupport(mode) ? $"{reason}\n\n{Texts.Get(LocalizationKeyContactSupportText)}{GetErrorSupportId()}" : reason;

    string GetServerStatusErrorMessage(ServerStatus status) => status.Type switch
    {
        ServerStatusKind.Maintenance or ServerStatusKind.HostMaintenance => Get(LocalizationKeyFormatErrorText, status.Type, GetRemainingTime(0, status)),
        ServerStatusKind.PlayerBlocked => Get(LocalizationKeyFormatErrorText, status.Type, GetRemainingTime(Pipeline?.Time ?? 0, status)),
        ServerStatusKind.UpgradeVersion or ServerStatusKind.DeviceBlocked or ServerStatusKind.AnotherConnection => Get(LocalizationKeyFormatErrorText, status.Type),
        ServerStatusKind.VersionBlocked => Get(LocalizationKeyFormatErrorText, ServerStatusKind.UpgradeVersion),
        _ => Texts.Get(LocalizationKeyGenericErrorText),
    };

    string GetTransportErrorMessage(SdkTransportError error) => error == SdkTransportError.Unknown
        ? Texts.Get(LocalizationKeyGenericErrorText)
        : Get(LocalizationKeyFormatErrorText, error);

    /// <summary>Nothing before a player is there.</summary>
    string GetErrorSupportId() => _iocContainer.GetSingleton<PlayerModel>() is { PlayerDetails: { } details }
        ? $"\n\n{Texts.Get(LocalizationKeySupportIdText)}: {details.PlayerToken}\n{Texts.Get(LocalizationKeyTimestampText)}: {Pipeline?.Time}"
        : "";

    CommandPipeline? Pipeline => _iocContainer.GetSingleton<CommandPipeline>();

    /// <summary>What has no end counts as long as the calendar goes.</summary>
    string GetRemainingTime(long now, ServerStatus status) =>
        CommonUIExtensions.GetFormattedTimerText(now, Math.Min(status.RelativeTime, DateTimeOffset.MaxValue.ToUnixTimeMilliseconds()), Texts);

    string Get(string format, Enum kind, params object?[] arguments) =>
        Texts.Get(string.Format(CultureInfo.InvariantCulture, format, kind), arguments);
}
