namespace Corvel.UI;

/// <summary>Asks the player to answer a few questions on a page outside the game.</summary>
public sealed class SurveyLinkPopupController : PopupController
{
    public const string ConfigUrlKey = "ExternalLinks.Survey";

    const string SurveyTakenPrefKey = "SurveyTaken";

    [Inject] CommandPipeline _pipeline = null!;

    /// <summary>The page has not been visited yet.</summary>
    public static bool ShouldShowNotification() => Prefs.GetInt(SurveyTakenPrefKey) == 0;

    public static bool HasAddress(IConfigProvider config) => config.HasAddress(ConfigUrlKey);

    /// <summary>The page learns whose answers it gets.</summary>
    public void TakeSurvey(OpenConfigUrlClientCommand command)
    {
        Prefs.SetInt(SurveyTakenPrefKey, 1);
        command.OpenUrl([_pipeline.PublicId]);
        ClosePopup(null);
    }
}
