/*
 * Creates, starts, continues and restarts the campaign of an event, of which the adventure model
 * holds one at a time. A campaign has to be created before it can be started, and started before
 * it can be continued or restarted. Starting, continuing and restarting share the ThrowIfShut
 * check, while creating only asks whether the feature is enabled. Creating and restarting measure
 * the roster afresh and scale the enemies by it. Replacing an old event first pays its open
 * rewards and deletes its battle team.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>What is asked before anything is done with the campaign of an event.</summary>
static class EventCampaignRules
{
    /// <summary>
    /// Two conditions have to hold: the feature is enabled at all, and it is unlocked. The argument
    /// is a bare verb that goes into the message, so "start" gives "Attempted to start an
    /// event-campaign".
    /// </summary>
    public static void ThrowIfShut(this IAvailabilityResolverModel availability, string what)
    {
        if (!availability.IsFeatureMasterEnabled(FeatureUnlock.AdventureEventCampaigns))
            throw new InvalidOperationException(
                $"Attempted to {what} an event-campaign while the feature AdventureEventCampaigns is disabled.");
        if (!availability.IsFeatureUnlocked(FeatureUnlock.AdventureEventCampaigns))
            throw new InvalidOperationException(
                $"Attempted to {what} an event-campaign while the feature AdventureEventCampaigns is locked.");
    }

    /// <summary>
    /// Convert.ToInt32 rounds a fractional average to the nearest whole level and a half to the
    /// even one: 12.4 gives 12, 12.5 gives 12 and 13.5 gives 14.
    /// </summary>
    public static int GetRosterLevel(this IPlayerRosterPowerProvider roster, ModelCommandContext context) =>
        Convert.ToInt32(roster.GetAverageHeroLevel(context.GetConfigProvider()));

    /// <summary>Battles of an event are as hard as the player's heroes are strong.</summary>
    public static EnemyDifficultyOffset CreateEnemyScaling(
        this IAvailabilityResolverModel availability, ModelCommandContext context, int rosterLevel) =>
        new EnemyDifficultyOffset().WithRosterLevelScaledOffset(
            new AdventureDynamicDifficultyProvider(context.ContentManager, availability), rosterLevel);
}

/// <summary>Makes the campaign of the event that is on, in the place of the last event's.</summary>
public sealed class CreateEventCampaignCommand(
    IAdventureModel adventureModel,
    IAvailabilityResolverModel availabilityResolver,
    IPlayerRosterPowerProvider rosterPowerProvider,
    ITeamSelectionStorage teamSelectionStorage) : ModelCommand
{
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel = adventureModel?.ToRef();
    [JsonProperty("AvailabilityResolver")] ModelRef<IAvailabilityResolverModel>? _availabilityResolver = availabilityResolver?.ToRef();
    [JsonProperty("PlayerRosterPowerProvider")] ModelRef<IPlayerRosterPowerProvider>? _rosterPowerProvider = rosterPowerProvider?.ToRef();
    [JsonProperty("TeamSelectionStorage")] ModelRef<ITeamSelectionStorage>? _teamSelectionStorage = teamSelectionStorage?.ToRef();

    public CreateEventCampaignCommand() : this(null!, null!, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var adventure = _adventureModel.GetRequired();
        var availability = _availabilityResolver.GetRequired();
        if (!availability.IsFeatureMasterEnabled(FeatureUnlock.AdventureEventCampaigns))
            throw new InvalidOperationException(
                "Attempting to create event campaign while the feature AdventureEventCampaigns is disabled.");
        var definitions = context.GetAdventureData();
        // The lookup can also return an event that is still to come, hence the comparison with
        // StartDate. A time equal to StartDate counts as begun.
        var campaign = definitions.GetOngoingOrNextEventCampaignDefinition(context.Time);
        if (context.Time < campaign.StartDate)
            throw new InvalidOperationException(
                $"Attempting to create event campaign {campaign.Id} which isn't ongoing. The current time is {context.Time}, "
                + $"while the campaign starts at {campaign.StartDate} and ends at {campaign.EndDate}");
        // Creating the same event twice would throw away the progress already made in it, so a
        // repeated command fails instead.
        if (adventure.CurrentEventCampaignId == campaign.Id)
            throw new InvalidOperationException("Attempting to create event campaign while it already exists.");
        // A container without a progress model means that there is an old campaign which is not
        // loaded. What it owes could not be worked out, so it must not be replaced.
        if (adventure.EventCampaignContainer is not null && adventure.EventProgressModel is null)
            throw new InvalidOperationException("Attempting to replace an event campaign that is not loaded.");

        // The same level goes into the enemy scaling and into the factory, so both rest on one
        // measurement of the roster.
        var level = _rosterPowerProvider.GetRequired().GetRosterLevel(context);
        var factory = new CampaignProgressModelFactory(
            context.ModelService, definitions, availability.CreateEnemyScaling(context, level), level);
        // With no earlier event there is nothing to pay and no team to delete, and the new models
        // are built straight away.
        if (adventure.EventProgressModel is { } old)
        {
            // Has to run before the new models are constructed, because it also reads the
            // adventure's EventCampaignDetailsModel, which must still describe the old campaign.
            PayWhatIsOwed(old, adventure, context);
            _teamSelectionStorage.GetRequired().TryDeleteBattleTeam(old.BattleTeamId, context.ModelService);
        }
        adventure.ConstructEventCampaignModels(campaign, factory, context.ModelService);
    }

    /// <summary>
    /// Nobody can go back to the last event, so what was done there and not collected is paid now. What today's content does not
    /// know any more is passed over.
    /// </summary>
    void PayWhatIsOwed(CampaignProgressModel old, IAdventureModel adventure, ModelCommandContext context)
    {
        // The reference is typed as a roster provider, but paying needs the player's inventory.
        // With a provider that is not a PlayerModel the method returns without paying.
        if (_rosterPowerProvider.GetRequired() is not PlayerModel player) return;
        var (inventory, definitions) = (player.MainInventory.ToRef(), context.GetAdventureData());
        foreach (var quest in definitions.GetAdventureQuestDefinitions())
        {
            // The loop runs over today's definitions, so a quest that has left the content is not
            // looked at. With a required progress of 5, an unclaimed quest at 5 or more is paid,
            // while one at 4 or one already claimed is not.
            if (old.QuestList.QuestProgresses.Any(done => done.Id == quest.Id && !done.RewardsClaimed && done.CurrentProgress >= quest.RequiredProgress))
                inventory.Grant(quest.RewardString!, context);
        }
        // Without details the percentage is null, and null >= 100 is false, so nothing is paid. At
        // 100 the reward is paid if it was not claimed before and the content still has the
        // campaign's definition.
        if (adventure.EventCampaignDetailsModel?.CampaignDetails.CompletionPercentage >= 100 && !old.RewardsModel.IsRewardClaimedFromCampaignCompletion()
            && definitions.GetCampaignDefinition(old.CampaignDefinitionId) is { } campaign)
            inventory.Grant(campaign.CompletionReward!, context);
    }
}

/// <summary>
/// Starts an event campaign that CreateEventCampaignCommand has already made, and prepares its
/// battle team. It throws if the campaign is missing, not loaded or not yet allowed to begin.
/// </summary>
public sealed class StartAdventureEventCampaignCommand : ModelCommand
{
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty("TeamSelectionStorage")] ModelRef<ITeamSelectionStorage>? _teamSelection;
    [JsonProperty("AvailabilityResolver")] ModelRef<IAvailabilityResolverModel>? _availabilityResolver;
    [JsonProperty("EventCampaignId")] string _eventCampaignId = "";

    public StartAdventureEventCampaignCommand() { }

    public StartAdventureEventCampaignCommand(
        IAdventureModel adventureModel,
        string eventCampaignId,
        ITeamSelectionStorage teamSelection,
        IAvailabilityResolverModel availabilityResolver)
    {
        eventCampaignId.ThrowIfNullOrEmpty(nameof(eventCampaignId));
        _adventureModel = adventureModel.ToRef();
        _teamSelection = teamSelection.ToRef();
        _availabilityResolver = availabilityResolver.ToRef();
        _eventCampaignId = eventCampaignId;
    }

    public override void Execute(ModelCommandContext context)
    {
        var adventure = _adventureModel.GetRequired();
        _availabilityResolver.GetRequired().ThrowIfShut("start");
        // No id means that no event campaign was created. A missing progress model is tested next
        // and reported separately, since it can also mean that the campaign is not loaded.
        if (string.IsNullOrEmpty(adventure.CurrentEventCampaignId))
            throw new InvalidOperationException("Event campaign is not created.");
        var campaign = adventure.EventProgressModel
            ?? throw new InvalidOperationException("Event campaign progress model is not loaded or created.");
        var definitions = context.GetAdventureData();
        // Both requirements must be met: the one on completing a target campaign and the one on
        // the event's time. If the first fails, the second is not evaluated.
        if (!new TargetCampaignCompletionRequirement(definitions, adventure).IsMet(_eventCampaignId, context.Time)
            || !new EventTimeUnlockRequirement(definitions).IsMet(_eventCampaignId, context.Time))
        {
            throw new InvalidOperationException("Attempted to start an event-campaign, but its requirement is not met.");
        }

        // The command carries the id of the event, while the adventure is started with the id of
        // the campaign definition behind it, so one is translated into the other here.
        adventure.StartEventCampaign(
            definitions.GetEventCampaignDefinition(_eventCampaignId).CampaignDefinitionId, new CampaignStarter(definitions));
        _teamSelection.GetRequired().TryInitializeBattleTeam(context, InventoryItemScope.Global, campaign.BattleTeamId);
        adventure.SaveCurrentCampaignDetails();
    }
}

/// <summary>
/// Takes up an event campaign that was started before. The event's time is checked again, but not
/// the target campaign that starting asks for.
/// </summary>
public sealed class ContinueAdventureEventCampaignCommand : ModelCommand
{
    [JsonProperty("AdventureModel")] ModelRef<IAdventureModel>? _adventureModel;
    [JsonProperty("EventCampaignId")] string _eventCampaignId = "";
    [JsonProperty("AvailabilityResolver")] ModelRef<IAvailabilityResolverModel>? _availabilityResolver;

    public ContinueAdventureEventCampaignCommand() { }

    public ContinueAdventureEventCampaignCommand(
        IAdventureModel adventureModel, string eventCampaignId, IAvailabilityResolverModel availabilityResolver)
    {
        eventCampaignId.ThrowIfNullOrEmpty(nameof(eventCampaignId));
        _adventureModel = adventureModel.ToRef();
        _eventCampaignId = eventCampaignId;
        _availabilityResolver = availabilityResolver.ToRef();
    }

    public override void Execute(ModelCommandContext context)
    {
        var adventure = _adventureModel.GetRequired();
        _availabilityResolver.GetRequired().ThrowIfShut("continue");
        var definitions = context.GetAdventureData();
        // Looked up early because the messages below name the campaign definition and
        // SetCurrentCampaign needs it.
        var id = definitions.GetEventCampaignDefinition(_eventCampaignId).CampaignDefinitionId;
        if (string.IsNullOrEmpty(adventure.CurrentEventCampaignId))
            throw new InvalidOperationException(
                $"Attempted to continue an event-campaign with campaignDefinitionId {id} but the event is not created");
        if (!new EventTimeUnlockRequirement(definitions).IsMet(_eventCampaignId, context.Time))
            throw new InvalidOperationException("Attempted to continue an event-campaign, but its requirement is not met.");
        var campaign = adventure.EventProgressModel
            ?? throw new InvalidOperationException(
                $"Attempted to continue an event-campaign with campaignDefinitionId {id} but the dynamic model is not loaded");
        if (!campaign.CampaignStarted)
            throw new InvalidOperationException(
                $"Attempted to continue a non started event-campaign with campaignDefinitionId {id}");
        campaign.ContinueCampaign();
        // The campaign type tells the adventure that the id belongs to the event and not to a
        // power-gated campaign. It has to be set before the save, which concerns the current
        // campaign.
        adventure.SetCurrentCampaign(id, CampaignType.Event);
        adventure.SaveCurrentCampaignDetails();
    }
}

/// <summary>
/// Begins the current event campaign anew, with enemies scaled to the roster as it is now. It
/// carries no event id and takes the one that the adventure model holds when it is executed.
/// </summary>
public sealed class RestartEventCampaignCommand(
    IAdventureModel adventureModel,
    ITeamSelectionStorage teamSelectionStorage,
    IAvailabilityResolverModel availabilityResolver,
    IPlayerRosterPowerProvider playerRosterPowerProvider) : ModelCommand
{
    [JsonProperty] ModelRef<IAdventureModel>? _adventureModel = adventureModel?.ToRef();
    [JsonProperty] ModelRef<ITeamSelectionStorage>? _teamSelectionStorage = teamSelectionStorage?.ToRef();
    [JsonProperty] ModelRef<IAvailabilityResolverModel>? _availabilityResolver = availabilityResolver?.ToRef();
    [JsonProperty] ModelRef<IPlayerRosterPowerProvider>? _playerRosterPowerProvider = playerRosterPowerProvider?.ToRef();

    public RestartEventCampaignCommand() : this(null!, null!, null!, null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var adventure = _adventureModel.GetRequired();
        var availability = _availabilityResolver.GetRequired();
        availability.ThrowIfShut("restart");
        var eventId = adventure.CurrentEventCampaignId;
        // The null test comes first, so the time requirement is only asked about an event that
        // exists.
        if (eventId is null || !new EventTimeUnlockRequirement(context.GetAdventureData()).IsMet(eventId, context.Time))
            throw new InvalidOperationException("Attempted to restart an event-campaign, but its requirement is not met.");
        // Throws both for a progress model that is missing and for one that has not been started.
        if (adventure.EventProgressModel is not { CampaignStarted: true } campaign)
            throw new InvalidOperationException($"Attempting to restart event {eventId}, but the campaign is not started");

        // Done before the restart, while the event's ally inventory still lists the allies of the
        // run that is ending; they are the ones to take out of the team.
        _teamSelectionStorage.GetRequired().RemoveAlliesFromBattleTeam(campaign, adventure.EventAllyInventory!.Characters);
        // Measured again and not taken from the first run: if the heroes' average has risen from
        // 10 to 14 since, the new run is scaled for 14.
        var level = _playerRosterPowerProvider.GetRequired().GetRosterLevel(context);
        adventure.RestartEventCampaign(
            new CampaignProgressModelRestartInitializer(context, availability.CreateEnemyScaling(context, level), level));
        adventure.SaveCurrentCampaignDetails();
    }
}
