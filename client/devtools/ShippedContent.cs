namespace Corvel.DevTools;

using Corvel.Model;
using Orlend.Sdk.ModelFramework;

/// <summary>The documents that lie beside the program, for tools and checks that run without a game service.</summary>
public static class ShippedContent
{
    const string Texts = "JsonLocalizationData";
    const string Language = "en-US";

    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    public static ContentManager Load(string? folder = null)
    {
        var content = new ContentManager(GameContentDefinitionProvider.ProvideContentDefinitions(null), null);
        content.ConsumeContent([], "DataPatch[]", "DataPatch");
        foreach (var document in Directory.EnumerateDirectories(folder ?? Folder).Order(StringComparer.Ordinal))
        {
            var type = Path.GetFileName(document);
            if (type == Texts)
                content.ConsumeContent(DocumentFolder.Read(Path.Combine(document, Language)), type, $"{type}/{Language}");
            else
                content.ConsumeContent(DocumentFolder.Read(document), type, type);
        }
        return content;
    }

    /// <summary>All texts of the game in English, by key.</summary>
    public static IReadOnlyDictionary<string, string> GetTexts(IContentManager content) =>
        content.GetContent<LocalizationDataContainer>($"{Texts}/{Language}")!.GetLocalizationDictionary();
}
