namespace Corvel.UI;

/// <summary>Changes the language after the player has confirmed it. Ends with true only when it was changed.</summary>
public sealed class LanguageChooserPopController : PopupController
{
    const string LanguageConfirmationPopupName = "LanguageConfirmation";
    const int FramesOfLayout = 3;

    [Inject] ILanguageSettingsHelper _languageSettingsHelper = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject(optional: true)] NotificationBehaviour? _toast = null;

    [Setting] ScrollView _scrollRect = null!;

    LanguageChooserViewModel ViewModel => (LanguageChooserViewModel)DataContext!.ViewModelInstance!;

    public override void InitializePopup() => ShowSelectedAsync().Forget();

    public void UpdateLanguageSelection(UpdateLanguageSelectedClientCommand command)
    {
        ViewModel.UpdateSelectedLanguage(command.SelectedLanguageIndex);
        DataContext!.Bind();
    }

    public async Task ConfirmSelection(ConfirmationClientCommand command)
    {
        if (ViewModel.SelectedLanguageViewModel is not { } selected) return;
        if (await OpenPopupAsync(LanguageConfirmationPopupName, selected) is not true) return;
        try
        {
            await _languageSettingsHelper.UpdateLanguageAsync(selected.LanguageCode);
        }
        catch (OperationCanceledException)
        {
            // The session ended before the texts came.
        }
        catch (Exception exception)
        {
            Log.Error(() => $"The language could not be changed to {selected.LanguageCode}: {exception}");
        }
        if (_localization.GetCurrentLanguage() == selected.LanguageCode) ClosePopup(true);
        else _toast?.Show(_localization.Get("LanguageConfirmation.Failed"));
    }

    /// <summary>Where the list stands for one of its rows: 1 is its head. It follows the rows steeply in the middle and hardly at both ends.</summary>
    public static float GetScrollPosition(int index, int count)
    {
        const float Slope = .22f;
        return count < 2 ? 1 : 1 - 1 / (MathF.Exp(-(index / (count - 1f) * 2 - 1) / Slope) + 1);
    }

    async Task ShowSelectedAsync()
    {
        for (var frame = 0; frame < FramesOfLayout; frame++) await Loop.NextFrame();
        if (IsAlive)
            _scrollRect.NormalizedPosition = new(0, GetScrollPosition(ViewModel.SelectedLanguageIndex, ViewModel.Languages.Count));
    }
}
