namespace Corvel.Tests;

using System.Runtime.CompilerServices;

/// <summary>Everything that the game says in one language, beside what it says in English.</summary>
public sealed class Translation
{
    public const string English = "en-US";

    /// <summary>Languages are called by their own names everywhere.</summary>
    const string LanguageNames = "Language.Label.";

    const string Texts = "JsonLocalizationData", News = "NewsItem";

    const int MostNamed = 10;

    readonly string content, language;
    readonly List<(string File, List<TranslatedText> Texts)> english;
    readonly List<TranslatedText> translated;

    /// <param name="content">The folder of the documents.</param>
    public Translation(string language, string? content = null)
    {
        (this.content, this.language) = (content ?? Documents, language);
        english = [.. FindFiles(English).Select(file => (file, TextFile.Read(FullName(English, file)).FindAll(text => !text.Key.StartsWith(LanguageNames, StringComparison.Ordinal))))];
        translated = [.. FindFiles(language).SelectMany(file => TextFile.Read(FullName(language, file)))];
    }

    /// <summary>They say all that English says, and have to go on with it. One that somebody has just begun gets its place here when it does, too.</summary>
    public static IReadOnlyList<string> Whole { get; } =
        ["de-DE", "es-419", "es-ES", "fi-FI", "fr-FR", "it-IT", "ja-JP", "ko-KR", "pl-PL", "pt-BR", "pt-PT", "ru-RU", "sv-SE", "th-TH", "tr-TR", "zh-CN", "zh-TW"];

    /// <summary>Those that the game is built from.</summary>
    public static string Documents { get; } = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(ThisFile())!, "../../../content"));

    /// <summary>All that have a folder, but for English.</summary>
    public static IEnumerable<string> Languages =>
        Directory.EnumerateDirectories(Path.Combine(Documents, Texts)).Select(folder => Path.GetFileName(folder)).Where(language => language != English).Order(StringComparer.Ordinal);

    /// <summary>What keeps the game from saying it as it should.</summary>
    public IEnumerable<string> FindMistakes()
    {
        var originals = english.SelectMany(file => file.Texts).ToDictionary(text => text.Key, text => text.Text);
        foreach (var texts in translated.GroupBy(text => text.Key))
        {
            var fault = !originals.TryGetValue(texts.Key, out var original) ? "English has no such text"
                : texts.Count() > 1 ? "it is there twice"
                : TranslationFault.Find(texts.Key, original, texts.Single().Text);
            if (fault is not null) yield return $"{language}: {texts.Key}: {fault}";
        }
    }

    /// <summary>What is still to be done, file by file. None when everything is.</summary>
    public IEnumerable<string> FindWork()
    {
        var known = translated.DistinctBy(text => text.Key).ToDictionary(text => text.Key);
        return from file in english
               from work in file.Texts.GroupBy(text => FindWork(text, known.GetValueOrDefault(text.Key)), text => text.Key)
               where work.Key is not null
               select $"{language}/{Path.GetFileName(file.File)}: {work.Key}: {Shorten([.. work])}";
    }

    /// <summary>Gives the language all files that English has, with its texts where they belong, and notes which are older than their English ones.</summary>
    /// <returns>What English does not say any more, and the language has lost.</returns>
    public IReadOnlyList<TranslatedText> Update()
    {
        foreach (var file in FindFiles(language).Except(english.Select(file => file.File))) File.Delete(FullName(language, file));
        var known = translated.GroupBy(text => text.Key).ToDictionary(texts => texts.Key, texts => texts.MaxBy(text => text.Text.Length > 0)!);
        foreach (var (file, texts) in english)
        {
            var renewed = texts.ConvertAll(text => Renew(text, known.GetValueOrDefault(text.Key)));
            TextFile.Write(FullName(language, file), file.StartsWith(News, StringComparison.Ordinal) ? Repeat(renewed) : renewed);
        }
        return [.. known.Values.ExceptBy(english.SelectMany(file => file.Texts).Select(text => text.Key), text => text.Key).Where(text => !text.IsMissing)];
    }

    static string? FindWork(TranslatedText original, TranslatedText? translation) =>
        translation is null or { IsMissing: true } ? "missing"
        : IsOld(translation, original) ? "older than the English text"
        : translation.Source is null ? "without the English text above it"
        : TranslationFault.HidesWords(translation.Text) ? "lines may cut words in two, as no \\u200b stands between them"
        : null;

    static string Shorten(List<string> keys) => string.Join(", ", keys.Take(MostNamed)) + (keys.Count > MostNamed ? $" and {keys.Count - MostNamed} more" : "");

    static TranslatedText Renew(TranslatedText original, TranslatedText? translation)
    {
        var today = TextFile.Escape(original.Text);
        if (translation is null) return new(original.Key, "", today, []);
        if (translation.IsMissing || !IsOld(translation, original)) return translation with { Source = today };
        IReadOnlyList<string> former = translation.Former.Count > 0 ? translation.Former : [translation.Source!];
        // With other places in it, it would break the sentence or the game.
        return TranslationFault.Find(original.Key, original.Text, translation.Text) is null
            ? translation with { Source = today, Former = former }
            : translation with { Source = today, Former = [.. former, TextFile.Escape(translation.Text)], Text = "" };
    }

    /// <summary>Every year has the same news.</summary>
    static List<TranslatedText> Repeat(List<TranslatedText> texts)
    {
        var said = texts.Where(text => !text.IsMissing).DistinctBy(text => text.Source).ToDictionary(text => text.Source!, text => text.Text);
        return texts.ConvertAll(text => text.IsMissing && said.TryGetValue(text.Source!, out var translation) ? text with { Text = translation } : text);
    }

    static bool IsOld(TranslatedText translation, TranslatedText original) =>
        !translation.IsMissing && (translation.Former.Count > 0 || (translation.Source is { } source && source != TextFile.Escape(original.Text)));

    /// <summary>By their names below the folder of the language, with the document in front.</summary>
    IEnumerable<string> FindFiles(string language) =>
        from document in (string[])[Texts, News]
        let folder = Path.Combine(content, document, language)
        where Directory.Exists(folder)
        from file in Directory.EnumerateFiles(folder, "*.json*").Order(StringComparer.Ordinal)
        select Path.Combine(document, Path.GetFileName(file));

    string FullName(string language, string file) => Path.Combine(content, Path.GetDirectoryName(file)!, language, Path.GetFileName(file));

    static string ThisFile([CallerFilePath] string path = "") => path;
}
