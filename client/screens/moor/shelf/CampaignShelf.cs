namespace Corvel.UI.Adventure;

/// <summary>Finds out which books stand on the shelf, and whether they can be read.</summary>
public sealed class CampaignShelf
{
    [Inject] IAdventureModel _adventureModel = null!;
    [Inject] IAdventureDefinitionProvider _definitionProvider = null!;
    [Inject] IStoryProvider _storyProvider = null!;
    [Inject] ILocalizationProvider _localization = null!;
    [Inject] ICommandPipeline _pipeline = null!;
    [Inject] PlayerModel _player = null!;

    /// <summary>The player has just come to an end of it. The shelf opens it once more, at the page that tells what is left.</summary>
    public string? EndedCampaignId { get; set; }

    public CampaignRequirementMessageResolver Messages => field ??= new(_definitionProvider, _storyProvider, _localization);

    /// <summary>In the order of the campaigns. The fair stands where everybody sees it.</summary>
    public CampaignSelectionViewModel CreateViewModel()
    {
        var cards = _definitionProvider.GetPowerGatedCampaignDefinitions().OrderBy(campaign => campaign.CampaignIndex).Select(CreateCard).ToList();
        if (CreateEventCard() is { } fair) cards.Insert(Math.Min(1, cards.Count), fair);
        return new(cards);
    }

    /// <summary>The first that can be read and is not finished. Fairs come and go beside them.</summary>
    public CampaignCardViewModel? FindNextBook() =>
        CreateViewModel().CampaignCards.FirstOrDefault(static card => !card.IsEventCampaign && card.CardState is CampaignCardState.Open or CampaignCardState.InProgress);

    public IReadOnlyList<ICampaignRequirement> GetRequirements() =>
        new PowerGatedCampaignRequirements(_definitionProvider, _player.StoryProgressModel, _adventureModel, _storyProvider).Requirements;

    public CampaignDetailsModel GetDetails(CampaignCardViewModel card) =>
        card.IsEventCampaign ? _adventureModel.EventCampaignDetailsModel! : _adventureModel.GetCampaignDetailsModel(card.CampaignId);

    public IReadOnlyList<BookLandViewModel> GetLands(CampaignDetails details) =>
        [.. _definitionProvider.GetAdventureStages(details.CampaignId).Select(stage => new BookLandViewModel(stage, details, _localization))];

    /// <summary>When the fences that are still shut will open, in Unix milliseconds.</summary>
    public IReadOnlyList<long> GetAreaUnlockTimes(CampaignDetails details) =>
        [.. details.AreaScheduledUnlocks.Where(area => !area.IsCompleted).Select(area => _definitionProvider.GetScheduledUnlockDefinition(area.ScheduledUnlockDefinitionId).UnlockDate)];

    CampaignCardViewModel CreateCard(PowerGatedCampaignDefinition campaign)
    {
        var id = campaign.CampaignDefinitionId;
        var definition = _definitionProvider.GetCampaignDefinition(id)!;
        var details = _adventureModel.GetCampaignDetailsModel(id).CampaignDetails;
        var requirements = GetRequirements();
        var state = definition.CampaignComingSoon ? CampaignCardState.ComingSoon
            : !definition.CampaignUnlocked || !requirements.All(requirement => requirement.IsMet(id)) ? CampaignCardState.Locked
            : details.CompletionPercentage >= 100 ? CampaignCardState.Completed
            : details.Started ? CampaignCardState.InProgress
            : CampaignCardState.Open;
        return new(definition, details, state)
        {
            CampaignCompletionPercentageString = WriteCompletion(details),
            LockNote = state switch
            {
                CampaignCardState.ComingSoon => _localization.Get("Adventure.Card.ComingSoon"),
                CampaignCardState.Locked => Messages.ResolveShortMessage(id, requirements),
                _ => "",
            },
            ShouldShowNotificationIcon = state == CampaignCardState.Open || state != CampaignCardState.Locked && details.HasRewardsWaiting,
        };
    }

    string WriteCompletion(CampaignDetails details) => _localization.Get("Generic.Percent", (double)details.CompletionPercentage / 100);

    CampaignCardViewModel? CreateEventCard()
    {
        if (!_player.AvailabilityResolver.IsFeatureMasterEnabled(FeatureUnlock.AdventureEventCampaigns) || !_player.IsFeatureUnlocked(FeatureUnlock.AdventureEventCampaigns))
            return null;
        if (_adventureModel.EventCampaignDetailsModel is not { EventCampaignId: { } eventId } model || !_definitionProvider.HasEventCampaignDefinition(eventId))
            return null;
        var (fair, now) = (_definitionProvider.GetEventCampaignDefinition(eventId), _pipeline.Time);
        if (now < fair.StartDate || now >= fair.EndDate) return null;
        var (definition, details) = (_definitionProvider.GetCampaignDefinition(fair.CampaignDefinitionId)!, model.CampaignDetails);
        var state = definition.CampaignComingSoon ? CampaignCardState.ComingSoon
            : !new TargetCampaignCompletionRequirement(_definitionProvider, _adventureModel).IsMet(eventId, now) ? CampaignCardState.Locked
            : details.CompletionPercentage >= 100 ? CampaignCardState.Completed
            : CampaignCardState.Open;
        return new(definition, details, state)
        {
            EventCampaignId = eventId,
            CampaignCompletionPercentageString = WriteCompletion(details),
            EndTime = fair.EndDate,
            LockNote = state switch
            {
                CampaignCardState.ComingSoon => _localization.Get("Adventure.Card.ComingSoon"),
                CampaignCardState.Locked => _localization.Get("Adventure.Card.Previous"),
                _ => "",
            },
            ShouldShowNotificationIcon = state == CampaignCardState.Open && (!details.Started || GetAreaUnlockTimes(details) is [_, ..] times && now >= times.Min()),
        };
    }
}
