/*
 * Wraps a ready dictionary as a localization source, so that Provide can hand out a provider whose
 * texts are already set when it returns; the same dictionary is given back whatever language is
 * asked for.
 */
namespace Corvel.Tests;

/// <summary>The game's own texts in English.</summary>
sealed class ShippedTexts(IReadOnlyDictionary<string, string> texts) : ILocalizationDataSource
{
    const string English = "en-US";

    public static CorvelLocalizationProvider Provide(IReadOnlyDictionary<string, string> texts)
    {
        var provider = new CorvelLocalizationProvider(English);
        provider.SetDataSourceAsync(new ShippedTexts(texts)).GetAwaiter().GetResult();
        return provider;
    }

    public Task<IReadOnlyDictionary<string, string>> GetLocalizationsAsync(string language) => Task.FromResult(texts);

    public IReadOnlyCollection<string> GetAvailableLanguages() => [English];
}
