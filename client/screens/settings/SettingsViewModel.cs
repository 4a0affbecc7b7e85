namespace Corvel.UI;

/// <summary>The switches of this device, and the ways to everything that is not part of the game itself.</summary>
public sealed class SettingsViewModel(PlayerModel player) : IViewModel
{
    [Inject] ILanguageDefinitionProvider _languageDefinitionProvider = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] ICommandPipeline _pipeline = null!;
    [Inject(optional: true)] SocialPlatformController? _socialPlatformController = null;

    public SettingsViewState ViewState { get; set; } = SettingsViewState.Settings;

    public SettingsViewState SettingsState => SettingsViewState.Settings;

    public SettingsViewState AvatarState => SettingsViewState.Avatar;

    public bool ShowsAvatars => ViewState == SettingsViewState.Avatar;

    public Guid PublicId => _pipeline.PublicId;

    /// <summary>What others know of the player has arrived.</summary>
    public bool HasProfile { get; set; }

    /// <summary>The face that is marked, not yet the player's.</summary>
    public string SelectedAvatar { get; set; } = "";

    public IReadOnlyList<SelectableAvatar> Avatars { get; set; } = [];

    public bool MusicEnabled => SoundSettingsHelper.MusicEnabled;

    public bool SfxEnabled => SoundSettingsHelper.SfxEnabled;

    /// <summary>There is something to choose from.</summary>
    public bool HasLanguages => _languageDefinitionProvider.GetLanguageDefinitions().Count > 1;

    /// <summary>The present language in its own words.</summary>
    public string Language =>
        _localization.Get(_languageDefinitionProvider.GetLanguageDefinition(CorvelLanguageCodeExtension.Parse(_localization.GetCurrentLanguage())).LanguageNameLocalizedKey!);

    /// <summary>None without a games platform, or a game service.</summary>
    public SocialPlatformController? Account => _socialPlatformController;

    public bool HasAccount => Account is not null;

    /// <summary>There is somebody to write to.</summary>
    public bool HasSupport { get; set; }

    /// <summary>By which customer support finds the player.</summary>
    public string PlayerToken => player.PlayerDetails.PlayerToken ?? "";

    public bool HasPlayerToken => PlayerToken.Length > 0;

    public string Version => AppInfo.Version;

    public bool HasCommunity => CommunityConstants.FindPages(_pipeline.GetConfigProvider()).Any();

    public bool IsSurveyNew => SurveyLinkPopupController.ShouldShowNotification();

    public bool HasSurvey => SurveyLinkPopupController.HasAddress(_pipeline.GetConfigProvider());
}
