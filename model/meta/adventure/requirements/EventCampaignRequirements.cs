namespace Corvel.Model.Adventure;

/// <summary>Something that must be so for the campaign of an event to be played.</summary>
public interface IEventCampaignRequirement
{
    bool IsMet(string eventCampaignId, long currentTime);
}

/// <summary>The event has begun and is not over.</summary>
public sealed class EventTimeUnlockRequirement : IEventCampaignRequirement
{
    readonly IAdventureDefinitionProvider _definitionProvider;

    public EventTimeUnlockRequirement(IAdventureDefinitionProvider definitionProvider)
    {
        definitionProvider.ThrowIfNull(nameof(definitionProvider));
        _definitionProvider = definitionProvider;
    }

    public bool IsMet(string eventCampaignId, long currentTime)
    {
        var campaign = _definitionProvider.GetEventCampaignDefinition(eventCampaignId);
        return currentTime >= campaign.StartDate && currentTime < campaign.EndDate;
    }
}

/// <summary>Another campaign must be explored far enough.</summary>
public sealed class TargetCampaignCompletionRequirement : IEventCampaignRequirement
{
    readonly IAdventureDefinitionProvider _definitionProvider;
    readonly IAdventureModel _adventureModel;

    public TargetCampaignCompletionRequirement(IAdventureDefinitionProvider definitionProvider, IAdventureModel adventureModel)
    {
        definitionProvider.ThrowIfNull(nameof(definitionProvider));
        adventureModel.ThrowIfNull(nameof(adventureModel));
        _definitionProvider = definitionProvider;
        _adventureModel = adventureModel;
    }

    public bool IsMet(string eventCampaignId, long currentTime)
    {
        var target = _definitionProvider.GetEventCampaignDefinition(eventCampaignId).TargetCampaignRequirement!;
        return _adventureModel.GetCampaignDetailsModel(target).CampaignDetails.CompletionPercentage
            >= _definitionProvider.GetConfigDefinition().TargetCampaignCompletionPercentageRequirement;
    }
}
