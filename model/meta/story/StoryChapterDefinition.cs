namespace Corvel.Model.Story;

/// <summary>A chapter of the story.</summary>
[ContentType("Story Chapters", "Story", "{ContentType}", true)]
public sealed class StoryChapterDefinition : IGameDataEntry, IStoryChapterDefinition
{
    [StringValidation(@"^[\w\d]+$")]
    public string Id { get; init; } = null!;

    /// <summary>Counted from 1, without gaps.</summary>
    [NumberRange(1, 99)]
    public int ChapterNumber { get; init; }

    /// <summary>The scene of the chapter's map.</summary>
    public string? PrefabName { get; init; }

    [AddressableAsset]
    public string PrefabAsset => "StoryChapters/" + PrefabName;

    [AddressableAsset]
    public string ArtAssetId => $"MenuBackgrounds/Pre_Battle_Background_Chapter_{ChapterNumber}";

    [AddressableAsset]
    public string ChapterSelectionCoverArtAddress => $"VHS_Chapter_{ChapterNumber}";
}
