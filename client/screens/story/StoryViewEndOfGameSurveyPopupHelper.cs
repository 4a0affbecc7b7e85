/*
 * Offers the survey popup when StoryViewController starts its state. The controller must inject
 * this helper before calling it, because the condition reads the injected models.
 */
namespace Corvel.UI.Story;

/// <summary>Asks whoever has read the last chapter how it was.</summary>
public sealed class StoryViewEndOfGameSurveyPopupHelper(CorvelViewControllerBase viewController)
{
    const string SurveyPopup = "SurveyLink";

    [Inject] PlayerModel _player = null!;
    [Inject] StoryProgressModel _storyProgressModel = null!;
    [Inject] IStoryProvider _storyProvider = null!;
    [Inject] IDiaryAvailabilityResolver _diaryAvailabilityResolver = null!;
    [Inject] CommandPipeline _commandPipeline = null!;

    /// <summary>
    /// The condition is passed as a delegate and judged when OpenByItselfAsync calls it; its checks
    /// stop at the first that fails. The caller does not wait for the outcome.
    /// </summary>
    public void HandleSurveyPopupIfNeeded() => viewController.OpenByItselfAsync(
        QuietOrder.Question, SurveyPopup,
        () => viewController.IsActiveAndEnabled
            && _storyProgressModel.AreAllChaptersCompleted(_storyProvider, _diaryAvailabilityResolver)
            && SurveyLinkPopupController.HasAddress(_commandPipeline.GetConfigProvider())
            && SurveyLinkPopupController.ShouldShowNotification(),
        () => viewController.OpenPopupAsync(SurveyPopup, _player)).Forget();
}
