/*
 * Directs the campaign actions to the commands for power-gated campaigns, using the campaign id to
 * pick one progress out of the several that the adventure model keeps.
 */
namespace Corvel.UI.Adventure;

/// <summary>A campaign that is always there once it is open.</summary>
public sealed class PowerGatedCampaignController(string campaignId) : CampaignController(campaignId)
{
    /// <summary>
    /// The id must belong to a campaign whose progress exists; AdventureController creates missing
    /// ones when the moor is entered, before a book can be opened.
    /// </summary>
    public override ICampaignProgressModel Campaign => AdventureModel.GetPowerGatedCampaignProgressModel(CampaignId)!;

    public override IEnumerable<ICharacterItem> GetAllyCharacters() => AdventureModel.GetAllyInventory(CampaignId).Characters;

    public override void StartAdventure() => Do(new StartAdventureCampaignCommand(AdventureModel, CampaignId, Player.TeamSelection, Player.StoryProgressModel));

    public override void ContinueAdventure() => Do(new ContinueAdventureCampaignCommand(AdventureModel, CampaignId));

    public override void RestartCampaign() => Do(new RestartAdventureCampaignCommand(AdventureModel, CampaignId, Player.TeamSelection));

    public override void RehydrateCampaign() => Do(new RehydrateCampaignCommand(CampaignId, AdventureModel, Player.BrenmoorHeroModel!));
}
