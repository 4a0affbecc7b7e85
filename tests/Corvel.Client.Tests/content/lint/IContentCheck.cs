namespace Corvel.Client.Tests.Content;

/// <summary>One question to the content that no reader of a single record can answer.</summary>
interface IContentCheck
{
    IEnumerable<string> FindMistakes(WrittenContent content);
}
