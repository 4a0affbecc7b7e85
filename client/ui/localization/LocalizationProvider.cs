namespace Orlend.Sdk.Globalization;

using System.Globalization;

/// <summary>Holds the texts of one language at a time. A text that nobody wrote is an error.</summary>
public class LocalizationProvider(string defaultLanguage) : ILocalizationProvider
{
    ILocalizationDataSource? _dataSource;
    string _currentLanguage = defaultLanguage;
    IReadOnlyDictionary<string, string> _data = new Dictionary<string, string>();

    public event Action<string>? OnLanguageChanging;
    public event Action<string>? OnLanguageChanged;

    /// <summary>There are texts. They stay until those of another source or language have come.</summary>
    public bool Ready { get; private set; }

    public bool Loading { get; private set; }

    public Task SetDataSourceAsync(ILocalizationDataSource source)
    {
        _dataSource = source;
        return ChangeLanguageAsync(_currentLanguage);
    }

    /// <summary>Keeps the present language when the new one cannot be loaded.</summary>
    public async Task ChangeLanguageAsync(string newLanguage)
    {
        if (_dataSource?.GetAvailableLanguages().Contains(newLanguage) != true)
            throw new InvalidOperationException($"Language {newLanguage} doesn't exist");
        Loading = true;
        OnLanguageChanging?.Invoke(newLanguage);
        _data = await _dataSource.GetLocalizationsAsync(newLanguage);
        Loading = false;
        _currentLanguage = newLanguage;
        Ready = true;
        OnLanguageChanged?.Invoke(newLanguage);
    }

    public string GetCurrentLanguage() => _currentLanguage;

    public virtual string Get(string textId, params object?[] arguments) =>
        Ready ? Get(_data, textId, arguments) : throw new InvalidOperationException("LocalizationProvider is not ready yet.");

    public async Task<string> GetForLanguageAsync(string language, string textId, params object?[] arguments)
    {
        var source = _dataSource ?? throw new InvalidOperationException("LocalizationProvider is not ready yet.");
        return Get(await source.GetLocalizationsAsync(language), textId, arguments);
    }

    /// <summary>Braces have a meaning only when there is something to put in their place.</summary>
    static string Get(IReadOnlyDictionary<string, string> data, string textId, object?[] arguments)
    {
        if (!data.TryGetValue(textId, out var text)) throw new InvalidOperationException($"Unknown text identifier {textId}");
        return arguments.Length == 0 ? text : string.Format(CultureInfo.InvariantCulture, text, arguments);
    }
}
