/*
 * Keeps progress, allies and details for each campaign the player can have. Campaigns that stay
 * use three dictionaries with the same campaign ids as keys, which
 * InitializeCampaignProgressModels fills and ResetPowerGatedCampaign empties. An event campaign
 * has a single slot for each, replaced by ConstructEventCampaignModels and cleared by
 * ResetEventCampaign. These models must exist before a campaign is started or restarted, which
 * also makes it the current one. The current id and type then decide which set
 * GetOfCurrentCampaign and SaveCurrentCampaignDetails turn to.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <inheritdoc cref="IAdventureModel" />
public sealed class AdventureModel : Orlend.Sdk.ModelFramework.Model, IAdventureModel
{
    /// <summary>The keys of all battle teams of events contain it.</summary>
    public const string EventCampaignTeamIdentifier = "ECampaign";

    /// <summary>
    /// The explicit name is the key in the JSON, so the field can be renamed without losing stored
    /// progress.
    /// </summary>
    [JsonProperty("CampaignProgress")]
    OrderedDictionary<string, DynamicModelRef<CampaignProgressModel>> _campaignProgress = [];

    [JsonProperty("CampaignDetails")]
    OrderedDictionary<string, CampaignDetailsModel> _campaignDetails = [];

    /// <summary>
    /// Stored under the field's own name: renaming it would cut it off from data already written.
    /// </summary>
    [JsonProperty]
    OrderedDictionary<string, AllyInventory> _allyInventories = [];

    /// <summary>
    /// Has meaning only while CurrentCampaignId is set. Resets clear the id and leave this as it
    /// was.
    /// </summary>
    [JsonProperty]
    CampaignType _currentCampaignType;

    [JsonProperty]
    AllyInventory? _eventCampaignAllyInventory;

    /// <summary>
    /// The attribute also lets Json.NET fill the property through its private setter.
    /// </summary>
    [JsonProperty("_currentCampaignId")]
    public string? CurrentCampaignId { get; private set; }

    /// <summary>
    /// Null until ConstructEventCampaignModels first runs, and again after ResetEventCampaign.
    /// </summary>
    public DynamicModelRef<CampaignContainerModel>? EventCampaignContainer { get; set; }

    public CampaignDetailsModel? EventCampaignDetailsModel { get; set; }

    public string? CurrentEventCampaignId { get; set; }

    public SupportStorage SupportStorage { get; set; } = new();

    /// <summary>
    /// A read-only view of the field above, left out of the JSON because the field is already
    /// stored.
    /// </summary>
    [JsonIgnore]
    public IReadOnlyDictionary<string, DynamicModelRef<CampaignProgressModel>> CampaignProgress => _campaignProgress;

    [JsonIgnore]
    public CampaignProgressModel? EventProgressModel => EventCampaignContainer?.Ref?.CampaignProgress;

    [JsonIgnore]
    public IAllyInventory? EventAllyInventory => _eventCampaignAllyInventory;

    // --- Finding a campaign ---

    public CampaignProgressModel? GetPowerGatedCampaignProgressModel(string campaignDefinitionId) =>
        _campaignProgress[campaignDefinitionId].Ref;

    /// <summary>
    /// An id missing from the dictionary throws KeyNotFoundException from the indexer; an entry
    /// whose Ref is null gets the message of GetOfCurrentCampaign.
    /// </summary>
    public CampaignProgressModel GetCurrentCampaignProgressModel() => GetOfCurrentCampaign(
        "progress-model", GetPowerGatedCampaignProgressModel, EventProgressModel);

    public IAllyInventory GetCurrentCampaignAllyInventory() => GetOfCurrentCampaign(
        "ally-inventory", GetAllyInventory, EventAllyInventory);

    public CampaignDetailsModel GetCampaignDetailsModel(string campaignDefinitionId) =>
        _campaignDetails.GetValueOrDefault(campaignDefinitionId)
        ?? throw new InvalidOperationException($"No {nameof(CampaignDetailsModel)} exists with id {campaignDefinitionId}.");

    /// <summary>Those that stay, in their order, and that of the event.</summary>
    public IEnumerable<CampaignDetails> GetAllCampaignDetails() =>
        _campaignDetails.Values.Append(EventCampaignDetailsModel).Select(details => details?.CampaignDetails).OfType<CampaignDetails>();

    /// <summary>False also for one that the player has not seen yet.</summary>
    public bool IsCampaignStarted(string campaignDefinitionId) =>
        _campaignDetails.TryGetValue(campaignDefinitionId, out var details) && details.CampaignDetails.Started;

    /// <summary>The player is in the middle of one that stays.</summary>
    public bool IsAnyCampaignUnfinished() =>
        _campaignDetails.Values.Any(details => details.CampaignDetails is { Started: true } campaign && campaign.CompletionPercentage < 100);

    public IAllyInventory GetAllyInventory(string campaignDefinitionId) =>
        _allyInventories.GetValueOrDefault(campaignDefinitionId)
        ?? throw new InvalidOperationException($"No {nameof(IAllyInventory)} exists with id {campaignDefinitionId}.");

    public void SetCurrentCampaign(string campaignDefinitionId, CampaignType campaignType)
    {
        // Id and type must change together, as the type decides where the id is looked up. Whether
        // models exist for the id is not checked here.
        CurrentCampaignId = campaignDefinitionId;
        _currentCampaignType = campaignType;
    }

    // --- Details ---

    public void SaveCurrentCampaignDetails()
    {
        // Needs a current campaign with its models in place: the "!" marks only quiet the compiler
        // and check nothing.
        if (_currentCampaignType == CampaignType.Event)
            SaveCurrentEventCampaignDetails();
        else
            SavePowerGatedCampaignDetails(CurrentCampaignId!);
    }

    public void SavePowerGatedCampaignDetails(string campaignDefinitionId) => GetCampaignDetailsModel(campaignDefinitionId)
        .UpdateDetails(GetPowerGatedCampaignProgressModel(campaignDefinitionId)!, GetAllyInventory(campaignDefinitionId));

    public void SaveCurrentEventCampaignDetails() =>
        EventCampaignDetailsModel!.UpdateDetails(EventProgressModel!, _eventCampaignAllyInventory!);

    // --- Campaigns that stay ---

    public void InitializeCampaignProgressModels(
        IAdventureDefinitionProvider definitionProvider, CampaignProgressModelFactory progressFactory, IModelManager modelManager)
    {
        foreach (var campaign in definitionProvider.GetPowerGatedCampaignDefinitions())
        {
            var id = campaign.CampaignDefinitionId;
            // Keeps existing progress, so a repeated call adds only campaigns that are new in the
            // definitions. Only this dictionary is asked, so the three must hold the same ids, or
            // an Add below throws on a key already there.
            if (_campaignProgress.ContainsKey(id)) continue;
            // Progress and allies come first because the details are initialized from both.
            var progress = progressFactory.CreateDynamicModel(id);
            var allies = new AllyInventory(modelManager);
            _campaignProgress.Add(id, progress);
            _allyInventories.Add(id, allies);
            _campaignDetails.Add(id, CreateDetails(modelManager, progress.Ref!, allies));
        }
    }

    public void StartCampaign(string campaignId, CampaignStarter campaignStarter)
    {
        campaignStarter.StartCampaign(
            GetPowerGatedCampaignProgressModel(campaignId)!, GetAllyInventory(campaignId), GetCampaignDetailsModel(campaignId));
        // Comes last, so that the previous campaign stays current if starting throws.
        SetCurrentCampaign(campaignId, CampaignType.PowerGated);
    }

    public void RestartCampaign(string campaignId, CampaignProgressModelRestartInitializer campaignInitializer)
    {
        Restart(GetPowerGatedCampaignProgressModel(campaignId)!, GetAllyInventory(campaignId), campaignInitializer);
        SetCurrentCampaign(campaignId, CampaignType.PowerGated);
    }

    public void ResetPowerGatedCampaign(IModelManager modelManager, ITeamSelectionStorage teamSelectionStorage, string campaignId)
    {
        // The underscore keeps similar ids apart: for campaign C1 the key C1_a matches and C10_a
        // does not.
        DeleteCampaignBattleTeams(modelManager, teamSelectionStorage, key => key.StartsWith(campaignId + "_", StringComparison.Ordinal));
        // Remove hands back the inventory for deletion; an id that is not there is passed over.
        if (_allyInventories.Remove(campaignId, out var allies)) allies.DeleteInventory(modelManager);
        if (_campaignDetails.Remove(campaignId, out var details)) modelManager.Delete(details);
        // With the entry gone, InitializeCampaignProgressModels creates the campaign afresh on its
        // next call.
        _campaignProgress.Remove(campaignId);
        CurrentCampaignId = null;
    }

    // --- The campaign of an event ---

    public void ConstructEventCampaignModels(
        EventCampaignDefinition eventCampaign, CampaignProgressModelFactory progressFactory, IModelManager modelManager)
    {
        // The old models must be noted first: EventProgressModel reads through the container,
        // which points to the new progress further down.
        var oldProgress = EventProgressModel;
        var oldDetails = EventCampaignDetailsModel;
        var oldAllies = _eventCampaignAllyInventory;

        // Nothing has been changed yet if this throws, and the old event stays usable.
        var progress = progressFactory.Create(eventCampaign.CampaignDefinitionId);
        // An existing container is kept and only its content replaced.
        EventCampaignContainer ??= modelManager.CreateDynamicModel<CampaignContainerModel>();
        _eventCampaignAllyInventory = new AllyInventory(modelManager);
        EventCampaignDetailsModel = CreateDetails(modelManager, progress, _eventCampaignAllyInventory, eventCampaign.Id);
        EventCampaignContainer.Ref!.CampaignProgress = progress;
        // The event's own id, not that of its campaign; CurrentCampaignId changes only when the
        // event is started.
        CurrentEventCampaignId = eventCampaign.Id;

        if (oldProgress is not null)
        {
            // Nested models go before their owner, while it can still lead to them.
            oldProgress.DeleteNestedModels(modelManager);
            modelManager.Delete(oldProgress);
        }
        if (oldDetails is not null) modelManager.Delete(oldDetails);
        oldAllies?.DeleteInventory(modelManager);
    }

    public void StartEventCampaign(string campaignId, CampaignStarter campaignStarter)
    {
        campaignStarter.StartCampaign(EventProgressModel!, _eventCampaignAllyInventory!, EventCampaignDetailsModel!);
        SetCurrentCampaign(campaignId, CampaignType.Event);
    }

    public void RestartEventCampaign(CampaignProgressModelRestartInitializer campaignInitializer)
    {
        var progress = EventProgressModel!;
        Restart(progress, _eventCampaignAllyInventory!, campaignInitializer);
        // The id comes from the progress model, so the caller need not pass it as for
        // StartEventCampaign.
        SetCurrentCampaign(progress.CampaignDefinitionId, CampaignType.Event);
    }

    public void ResetEventCampaign(IModelManager modelManager, ITeamSelectionStorage teamSelectionStorage)
    {
        // The prefix is not tied to one event, so the teams of all events with such keys go.
        DeleteCampaignBattleTeams(
            modelManager, teamSelectionStorage, key => key.StartsWith(EventCampaignTeamIdentifier, StringComparison.Ordinal));
        _eventCampaignAllyInventory?.DeleteInventory(modelManager);
        _eventCampaignAllyInventory = null;
        if (EventCampaignDetailsModel is not null) modelManager.Delete(EventCampaignDetailsModel);
        EventCampaignDetailsModel = null;
        // EventProgressModel reads through the container, so it becomes null as well.
        EventCampaignContainer = null;
        CurrentEventCampaignId = null;
        // A power-gated campaign that is current stays so when an event is reset.
        if (_currentCampaignType == CampaignType.Event) CurrentCampaignId = null;
    }

    /// <summary>
    /// The event id stays null for campaigns that stay.
    /// </summary>
    static CampaignDetailsModel CreateDetails(
        IModelManager modelManager, CampaignProgressModel progress, AllyInventory allies, string? eventCampaignId = null)
    {
        var details = modelManager.Create<CampaignDetailsModel>();
        details.Initialize(progress, allies, eventCampaignId);
        return details;
    }

    /// <summary>
    /// Reuses the progress object instead of creating another, so the references to it in the
    /// dictionary or container remain valid.
    /// </summary>
    static void Restart(
        CampaignProgressModel progress, IAllyInventory allies, CampaignProgressModelRestartInitializer campaignInitializer)
    {
        campaignInitializer.Initialize(progress);
        allies.Clear();
        progress.StartCampaign();
    }

    static void DeleteCampaignBattleTeams(IModelManager modelManager, ITeamSelectionStorage teamSelectionStorage, Predicate<string> isOfCampaign)
    {
        // FindAll returns a list of its own, so deleting teams does not disturb the loop.
        foreach (var key in teamSelectionStorage.GetAllBattleTeamKeys().FindAll(isOfCampaign))
            teamSelectionStorage.TryDeleteBattleTeam(key, modelManager);
    }

    /// <summary>
    /// The power-gated lookup is passed as a function because it needs the current id and must not
    /// run for an event. A null from either side becomes an exception naming the id and type;
    /// "what" serves only the messages.
    /// </summary>
    T GetOfCurrentCampaign<T>(string what, Func<string, T?> getPowerGated, T? ofEvent) where T : class
    {
        if (CurrentCampaignId is null)
            throw new InvalidOperationException($"Can't get {what} of current campaign. No current campaign is set.");
        return (_currentCampaignType == CampaignType.Event ? ofEvent : getPowerGated(CurrentCampaignId))
            ?? throw new InvalidOperationException(
                $"Can't get {what} of current campaign. "
                + $"No {what} found for campaign with id {CurrentCampaignId} and type {_currentCampaignType}.");
    }
}
