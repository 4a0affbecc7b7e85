/*
 * Builds the map for the selected difficulty's current chapter, both on initialization and on each
 * resume. SetupViewAsync shows the map, works out the pending step between two missions, creates
 * or refreshes the view model, ties the step to its nodes and lays the overlay on top. ResumeAsync
 * then triggers the step, and OnMapAnimationsCompleted ends it.
 */
namespace Corvel.UI.Story;

/// <summary>Shows the map, and the way that the team has come since.</summary>
public sealed partial class StoryViewController
{
    [Inject] IAddressableResourceService _addressableResourceService = null!;

    /// <summary>Holds the map. What the template shows there is only a sample.</summary>
    [Setting] SceneObject _chapterContent = null!;

    /// <summary>Lies over the map and holds what the present diary adds to it.</summary>
    [Setting] SceneObject _difficultyOverlayParent = null!;

    /// <summary>Shows where the Netherside has come through.</summary>
    [Setting] SceneObject _nethersideEffects = null!;

    [Setting] int[] _nethersideChapters = [];

    /// <summary>
    /// Both handles are kept while their copies are on show, and are disposed on replacement or in
    /// OnDestroyed.
    /// </summary>
    LoadedResource<SceneObject> _chapterMapAsset;
    LoadedResource<SceneObject> _difficultyOverlayAsset;
    SceneObject? _chapterMapInstance;
    StoryMapProgressAnimationData? _currentMapAnimationData;

    async Task SetupViewAsync()
    {
        var chapter = _storyProvider.GetChapterDefinition(_storyProgressModel.SelectedDifficultyProgress.CurrentChapterNumber);
        var map = await ShowMapAsync(chapter);
        _currentMapAnimationData = StoryViewProgressHelper.UpdateMapProgress(map, _storyProgressModel, OnMapAnimationsCompleted);
        if (_currentStoryViewModel is null) _currentStoryViewModel = StoryViewModelHelper.CreateViewModel(chapter, IocContainer);
        else StoryViewModelHelper.UpdateViewModelState(_currentStoryViewModel, chapter, IocContainer);
        // Linking sets IsAnimating, which holds the nodes in their earlier look until the trigger.
        // With CurrentMissionNumber 4 in an unfinished chapter, linked node 3 still reads as
        // Current and node 4 as Uncompleted.
        foreach (var mission in _currentStoryViewModel.ChapterMissions)
        {
            if (mission.MissionId == _currentMapAnimationData?.PreviousAnimatedNodeId) _currentMapAnimationData.SetPreviousNodeViewModel(mission);
            else if (mission.MissionId == _currentMapAnimationData?.CurrentAnimatedNodeId) _currentMapAnimationData.SetCurrentNodeViewModel(mission);
        }
        OverrideViewModel(_currentStoryViewModel);
        await ShowDifficultyOverlayAsync(_currentStoryViewModel.CurrentDifficultyViewModel.MapOverlayAssetPath ?? "");
    }

    async Task<SceneObject> ShowMapAsync(StoryChapterDefinition chapter)
    {
        _nethersideEffects.SetActive(_nethersideChapters.Contains(chapter.ChapterNumber));
        // The instance's name serves as the key for reuse, which is why it is set after copying.
        if (_chapterMapInstance?.Name == chapter.PrefabName) return _chapterMapInstance!;
        var asset = await _addressableResourceService.LoadResource<SceneObject>(chapter.PrefabAsset, this, StateMachine.GetCancellationToken());
        // The old handle is released only after the new load has succeeded, so a failed load
        // leaves the previous map standing.
        _chapterMapAsset.Dispose();
        _chapterMapAsset = asset;
        foreach (var earlier in _chapterContent.Children.ToArray()) earlier.DestroyNow();
        _chapterMapInstance = asset.Asset!.Copy(_chapterContent);
        _chapterMapInstance.Name = chapter.PrefabName!;
        return _chapterMapInstance;
    }

    async Task ShowDifficultyOverlayAsync(string path)
    {
        if (_difficultyOverlayParent.Children is [var shown, ..] && shown.Name == path) return;
        var asset = await _addressableResourceService.LoadResource<SceneObject>(path, this, StateMachine.GetCancellationToken());
        _difficultyOverlayAsset.Dispose();
        _difficultyOverlayAsset = asset;
        foreach (var earlier in _difficultyOverlayParent.Children.ToArray()) earlier.DestroyNow();
        // Without an asset the parent stays empty, so the next call with this path loads again.
        if (asset.Asset is { } overlay) overlay.Copy(_difficultyOverlayParent).Name = path;
    }

    /// <summary>
    /// Runs once both nodes of the step are done. ResumeAsync waits on its own reference to the
    /// step, so clearing the field does not disturb it.
    /// </summary>
    void OnMapAnimationsCompleted()
    {
        CommandPipeline.ExecuteCommand(new SetCurrentStoryMissionAsSeenCommand(_storyProgressModel));
        _currentMapAnimationData = null;
        Bind();
    }
}
