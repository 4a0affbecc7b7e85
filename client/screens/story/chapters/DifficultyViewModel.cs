/*
 * Lets the player page through difficulties and marks those with chapters not yet seen.
 * DifficultySelectionViewModel owns the list and the index; each change of the index goes through
 * UpdateShownDifficulty, which renews the cached entry and the IsShown flags. The chapter list
 * follows ShownDifficultyId, so it changes along with the index. The numbers of seen chapters are
 * copies, renewed only through UpdateHighestSeenAvailableChapters.
 */
namespace Corvel.UI.Story;

/// <summary>One of the difficulties whose chapters can be looked through.</summary>
public sealed class DifficultyViewModel(
    string id, string label, string progress, string? headerAssetPath, string? backgroundAssetPath, string? titleRibbonAssetPath,
    string? difficultySelectionBannerAssetPath, int currentlyAvailableChapter, int highestSeenAvailableChapter) : IViewModel
{
    public string Id { get; } = id;

    public string Label { get; } = label;

    /// <summary>Such as "(2/5)".</summary>
    public string Progress { get; } = progress;

    public string? HeaderAssetPath { get; } = headerAssetPath;

    public string? BackgroundAssetPath { get; } = backgroundAssetPath;

    public string? TitleRibbonAssetPath { get; } = titleRibbonAssetPath;

    public string? DifficultySelectionBannerAssetPath { get; } = difficultySelectionBannerAssetPath;

    /// <summary>
    /// Set by DifficultySelectionViewModel whenever the index changes; a value set from elsewhere
    /// would be overwritten there.
    /// </summary>
    public bool IsShown { get; set; }

    /// <summary>The player has turned the pages on this visit.</summary>
    public bool IsBrowsingDifficulties { get; set; }

    /// <summary>0 when there is nothing to play.</summary>
    public int CurrentlyAvailableChapter { get; } = currentlyAvailableChapter;

    public int HighestSeenAvailableChapter { get; set; } = highestSeenAvailableChapter;

    public string LabelAndProgress => $"{Label} {Progress}";

    /// <summary>
    /// Browsing is switched on for all difficulties together, so after the first turn of a page
    /// this is true for each of them.
    /// </summary>
    public bool IsShownOrBrowsingDifficulties => IsShown || IsBrowsingDifficulties;

    /// <summary>
    /// With 2 seen and chapter 3 open this is true. With nothing to play the open chapter is 0, and
    /// a seen number of 0 or more makes it false.
    /// </summary>
    public bool HasUnseenAvailableChapter => HighestSeenAvailableChapter < CurrentlyAvailableChapter;
}

/// <summary>Which difficulty is shown, and whether there is news on the others.</summary>
public sealed class DifficultySelectionViewModel : IViewModel
{
    /// <summary>
    /// The shown entry is kept here beside the index, and the properties about it read this field.
    /// Whoever changes the index must call UpdateShownDifficulty, or they go on telling of the
    /// former difficulty.
    /// </summary>
    DifficultyViewModel? _shownDifficulty;

    /// <summary>
    /// The index is taken as given, not clamped; one outside the list leaves no difficulty shown.
    /// </summary>
    public DifficultySelectionViewModel(IReadOnlyList<DifficultyViewModel> difficulties, int shownDifficultyIndex)
    {
        (Difficulties, ShownDifficultyIndex) = (difficulties, shownDifficultyIndex);
        UpdateShownDifficulty();
    }

    public IReadOnlyList<DifficultyViewModel> Difficulties { get; }

    public int ShownDifficultyIndex { get; private set; }

    /// <summary>Gives the page its look.</summary>
    public DifficultyViewModel? ShownDifficulty => _shownDifficulty;

    public string? ShownDifficultyId => _shownDifficulty?.Id;

    public string? ShownDifficultyLabel => _shownDifficulty?.Label;

    public string? ShownDifficultyProgress => _shownDifficulty?.Progress;

    public string? ShownDifficultyLabelAndProgress => _shownDifficulty?.LabelAndProgress;

    public bool ShouldShowDifficultySelection => _shownDifficulty is not null;

    public int MinDifficultyIndex => 0;

    /// <summary>
    /// An empty list gives 0 and not -1, since Math.Clamp throws when its upper bound is below its
    /// lower one.
    /// </summary>
    public int MaxDifficultyIndex => Math.Max(0, Difficulties.Count - 1);

    public bool CanShowPreviousDifficulty => ShownDifficultyIndex > MinDifficultyIndex;

    public bool CanShowNextDifficulty => ShownDifficultyIndex < MaxDifficultyIndex;

    /// <summary>
    /// With index 2 of four, this looks at 0 and 1, and its counterpart for the higher ones at 3
    /// alone. The shown difficulty counts for neither.
    /// </summary>
    public bool LowerDifficultiesHaveUnseenAvailableChapters => Difficulties.Take(ShownDifficultyIndex).Any(difficulty => difficulty.HasUnseenAvailableChapter);

    public bool HigherDifficultiesHaveUnseenAvailableChapters => Difficulties.Skip(ShownDifficultyIndex + 1).Any(difficulty => difficulty.HasUnseenAvailableChapter);

    /// <summary>
    /// Takes a step, not a position. A step past the end stops there: index 3 of four plus 1 stays
    /// 3.
    /// </summary>
    public void IncrementShownDifficultyIndex(int changeInIndex)
    {
        ShownDifficultyIndex = Math.Clamp(ShownDifficultyIndex + changeInIndex, MinDifficultyIndex, MaxDifficultyIndex);
        UpdateShownDifficulty();
    }

    public void SetIsBrowsingDifficulties(bool isBrowsing)
    {
        foreach (var difficulty in Difficulties) difficulty.IsBrowsingDifficulties = isBrowsing;
    }

    /// <summary>
    /// Has to be called after the command that stores a seen chapter, since the view models do not
    /// follow the model by themselves.
    /// </summary>
    public void UpdateHighestSeenAvailableChapters(StoryProgressModel storyProgressModel)
    {
        foreach (var difficulty in Difficulties)
            difficulty.HighestSeenAvailableChapter = storyProgressModel.ProgressByDifficulty[difficulty.Id].HighestSeenAvailableChapter;
    }

    public bool IsCurrentlyShownDifficulty(string difficultyId) => ShownDifficultyId == difficultyId;

    void UpdateShownDifficulty()
    {
        _shownDifficulty = ShownDifficultyIndex >= 0 && ShownDifficultyIndex < Difficulties.Count ? Difficulties[ShownDifficultyIndex] : null;
        if (_shownDifficulty is null) return;
        // Runs over the whole list, so that the entry shown before loses its flag as the new one
        // gains it.
        foreach (var difficulty in Difficulties) difficulty.IsShown = difficulty == _shownDifficulty;
    }
}
