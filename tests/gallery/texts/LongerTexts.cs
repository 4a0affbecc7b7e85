namespace Corvel.Gallery;

using System.Text.RegularExpressions;

/// <summary>English with words that are a third longer, as those of many languages are. Only people keep their names.</summary>
sealed partial class LongerTexts(IContentManager content) : ILocalizationDataSource
{
    /// <summary>By which the gallery knows it.</summary>
    public const string Name = "longer";

    /// <summary>English has a letter where others need half a word.</summary>
    static readonly Dictionary<string, string> s_times = new()
    {
        ["Generic.Timer.Days"] = "{0} Tage{1: 0 'Std.';;''}",
        ["Generic.Timer.Hours"] = "{1} Std.{2: 0 'Min.';;''}",
        ["Generic.Timer.Minutes"] = "{2} Min. {3} Sek.",
        ["Generic.Timer.Seconds"] = "{3} Sek.",
        ["Generic.Label.HourFormat"] = "{0} Std.",
    };

    public IReadOnlyCollection<string> GetAvailableLanguages() => [Translation.English];

    public async Task<IReadOnlyDictionary<string, string>> GetLocalizationsAsync(string language)
    {
        var texts = await PlexaResourceLocalizationDataSource.ReadAsync(EmbeddedLocalizationStrategy.LocalizationPathFormat, language);
        foreach (var (key, text) in ShippedContent.GetTexts(content)) texts[key] = text;
        return texts.ToDictionary(text => text.Key, text => s_times.GetValueOrDefault(text.Key) ?? (text.Key.StartsWith("Character_Hero_", StringComparison.Ordinal) ? text.Value : Stretch(text.Value)));
    }

    static string Stretch(string text)
    {
        var owed = 0;
        // Places, markup and breaks stay as they are.
        return PlaceOrWord().Replace(text, part =>
        {
            if (part.Value[0] is '{' or '<' or '\\') return part.Value;
            owed += part.Length;
            var more = owed / 3;
            owed -= more * 3;
            return part.Value + string.Concat(Enumerable.Range(0, more).Select(i => part.Value[Math.Max(0, part.Length - 2) + i % Math.Min(2, part.Length)]));
        });
    }

    [GeneratedRegex(@"\{[^}]*\}|<[^>]*>|\\n|\p{L}+")]
    private static partial Regex PlaceOrWord();
}

/// <summary>Lets the game speak <see cref="LongerTexts"/> as soon as it has its own.</summary>
sealed class LongWindedGuest : Component, ISessionGuest
{
    public void BeforeSession(IocContainer services)
    {
    }

    public void OnPlayerReady(IocContainer services) => services.GetRequiredSingleton<ILocalizationProvider>()
        .SetDataSourceAsync(new LongerTexts(services.GetRequiredSingleton<ICommandPipeline>().ContentManager!)).Forget();

    protected override void OnWake() => Owner.SurviveSceneLoads();
}
