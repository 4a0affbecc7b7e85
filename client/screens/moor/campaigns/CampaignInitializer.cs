/*
 * Loads a campaign's progress, creates the matching controller and registers it as the
 * ICampaignController that the moor's screens use. Both Initialize methods load first and then
 * call Open, which runs commands on the loaded model straight away. ReopenAsync chooses between
 * them by the ids kept in the adventure model.
 */
namespace Corvel.UI.Adventure;

/// <summary>Opens the one campaign that the player wants to play.</summary>
public sealed class CampaignInitializer
{
    [Inject] IocContainer _iocContainer = null!;
    [Inject] IAdventureModel _adventureModel = null!;
    [Inject] AdventureController _adventureController = null!;
    [Inject] AdventureFirstVisitStrategy _firstVisitStrategy = null!;

    public async Task InitializePowerGatedCampaign(string campaignId)
    {
        await _adventureController.LoadPowerGatedCampaignDynamicModelAsync(campaignId);
        Open(new PowerGatedCampaignController(campaignId));
    }

    public async Task InitializeEventCampaign(string eventCampaignId, string campaignId)
    {
        await _adventureController.LoadEventCampaignDynamicModelAsync();
        Open(new EventCampaignController(eventCampaignId, campaignId));
    }

    /// <summary>The game may have been closed amid a fight: the campaign that was open is opened again.</summary>
    /// <returns>False when there is none.</returns>
    public async Task<bool> ReopenAsync()
    {
        // A registered controller is kept as it is, without comparing it to CurrentCampaignId.
        if (_iocContainer.GetSingleton<ICampaignController>() is not null) return true;
        if (_adventureModel.CurrentCampaignId is not { } id) return false;
        await _firstVisitStrategy.ExecuteAsync();
        // An id found among the power-gated campaigns takes precedence; otherwise it is opened as
        // part of the current event. If there is no event either, nothing is registered and the
        // result is false.
        if (_adventureModel.CampaignProgress.ContainsKey(id)) await InitializePowerGatedCampaign(id);
        else if (_adventureModel.CurrentEventCampaignId is { } eventId) await InitializeEventCampaign(eventId, id);
        return _iocContainer.GetSingleton<ICampaignController>() is not null;
    }

    void Open(CampaignController controller)
    {
        // Must come first: RehydrateCampaign already needs the injected pipeline and models.
        _iocContainer.Inject(controller);
        _iocContainer.RegisterSingleton<ICampaignController>(controller, allowOverWrite: true);
        controller.RehydrateCampaign();
        controller.ConsumeInboundSupportActions();
        var storage = new QuestNotificationStorage();
        // Quests completed before opening count as announced. If 2 of 5 are done, those 2 ids are
        // stored, and registering them again later returns false.
        storage.RegisterNotificationShownForQuests(controller.Campaign.QuestList.QuestProgresses.Where(static quest => quest.QuestCompleted).Select(static quest => quest.Id));
        _iocContainer.RegisterSingleton(storage, allowOverWrite: true);
    }
}
