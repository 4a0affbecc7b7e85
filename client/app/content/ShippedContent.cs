namespace Corvel.Content;

/// <summary>The documents that lie beside the program, for tools and checks that run without a game service.</summary>
public static class ShippedContent
{
    const string Texts = "JsonLocalizationData";
    const string Language = "en-US";

    /// <summary>They have a folder for each language.</summary>
    static readonly string[] Translated = [Texts, "NewsItem"];

    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    public static ContentManager Load(string? folder = null) => Load(
        Directory.EnumerateDirectories(folder ?? Folder)
            .Order(StringComparer.Ordinal)
            .Select(document => (Path.GetFileName(document), DocumentFolder.Read(GetFolder(document)))));

    public static ContentManager Load(IEnumerable<(string Type, byte[] Data)> documents)
    {
        var content = new ContentManager(GameContentDefinitionProvider.ProvideContentDefinitions(null), null);
        content.ConsumeContent([], "DataPatch[]", "DataPatch");
        foreach (var (type, data) in documents)
            content.ConsumeContent(data, type, Translated.Contains(type) ? $"{type}/{Language}" : type);
        return content;
    }

    /// <summary>Where a document lies in English, if it has a folder for each language.</summary>
    public static string GetFolder(string document) => Translated.Contains(Path.GetFileName(document)) ? Path.Combine(document, Language) : document;

    /// <summary>All texts of the game in English, by key.</summary>
    public static IReadOnlyDictionary<string, string> GetTexts(IContentManager content) =>
        content.GetContent<LocalizationDataContainer>($"{Texts}/{Language}")!.GetLocalizationDictionary();
}
