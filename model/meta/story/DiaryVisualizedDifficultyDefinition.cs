/*
 * Holds the look of a difficulty as content data: a localization key, a colour and asset paths,
 * all kept as strings. A DiarySetDefinition names an entry through its VisualizedDifficultyId, so
 * several sets can share one look. The entry only carries these values; it loads no asset and
 * checks no path itself.
 */
namespace Corvel.Model.Story;

/// <summary>How screens show a difficulty of the story.</summary>
[ContentType("Diary Visualized Difficulties", "Story", "{ContentType}", true)]
public sealed class DiaryVisualizedDifficultyDefinition : IGameDataEntry
{
    public DiaryVisualizedDifficultyDefinition()
    {
    }

    /// <summary>
    /// The parameters are all strings, so two swapped arguments still compile. Keep the order in
    /// mind when adding one, and give it an assignment below and a property.
    /// </summary>
    public DiaryVisualizedDifficultyDefinition(
        string id,
        string? localizationKey,
        string? colorHexadecimal,
        string? indicatorAssetPath,
        string? transitionBackgroundAssetPath,
        string? iconAssetPath,
        string? chapterSelectionHeaderAssetPath,
        string? chapterSelectionBackgroundAssetPath,
        string? chapterSelectionTitleRibbonAssetPath,
        string? difficultySelectionBannerAssetPath,
        string? chapterCoverHighlightAssetPath,
        string? storyMapOverlayAssetPath,
        string? characterPath)
    {
        Id = id;
        LocalizationKey = localizationKey;
        ColorHexadecimal = colorHexadecimal;
        IndicatorAssetPath = indicatorAssetPath;
        TransitionBackgroundAssetPath = transitionBackgroundAssetPath;
        IconAssetPath = iconAssetPath;
        ChapterSelectionHeaderAssetPath = chapterSelectionHeaderAssetPath;
        ChapterSelectionBackgroundAssetPath = chapterSelectionBackgroundAssetPath;
        ChapterSelectionTitleRibbonAssetPath = chapterSelectionTitleRibbonAssetPath;
        DifficultySelectionBannerAssetPath = difficultySelectionBannerAssetPath;
        ChapterCoverHighlightAssetPath = chapterCoverHighlightAssetPath;
        StoryMapOverlayAssetPath = storyMapOverlayAssetPath;
        CharacterPath = characterPath;
    }

    /// <summary>
    /// The null! only quiets the compiler: an entry built without an id holds null. Diary sets
    /// refer to an entry by this value, so a changed id must be changed there too.
    /// </summary>
    public string Id { get; init; } = null!;

    public string? LocalizationKey { get; init; }

    /// <summary>As in <c>#F2C14E</c>.</summary>
    public string? ColorHexadecimal { get; init; }

    /// <summary>
    /// Required = false goes with the nullable type: an entry may lack this asset, and whoever
    /// reads the path must expect null. The same holds for the paths that follow.
    /// </summary>
    [AddressableAsset(Required = false)]
    public string? IndicatorAssetPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? TransitionBackgroundAssetPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? IconAssetPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? ChapterSelectionHeaderAssetPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? ChapterSelectionBackgroundAssetPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? ChapterSelectionTitleRibbonAssetPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? DifficultySelectionBannerAssetPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? ChapterCoverHighlightAssetPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? StoryMapOverlayAssetPath { get; init; }

    [AddressableAsset(Required = false)]
    public string? CharacterPath { get; init; }
}
