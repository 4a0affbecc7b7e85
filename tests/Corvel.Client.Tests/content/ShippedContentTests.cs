namespace Corvel.Client.Tests.Content;

using Corvel.Model;

public sealed class ShippedContentTests
{
    public static TheoryData<string> Documents => [.. Directory.EnumerateDirectories(ShippedContent.Folder).Select(folder => Path.GetFileName(folder))];

    [Theory]
    [MemberData(nameof(Documents))]
    public void EveryDocumentIsAccepted(string document)
    {
        var content = ShippedContent.Load();
        var path = document == "JsonLocalizationData" ? document + "/en-US" : document;
        Assert.NotNull(content.GetContent<object>(path) is LazyContentLoader loader ? loader.Value : content.GetContent<object>(path));
    }
}
