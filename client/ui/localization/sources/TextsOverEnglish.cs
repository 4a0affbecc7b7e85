namespace Corvel.Localization;

/// <summary>Lays what a language has over what English says: a translation may be half done, or missing altogether.</summary>
public sealed class TextsOverEnglish(ILocalizationDataSource source, ILoggingService log) : ILocalizationDataSource
{
    static readonly string English = CorvelLanguageDefinitionProvider.CorvelDefaultLanguageCode.StringValue();

    public IReadOnlyCollection<string> GetAvailableLanguages() => source.GetAvailableLanguages();

    public async Task<IReadOnlyDictionary<string, string>> GetLocalizationsAsync(string language)
    {
        var english = await source.GetLocalizationsAsync(English);
        if (language == English) return english;
        var texts = new Dictionary<string, string>(english);
        try
        {
            // Whoever translates leaves empty what is still to be done.
            foreach (var (id, text) in await source.GetLocalizationsAsync(language))
                if (text.Length > 0) texts[id] = text;
        }
        catch (Exception exception) when (exception is not OperationCanceledException)
        {
            log.Error(() => $"The game speaks English, since the texts of {language} cannot be read: {exception.Message}");
        }
        return texts;
    }
}
