/*
 * Builds what the map of one chapter shows, either as a new StoryViewModel or as fresh missions
 * and difficulty for one that exists. Both static entry points make a short-lived instance through
 * Create, which has the services injected before an instance method reads them. The container is
 * passed along because the view models are made with new and get their own services only by being
 * injected.
 */
namespace Corvel.UI.Story;

/// <summary>Makes the view model of the story screen, and brings it up to date.</summary>
public sealed class StoryViewModelHelper
{
    readonly StoryChapterDefinition _chapterDefinition;

    [Inject] StoryProgressModel _storyProgress = null!;
    [Inject] IStoryProvider _storyProvider = null!;
    [Inject] IDiaryViewDataProvider _diaryViewDataProvider = null!;
    [Inject] IAvailabilityResolverModel _availabilityResolver = null!;
    [Inject] IDiaryStateResolver _diaryStateResolver = null!;
    [Inject] IDiaryAvailabilityResolver _diaryAvailabilityResolver = null!;

    StoryViewModelHelper(StoryChapterDefinition chapterDefinition)
    {
        chapterDefinition.ThrowIfNull(nameof(chapterDefinition));
        _chapterDefinition = chapterDefinition;
    }

    public static StoryViewModel CreateViewModel(StoryChapterDefinition chapterDefinition, IocContainer iocContainer)
    {
        var helper = Create(chapterDefinition, iocContainer);
        var resourceGenerator = new StoryViewResourceGeneratorViewModel();
        iocContainer.Inject(resourceGenerator);
        var portal = new StoryViewPortalViewModel();
        iocContainer.Inject(portal);
        var viewModel = new StoryViewModel(chapterDefinition.ChapterNumber, helper.CreateMissions(iocContainer), resourceGenerator, portal, helper.CreateDifficulty());
        iocContainer.Inject(viewModel);
        return viewModel;
    }

    /// <summary>
    /// The generator and the portal are left alone: their view models read the player's state at
    /// each access, while missions and difficulty are made from values taken once and have to be
    /// made again.
    /// </summary>
    public static void UpdateViewModelState(StoryViewModel viewModel, StoryChapterDefinition chapterDefinition, IocContainer iocContainer)
    {
        var helper = Create(chapterDefinition, iocContainer);
        viewModel.UpdateMissionViewModelState(chapterDefinition.ChapterNumber, helper.CreateMissions(iocContainer), helper.CreateDifficulty());
    }

    static StoryViewModelHelper Create(StoryChapterDefinition chapterDefinition, IocContainer iocContainer)
    {
        var helper = new StoryViewModelHelper(chapterDefinition);
        iocContainer.Inject(helper);
        return helper;
    }

    List<MissionViewModel> CreateMissions(IocContainer iocContainer)
    {
        // Reverse puts the provider's last mission first. The lazy query has to end in a list, or
        // the injection below would reach other instances than the ones returned.
        var missions = _storyProvider.GetChapterMissionDefinitions(_chapterDefinition.ChapterNumber)
            .Select(mission => new MissionViewModel(mission, _storyProgress.IsCurrentlyDefaultDifficulty)).Reverse().ToList();
        missions.ForEach(iocContainer.Inject);
        return missions;
    }

    StoryViewDifficultyViewModel CreateDifficulty()
    {
        var id = _storyProgress.CurrentDifficultyId;
        return new(
            _storyProgress.IsCurrentlyDefaultDifficulty,
            _diaryViewDataProvider.GetDifficultyIconAssetPath(id),
            _diaryViewDataProvider.GetDifficultyColor(id),
            _diaryViewDataProvider.GetStoryMapOverlayAssetPath(id),
            _availabilityResolver.IsFeatureUnlocked(FeatureUnlock.PlayableDiaries) && _storyProgress.ProgressByDifficulty.Any(IsNewsElsewhere),
            _diaryViewDataProvider.GetDifficultyLocalizationKey(id)!);
    }

    /// <summary>
    /// The first diary of another difficulty that can be played or started counts as news when its
    /// chapter lies above the highest one seen there. With 2 seen and chapter 3 open it is news;
    /// once 3 is stored as seen it is not. A difficulty with no such diary gives false.
    /// </summary>
    bool IsNewsElsewhere(KeyValuePair<string, StoryProgress> difficulty) =>
        difficulty.Key != _storyProgress.CurrentDifficultyId
        && _diaryAvailabilityResolver.GetAvailableDiariesOfSet(difficulty.Key)
            .FirstOrDefault(diary => _diaryStateResolver.CanDiaryBePlayed(diary) || _diaryStateResolver.IsDiaryWaitingToBeStarted(diary)) is { } open
        && difficulty.Value.HighestSeenAvailableChapter < open.ChapterNumber;
}
