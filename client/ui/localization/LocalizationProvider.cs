namespace Orlend.Sdk.Globalization;

using System.Globalization;

/// <summary>Holds the texts of one language at a time. A text that nobody wrote is an error.</summary>
public class LocalizationProvider(string defaultLanguage) : ILocalizationProvider
{
    ILocalizationDataSource? _dataSource;
    string _currentLanguage = defaultLanguage;
    IReadOnlyDictionary<string, string> _data = new Dictionary<string, string>();
    CultureInfo _signs = CultureInfo.InvariantCulture;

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
        _signs = SignsOf(_data);
        Loading = false;
        _currentLanguage = newLanguage;
        Ready = true;
        OnLanguageChanged?.Invoke(newLanguage);
    }

    public string GetCurrentLanguage() => _currentLanguage;

    public virtual string Get(string textId, params object?[] arguments) =>
        Ready ? Get(_data, _signs, textId, arguments) : throw new InvalidOperationException("LocalizationProvider is not ready yet.");

    public async Task<string> GetForLanguageAsync(string language, string textId, params object?[] arguments)
    {
        var source = _dataSource ?? throw new InvalidOperationException("LocalizationProvider is not ready yet.");
        var data = await source.GetLocalizationsAsync(language);
        return Get(data, SignsOf(data), textId, arguments);
    }

    /// <summary>Braces have a meaning only when there is something to put in their place.</summary>
    static string Get(IReadOnlyDictionary<string, string> data, CultureInfo signs, string textId, object?[] arguments)
    {
        if (!data.TryGetValue(textId, out var text))
            throw new InvalidOperationException($"Unknown text identifier {textId}");
        return arguments.Length == 0 ? text : string.Format(signs, text, Array.ConvertAll(arguments, WriteLongNumber));
    }

    /// <summary>A gap between the thousands, as wherever a number stands alone.</summary>
    static object? WriteLongNumber(object? argument) => argument is int or long && Convert.ToInt64(argument, CultureInfo.InvariantCulture) is >= 1000 and var number
        ? GroupedNumber.Write(number)
        : argument;

    /// <summary>The program runs without cultures: a language says itself what stands between 3 and 5 in three and a half.</summary>
    static CultureInfo SignsOf(IReadOnlyDictionary<string, string> data)
    {
        var signs = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        if (data.TryGetValue("MetricPrefix.Point", out var point)) signs.NumberFormat.NumberDecimalSeparator = point;
        return signs;
    }
}
