namespace Corvel.Model.Story;

/// <summary>Knows the diary sets that are out.</summary>
public interface IPublishedDiaryService
{
    string[] GetPublishedDiarySetIds();
}
