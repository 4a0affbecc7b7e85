namespace Corvel.Model.Story;

public sealed class PublishedDiaryService(IEnumerable<string> publishedDiarySetIds) : IPublishedDiaryService
{
    readonly string[] publishedDiarySetIds = [.. publishedDiarySetIds];

    public string[] GetPublishedDiarySetIds() => [.. publishedDiarySetIds];
}
