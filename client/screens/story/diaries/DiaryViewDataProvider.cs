/*
 * Looks up how the difficulty of a diary set is shown: its name key, its colour and the paths of
 * its pictures. Each getter takes the set's id along the same path: the story provider gives the
 * set's definition, that one names a visualized difficulty, and a property of the difficulty's
 * definition is the answer. Nothing is kept between calls, so each getter goes through both
 * lookups again. Missing keys and paths come back as null, while a missing or unreadable colour
 * becomes white.
 */
namespace Corvel.UI.Diaries;

/// <summary>How a difficulty of the story looks, by the id of its diary set.</summary>
public interface IDiaryViewDataProvider
{
    /// <summary>
    /// A key to be localized, not a text to show.
    /// </summary>
    string? GetDifficultyLocalizationKey(string diarySetId);
    Color GetDifficultyColor(string diarySetId);
    string? GetDifficultyIconAssetPath(string diarySetId);
    string? GetDifficultyIndicatorAssetPath(string diarySetId);
    string? GetTransitionBackgroundPath(string diarySetId);
    string? GetDifficultyChapterSelectionHeaderAssetPath(string diarySetId);
    string? GetDifficultyChapterSelectionBackgroundAssetPath(string diarySetId);
    string? GetDifficultyChapterSelectionTitleRibbonAssetPath(string diarySetId);
    string? GetDifficultySelectionBannerAssetPath(string diarySetId);
    string? GetChapterCoverHighlightAssetPath(string diarySetId);
    string? GetStoryMapOverlayAssetPath(string diarySetId);
    string? GetDifficultyCharacterPath(string diarySetId);
}

public sealed class DiaryViewDataProvider : IDiaryViewDataProvider
{
    readonly IStoryProvider _storyProvider;

    /// <summary>
    /// A null provider fails here, not later at the first lookup.
    /// </summary>
    public DiaryViewDataProvider(IStoryProvider storyProvider)
    {
        storyProvider.ThrowIfNull(nameof(storyProvider));
        _storyProvider = storyProvider;
    }

    /// <summary>
    /// The set's id leads to a VisualizedDifficultyId, and that id to the look, so sets with the
    /// same id share one look. The ! only quiets the compiler: a null id is handed to the story
    /// provider as it is.
    /// </summary>
    public DiaryVisualizedDifficultyDefinition GetVisualizedDifficultyDefinition(string diarySetId) =>
        _storyProvider.GetDiaryVisualizedDifficultyDefinition(_storyProvider.GetDiarySetDefinition(diarySetId).VisualizedDifficultyId!);

    public string? GetDifficultyColorHexadecimal(string diarySetId) => GetVisualizedDifficultyDefinition(diarySetId).ColorHexadecimal;

    public string? GetDifficultyLocalizationKey(string diarySetId) => GetVisualizedDifficultyDefinition(diarySetId).LocalizationKey;

    /// <summary>
    /// Null is handed on as empty text because the colour has to be parsed from a string. Whatever
    /// TryParse turns down becomes white, so callers need no null check here.
    /// </summary>
    public Color GetDifficultyColor(string diarySetId) =>
        Color.TryParse(GetDifficultyColorHexadecimal(diarySetId) ?? "", out var color) ? color : Color.White;

    public string? GetDifficultyIconAssetPath(string diarySetId) => GetVisualizedDifficultyDefinition(diarySetId).IconAssetPath;

    public string? GetDifficultyIndicatorAssetPath(string diarySetId) => GetVisualizedDifficultyDefinition(diarySetId).IndicatorAssetPath;

    public string? GetTransitionBackgroundPath(string diarySetId) => GetVisualizedDifficultyDefinition(diarySetId).TransitionBackgroundAssetPath;

    public string? GetDifficultyChapterSelectionHeaderAssetPath(string diarySetId) => GetVisualizedDifficultyDefinition(diarySetId).ChapterSelectionHeaderAssetPath;

    public string? GetDifficultyChapterSelectionBackgroundAssetPath(string diarySetId) => GetVisualizedDifficultyDefinition(diarySetId).ChapterSelectionBackgroundAssetPath;

    public string? GetDifficultyChapterSelectionTitleRibbonAssetPath(string diarySetId) => GetVisualizedDifficultyDefinition(diarySetId).ChapterSelectionTitleRibbonAssetPath;

    public string? GetDifficultySelectionBannerAssetPath(string diarySetId) => GetVisualizedDifficultyDefinition(diarySetId).DifficultySelectionBannerAssetPath;

    public string? GetChapterCoverHighlightAssetPath(string diarySetId) => GetVisualizedDifficultyDefinition(diarySetId).ChapterCoverHighlightAssetPath;

    public string? GetStoryMapOverlayAssetPath(string diarySetId) => GetVisualizedDifficultyDefinition(diarySetId).StoryMapOverlayAssetPath;

    public string? GetDifficultyCharacterPath(string diarySetId) => GetVisualizedDifficultyDefinition(diarySetId).CharacterPath;
}
