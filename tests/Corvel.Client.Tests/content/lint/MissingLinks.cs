namespace Corvel.Client.Tests.Content;

/// <summary>Does every way out of the news lead to a link of the game or to a web page?</summary>
sealed class MissingLinks : IContentCheck
{
    public IEnumerable<string> FindMistakes(WrittenContent content)
    {
        var links = content["DeeplinkDefinition"].Select(record => record.Id).ToHashSet();
        return from record in content["NewsDefinition"]
               let way = ((NewsDefinition)record.Read).ExternalLinkUrl
               where way is not null && way.Scheme != Uri.UriSchemeHttps && !(way.Scheme == "brenmoor" && links.Contains(DeeplinkHandler.GetDeeplinkTargetId(way.OriginalString)))
               select record.Mistake($"ExternalLinkUrl \"{way}\" leads nowhere", "Write brenmoor://game/ and the id of a DeeplinkDefinition");
    }
}
