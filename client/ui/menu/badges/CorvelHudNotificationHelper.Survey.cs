/*
 * Needs a configured address first; only then is the popup's own condition asked.
 */
namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    public bool ShouldShowSurveyNotification() => SurveyLinkPopupController.HasAddress(Content.GetConfigProvider()) && SurveyLinkPopupController.ShouldShowNotification();
}
