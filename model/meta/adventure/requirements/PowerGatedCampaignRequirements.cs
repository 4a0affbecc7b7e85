namespace Corvel.Model.Adventure;

/// <summary>Something that must be done before a campaign can begin.</summary>
public interface ICampaignRequirement
{
    bool IsMet(string campaignId);
}

/// <summary>All that opens a campaign which is always there.</summary>
public sealed class PowerGatedCampaignRequirements
{
    public PowerGatedCampaignRequirements(
        IAdventureDefinitionProvider definitionProvider,
        StoryProgressModel storyProgressModel,
        IAdventureModel adventureModel,
        IStoryProvider storyProvider) => Requirements =
    [
        new StoryMissionCampaignRequirement(definitionProvider, storyProgressModel, storyProvider),
        new PreviousCampaignCompletionRequirement(definitionProvider, adventureModel),
    ];

    public IReadOnlyList<ICampaignRequirement> Requirements { get; }

    public bool AreMet(string campaignId)
    {
        campaignId.ThrowIfNullOrEmpty(nameof(campaignId));
        return Requirements.All(requirement => requirement.IsMet(campaignId));
    }
}

/// <summary>The story must have come as far as a mission.</summary>
public sealed class StoryMissionCampaignRequirement : ICampaignRequirement
{
    readonly IAdventureDefinitionProvider _definitionProvider;
    readonly StoryProgressModel _storyProgressModel;
    readonly IStoryProvider _storyProvider;

    public StoryMissionCampaignRequirement(
        IAdventureDefinitionProvider definitionProvider, StoryProgressModel storyProgressModel, IStoryProvider storyProvider)
    {
        definitionProvider.ThrowIfNull(nameof(definitionProvider));
        storyProgressModel.ThrowIfNull(nameof(storyProgressModel));
        storyProvider.ThrowIfNull(nameof(storyProvider));
        _definitionProvider = definitionProvider;
        _storyProgressModel = storyProgressModel;
        _storyProvider = storyProvider;
    }

    public bool IsMet(string campaignId)
    {
        var required = _storyProvider.GetMissionDefinition(
            _definitionProvider.GetPowerGatedCampaignDefinition(campaignId).StoryMissionRequirement);
        return (_storyProgressModel.DefaultDifficultyChapter, _storyProgressModel.DefaultDifficultyMission)
            .CompareTo((required.ChapterNumber, required.MissionNumber)) >= 0;
    }
}

/// <summary>The campaign before it must be explored far enough. Nothing comes before the first, and what was begun stays open.</summary>
public sealed class PreviousCampaignCompletionRequirement : ICampaignRequirement
{
    readonly IAdventureDefinitionProvider _definitionProvider;
    readonly IAdventureModel _adventureModel;

    public PreviousCampaignCompletionRequirement(IAdventureDefinitionProvider definitionProvider, IAdventureModel adventureModel)
    {
        definitionProvider.ThrowIfNull(nameof(definitionProvider));
        adventureModel.ThrowIfNull(nameof(adventureModel));
        _definitionProvider = definitionProvider;
        _adventureModel = adventureModel;
    }

    public bool IsMet(string campaignId)
    {
        var index = _definitionProvider.GetPowerGatedCampaignIndex(campaignId);
        var previous = _definitionProvider.GetPowerGatedCampaignDefinitions()
            .Where(campaign => campaign.CampaignIndex < index)
            .MaxBy(campaign => campaign.CampaignIndex);
        return previous is null
            || _adventureModel.GetCampaignDetailsModel(previous.CampaignDefinitionId).CampaignDetails.CompletionPercentage
                >= _definitionProvider.GetConfigDefinition().PreviousCampaignCompletionPercentageRequirement
            || _adventureModel.GetCampaignDetailsModel(campaignId).CampaignDetails.Started;
    }
}
