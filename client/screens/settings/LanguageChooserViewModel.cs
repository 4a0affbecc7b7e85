namespace Corvel.UI;

/// <summary>The languages to choose from, and the one that is marked.</summary>
public sealed class LanguageChooserViewModel : IViewModel
{
    readonly string _spoken;

    public LanguageChooserViewModel(IEnumerable<LanguageDefinition> definitions, string selectedLanguageCode)
    {
        _spoken = selectedLanguageCode;
        Languages = [.. definitions.Select((definition, index) => new LanguageSettingsViewModel(definition, index))];
        UpdateSelectedLanguage(Languages.FirstOrDefault(language => language.LanguageCode == selectedLanguageCode)?.LanguageIndex ?? 0);
    }

    public IReadOnlyList<LanguageSettingsViewModel> Languages { get; }

    public int SelectedLanguageIndex { get; private set; }

    public LanguageSettingsViewModel? SelectedLanguageViewModel => Languages.ElementAtOrDefault(SelectedLanguageIndex);

    /// <summary>There would be something to change.</summary>
    public bool IsAnother => SelectedLanguageViewModel?.LanguageCode != _spoken;

    public void UpdateSelectedLanguage(int index)
    {
        SelectedLanguageIndex = index;
        foreach (var language in Languages) language.LanguageSelected = language.LanguageIndex == index;
    }
}

/// <summary>A language, by the name that its speakers give it.</summary>
public sealed class LanguageSettingsViewModel(LanguageDefinition definition, int index) : IViewModel
{
    [Inject] ILocalizationProvider _localization = null!;

    public LanguageDefinition Definition => definition;

    public int LanguageIndex => index;

    public string LanguageCode => definition.LanguageCode!;

    public string LocalizedLanguage => _localization.Get(definition.LanguageNameLocalizedKey!);

    public bool LanguageSelected { get; set; }
}
