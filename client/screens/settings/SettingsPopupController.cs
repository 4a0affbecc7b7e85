namespace Corvel.UI;

public sealed class SettingsPopupController : PopupController
{
    [Inject] PlayerModel _player = null!;
    [Inject] AudioManager _audioManager = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] ILanguageDefinitionProvider _languageDefinitionProvider = null!;
    [Inject] PlayerDiscoveryController _playerDiscovery = null!;
    [Inject] Neighbours _neighbours = null!;
    [Inject] GameDataContainer _gameData = null!;
    [Inject] ICharacterProvider _characters = null!;
    [Inject(optional: true)] NotificationBehaviour? _toast = null;
    [Inject(optional: true)] ICustomerSupport? _support = null;

    PlayerDiscoverable? _playerDiscoverable;

    SettingsViewModel ViewModel => (SettingsViewModel)DataContext!.ViewModelInstance!;

    /// <summary>Nobody waits for the profile: its row comes when it is there.</summary>
    public override void InitializePopup()
    {
        base.InitializePopup();
        ViewModel.HasSupport = _support is not null;
        LoadProfileAsync().Forget();
    }

    public void SelectViewState(SelectSettingsStateClientCommand command)
    {
        ArgumentNullException.ThrowIfNull(command);
        Pointers.Current.LetSecondClickPass();
        if (command.State == SettingsViewState.Avatar)
            ViewModel.SelectedAvatar = _neighbours.Find(ViewModel.PublicId).AvatarPath;
        ViewModel.ViewState = command.State;
        DataContext!.Bind();
    }

    public void SelectAvatar(SelectAvatarClientCommand command)
    {
        ArgumentNullException.ThrowIfNull(command);
        ViewModel.SelectedAvatar = command.Avatar;
        DataContext!.Bind();
    }

    public void SetAvatar(SetAvatarClientCommand command)
    {
        if (_playerDiscoverable is not { } profile) return;
        var language = CorvelLanguageCodeExtension.Parse(_localization.GetCurrentLanguage());
        _playerDiscovery.SaveDiscoverable(_player, profile.Name, language, ViewModel.SelectedAvatar, profile.PlayerHandle, profile.LumoraId);
        ViewModel.ViewState = SettingsViewState.Settings;
        DataContext!.Bind();
    }

    public void ToggleMusic(ToggleMusicClientCommand command) => SoundSettingsHelper.ToggleMusic(_audioManager);

    public void ToggleSfx(ToggleSfxClientCommand command) => SoundSettingsHelper.ToggleSfx(_audioManager);

    public void CopyPlayerToken(CopyPlayerTokenClientCommand command)
    {
        Clipboard.Text = _player.PlayerDetails.PlayerToken ?? "";
        _toast?.Show(_localization.Get("Toast.Copied"));
    }

    public void OpenHelpshift(OpenHelpshiftClientCommand command) =>
        _support!.ShowConversation(HelpshiftHelper.CreateGenericCustomIssueFields(IocContainer), "");

    /// <summary>After a change of language, what lies below this popup shows its texts anew by itself.</summary>
    protected override async Task OpenDoorPopupAsync(string popupName)
    {
        // A tester would give up games that somebody still plays.
        if (popupName == "PlayerAccount" && CorvelRuntimeInformation.IsMonkeyTesterRunning) return;
        await base.OpenDoorPopupAsync(popupName);
        if (IsAlive) DataContext!.Bind();
    }

    protected override IViewModel? CreatePopupViewModel(string popupName)
    {
        IViewModel viewModel = popupName switch
        {
            "LanguageSelection" => new LanguageChooserViewModel(_languageDefinitionProvider.GetLanguageDefinitions(), _localization.GetCurrentLanguage()),
            "Credits" => new CreditsViewModel(),
            "CommunityPopup" => new CommunityViewModel(),
            "PlayerAccount" => new AccountViewModel(),
            _ => _player,
        };
        IocContainer.Inject(viewModel);
        if (viewModel is LanguageChooserViewModel languages)
            foreach (var language in languages.Languages) IocContainer.Inject(language);
        return viewModel;
    }

    async Task LoadProfileAsync()
    {
        _playerDiscoverable = await _playerDiscovery.GetMyDiscoverableAsync();
        if (_playerDiscoverable is null || !Owner.IsAlive) return;
        ViewModel.Avatars = [.. _gameData.PlayerAvatarDefinitions.Select(face =>
            new SelectableAvatar(face.AvatarName!, Neighbours.GetCraft(face.AvatarName!, _characters), _gameData, ViewModel))];
        ViewModel.HasProfile = true;
        DataContext!.Bind();
    }

}
