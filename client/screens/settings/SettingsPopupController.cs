namespace Corvel.UI;

public sealed class SettingsPopupController : PopupController
{
    const string LanguageSelectionPopName = "LanguageSelection";
    const string CommunityPopupName = "CommunityPopup";
    const string CreditsPopupName = "Credits";
    const string SurveyPopupName = "SurveyLink";

    [Inject] PlayerModel _player = null!;
    [Inject] AudioManager _audioManager = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] ILanguageDefinitionProvider _languageDefinitionProvider = null!;
    [Inject(optional: true)] NotificationBehaviour? _toast = null;

    public void ToggleMusic(ToggleMusicClientCommand command) => SoundSettingsHelper.ToggleMusic(_audioManager);

    public void ToggleSfx(ToggleSfxClientCommand command) => SoundSettingsHelper.ToggleSfx(_audioManager);

    public void CopyPlayerToken(CopyPlayerTokenClientCommand command)
    {
        Clipboard.Text = _player.PlayerDetails.PlayerToken ?? "";
        _toast?.Show(_localization.Get("Toast.Copied"));
    }

    /// <summary>What lies below this popup shows its texts anew by itself.</summary>
    public async Task OpenLanguageChoose(OpenLanguageChooserClientCommand command)
    {
        if (IsPopupOpen(LanguageSelectionPopName)) return;
        var languages = new LanguageChooserViewModel(_languageDefinitionProvider.GetLanguageDefinitions(), _localization.GetCurrentLanguage());
        foreach (var language in languages.Languages) IocContainer.Inject(language);
        if (await OpenPopupAsync(LanguageSelectionPopName, languages) is true) DataContext!.Bind();
    }

    public Task OpenCreditsPopup(OpenCreditsPopupClientCommand command) => OpenOnceAsync(CreditsPopupName, new CreditsViewModel());

    public Task OpenCommunityPopup(OpenCommunityPopupClientCommand command) => OpenOnceAsync(CommunityPopupName, new CommunityViewModel());

    public Task OpenSurvey(OpenSurveyClientCommand command) => OpenOnceAsync(SurveyPopupName, _player);

    async Task OpenOnceAsync(string popup, IViewModel viewModel)
    {
        if (IsPopupOpen(popup)) return;
        IocContainer.Inject(viewModel);
        await OpenPopupAsync(popup, viewModel);
    }
}
