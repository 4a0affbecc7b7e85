namespace Corvel.UI.Story;

/// <summary>Whoever has read the last chapter is asked how it was.</summary>
public sealed partial class StoryViewController
{
    const string SurveyPopup = "SurveyLink";

    void AskAtTheEnd() => OpenByItselfAsync(
        SurveyPopup,
        () => AreAllChaptersCompleted
            && SurveyLinkPopupController.HasAddress(CommandPipeline.ContentManager!.GetConfigProvider())
            && SurveyLinkPopupController.ShouldShowNotification(),
        () => OpenPopupAsync(SurveyPopup, Player)).Forget();
}
