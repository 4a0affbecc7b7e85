namespace Corvel.UI.Adventure;

/// <summary>What the player wants of a campaign.</summary>
public enum CampaignCardInteractionResult
{
    None = 0,
    StartOrContinue = 1,
    Restart = 2,

    /// <summary>Put this one back and take the next.</summary>
    OpenNextBook = 3,
}

/// <summary>It closes with what the player wants.</summary>
public sealed class CampaignDetailsPopupController : PopupController
{
    public void StartOrContinue(StartOrContinueCampaignClientCommand command) => ClosePopup(CampaignCardInteractionResult.StartOrContinue);

    public void OpenNextBook(OpenNextBookClientCommand command) => ClosePopup(CampaignCardInteractionResult.OpenNextBook);

    public async Task RestartAsync(RestartCampaignClientCommand command)
    {
        var question = new ConfirmationViewModel(AdventureConstants.RestartTitleKey, AdventureConstants.RestartMessageKey, AdventureConstants.ConfirmKey, AdventureConstants.CancelKey);
        if (await OpenPopupAsync(AdventureConstants.ConfirmationPopupName, question) is true)
            ClosePopup(CampaignCardInteractionResult.Restart);
    }

    public override void ClosePopup(object? result) => base.ClosePopup(result as CampaignCardInteractionResult? ?? CampaignCardInteractionResult.None);
}
