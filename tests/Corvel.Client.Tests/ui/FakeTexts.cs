namespace Corvel.Client.Tests.UI;

/// <summary>Answers with the key and its first arguments, such as "Timer.Days 1 3", in a language that tests may change.</summary>
public sealed class FakeTexts(int shownArguments = 0) : ILocalizationProvider
{
    public event Action<string> OnLanguageChanging { add { } remove { } }
    public event Action<string> OnLanguageChanged { add { } remove { } }

    public string Language { get; set; } = "en-US";
    public bool Ready => true;
    public bool Loading => false;

    public string Get(string textId, params object?[] arguments) => string.Join(' ', [textId, .. arguments.Take(shownArguments)]);

    public string GetCurrentLanguage() => Language;

    public Task<string> GetForLanguageAsync(string language, string textId, params object?[] arguments) => throw new NotSupportedException();
    public Task ChangeLanguageAsync(string newLanguage) => throw new NotSupportedException();
    public Task SetDataSourceAsync(ILocalizationDataSource source) => throw new NotSupportedException();
}
