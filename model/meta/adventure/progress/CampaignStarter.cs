/*
 * Moves a campaign from not started to started, checking first and changing after, and then passes
 * the same progress on to the campaign details.
 */
namespace Corvel.Model.Adventure;

/// <summary>Lets a campaign begin, unless it is shut or has begun already.</summary>
public sealed class CampaignStarter(IAdventureDefinitionProvider definitionProvider)
{
    public void StartCampaign(
        CampaignProgressModel campaignProgress, IAllyInventory allyInventory, CampaignDetailsModel campaignDetails)
    {
        campaignProgress.ThrowIfNull(nameof(campaignProgress));
        var id = campaignProgress.CampaignDefinitionId;
        definitionProvider.GetCampaignDefinition(id)!.AssertCampaignIsAccessible();
        if (campaignProgress.CampaignStarted)
            throw new InvalidOperationException(
                $"Attempted to start an already started campaign with campaignDefinitionId {id}");
        // Both checks stand before this call, so a refused start leaves the progress as it was.
        campaignProgress.StartCampaign();
        campaignDetails.UpdateDetails(campaignProgress, allyInventory);
    }
}
