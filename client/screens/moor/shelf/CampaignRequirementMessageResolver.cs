namespace Corvel.UI.Adventure;

using System.Globalization;

/// <summary>Tells what a player still has to do before a book opens.</summary>
public sealed class CampaignRequirementMessageResolver(IAdventureDefinitionProvider definitionProvider, IStoryProvider storyProvider, ILocalizationProvider localization)
{
    /// <summary>A paragraph for each thing that is missing.</summary>
    public IEnumerable<string> ResolvePowerGatedCampaignMessages(string campaignId, IEnumerable<ICampaignRequirement> requirements) =>
        from requirement in requirements
        where !requirement.IsMet(campaignId)
        select requirement switch
        {
            StoryMissionCampaignRequirement when GetMission(campaignId) is var mission =>
                localization.Get(AdventureConstants.StoryProgressRequirementKey, mission.ChapterNumber, mission.MissionNumber),
            PreviousCampaignCompletionRequirement => localization.Get(
                AdventureConstants.PreviousCampaignRequirementKey, Whole(definitionProvider.GetConfigDefinition().PreviousCampaignCompletionPercentageRequirement)),
            _ => throw new InvalidOperationException($"Tried to resolve requirement message for campaign: {campaignId} for unknown requirement: {requirement}."),
        };

    public string ResolveEventCampaignMessage(string eventCampaignId)
    {
        var target = definitionProvider.GetCampaignDefinition(definitionProvider.GetEventCampaignDefinition(eventCampaignId).TargetCampaignRequirement!)!;
        return localization.Get(AdventureConstants.TargetCampaignRequirementKey,
            Whole(definitionProvider.GetConfigDefinition().TargetCampaignCompletionPercentageRequirement), localization.Get(target.CampaignNameLocalizationId!));
    }

    /// <summary>The same in a few words.</summary>
    public string ResolveShortMessage(string campaignId, IReadOnlyList<ICampaignRequirement> requirements) =>
        requirements.FirstOrDefault(requirement => !requirement.IsMet(campaignId)) is StoryMissionCampaignRequirement
            ? localization.Get("Adventure.Card.Story", GetMission(campaignId).ChapterNumber)
            : localization.Get("Adventure.Card.Previous");

    StoryMissionDefinition GetMission(string campaignId) =>
        storyProvider.GetMissionDefinition(definitionProvider.GetPowerGatedCampaignDefinition(campaignId).StoryMissionRequirement);

    static string Whole(FixedPoint percentage) => ((int)percentage).ToString(CultureInfo.CurrentCulture);
}
