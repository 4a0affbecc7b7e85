namespace Corvel.Model.Story;

public sealed class PublishedDiaryService(IEnumerable<string> publishedDiarySetIds) : IPublishedDiaryService
{
    readonly string[] _publishedDiarySetIds = [.. publishedDiarySetIds];

    public string[] GetPublishedDiarySetIds() => [.. _publishedDiarySetIds];
}
