namespace Corvel.Model.Story;

/// <summary>A chapter as screens show it.</summary>
public interface IStoryChapterDefinition
{
    string Id { get; }

    int ChapterNumber { get; }

    string? PrefabName { get; }

    string ArtAssetId { get; }

    string ChapterSelectionCoverArtAddress { get; }
}
