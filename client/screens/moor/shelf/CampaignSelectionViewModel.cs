namespace Corvel.UI.Adventure;

/// <summary>The shelf.</summary>
public sealed class CampaignSelectionViewModel(IReadOnlyList<CampaignCardViewModel> campaignCards) : IViewModel
{
    public IReadOnlyList<CampaignCardViewModel> CampaignCards => campaignCards;

    /// <summary>None while there is no fair.</summary>
    public CampaignCardViewModel? EventCampaignCard => campaignCards.FirstOrDefault(static card => card.IsEventCampaign);
}
