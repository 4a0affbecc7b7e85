/*
 * Directs the campaign actions to the event commands and reads progress and allies from the
 * adventure model's event properties, which take no id.
 */
namespace Corvel.UI.Adventure;

/// <summary>The campaign of an event.</summary>
public sealed class EventCampaignController(string eventCampaignId, string campaignId) : CampaignController(campaignId)
{
    [Inject] IAvailabilityResolverModel _availabilityResolver = null!;

    /// <summary>
    /// Relies on the event container having been loaded, which CampaignInitializer does before it
    /// creates this controller.
    /// </summary>
    public override ICampaignProgressModel Campaign => AdventureModel.EventProgressModel!;

    public override IEnumerable<ICharacterItem> GetAllyCharacters() => AdventureModel.EventAllyInventory!.Characters;

    public override void StartAdventure() => Do(new StartAdventureEventCampaignCommand(AdventureModel, eventCampaignId, Player.TeamSelection, _availabilityResolver));

    public override void ContinueAdventure() => Do(new ContinueAdventureEventCampaignCommand(AdventureModel, eventCampaignId, _availabilityResolver));

    /// <summary>
    /// Passes no id, unlike starting and continuing, so the event is determined by the adventure
    /// model.
    /// </summary>
    public override void RestartCampaign() => Do(new RestartEventCampaignCommand(AdventureModel, Player.TeamSelection, _availabilityResolver, Player));

    public override void RehydrateCampaign() => Do(new RehydrateEventCampaignCommand(AdventureModel, Player.BrenmoorHeroModel!));
}
