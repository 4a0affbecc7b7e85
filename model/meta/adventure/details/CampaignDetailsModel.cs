namespace Corvel.Model.Adventure;

/// <summary>Keeps a campaign's details with the player, and reports how they change.</summary>
public sealed class CampaignDetailsModel : Orlend.Sdk.ModelFramework.Model, IAnalyzable
{
    CampaignDetailsModelAnalytics? _analytics;

    public CampaignDetails CampaignDetails { get; set; } = null!;

    public string CampaignDefinitionId { get; set; } = null!;

    public bool IsEventCampaign { get; set; }

    /// <summary>The event during which the campaign can be played, if it is one of those.</summary>
    public string? EventCampaignId { get; set; }

    public void Initialize(ICampaignProgressModel campaignProgress, IAllyInventory allyInventory, string? eventCampaignId = null)
    {
        UpdateDetails(campaignProgress, allyInventory);
        CampaignDefinitionId = campaignProgress.CampaignDefinitionId;
        IsEventCampaign = eventCampaignId is not null;
        EventCampaignId = eventCampaignId;
    }

    public void UpdateDetails(ICampaignProgressModel campaignProgress, IAllyInventory allyInventory) =>
        CampaignDetails = CampaignDetails.CreateNew(campaignProgress, allyInventory);

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new CampaignDetailsModelAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }
}
