namespace Corvel.Client.Tests.Content;

using Corvel.Model;
using Corvel.Tests;
using Orlend.Sdk.ModelFramework;

/// <summary>The documents that ship with the game, read as the game reads them.</summary>
static class ShippedContent
{
    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    public static ContentManager Load(string folder)
    {
        var content = new ContentManager(GameContentDefinitionProvider.ProvideContentDefinitions(new FakeLog()), null);
        content.ConsumeContent([], "DataPatch[]", "DataPatch");
        foreach (var document in Directory.EnumerateDirectories(folder).Order(StringComparer.Ordinal))
        {
            var type = Path.GetFileName(document);
            if (type == "JsonLocalizationData")
                content.ConsumeContent(DocumentFolder.Read(Path.Combine(document, "en-US")), type, type + "/en-US");
            else
                content.ConsumeContent(DocumentFolder.Read(document), type, type);
        }
        return content;
    }
}
