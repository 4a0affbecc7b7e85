/*
 * Describes one campaign of a sequence: its own id, the campaign definition it points to, its
 * place in the order and the story mission it waits for. The values are set at construction or in
 * an object initializer and stay fixed afterwards. ThrowIfInvalid stops at the first value that
 * breaks a rule.
 */
namespace Corvel.Model.Adventure.ContentDefinitions;

/// <summary>A campaign that opens after others and after a mission of the story.</summary>
[ContentType("PowerGatedCampaignDefinition", "Adventure", "{ContentType}", true)]
public sealed class PowerGatedCampaignDefinition : IGameDataEntry, IValidData
{
    public PowerGatedCampaignDefinition()
    {
    }

    public PowerGatedCampaignDefinition(
        string id, string campaignDefinitionId, int campaignIndex, string storyMissionRequirement)
    {
        Id = id;
        CampaignDefinitionId = campaignDefinitionId;
        CampaignIndex = campaignIndex;
        StoryMissionRequirement = storyMissionRequirement;
    }

    /// <summary>
    /// The null! default only quiets the compiler: an entry created without an id holds null until
    /// ThrowIfInvalid rejects it.
    /// </summary>
    public string Id { get; init; } = null!;

    public string CampaignDefinitionId { get; init; } = null!;

    /// <summary>The place in the sequence of campaigns, from 0.</summary>
    [NumberRange(0, int.MaxValue)]
    public int CampaignIndex { get; init; }

    public string StoryMissionRequirement { get; init; } = null!;

    public void ThrowIfInvalid()
    {
        Id.ThrowIfNullOrEmpty(nameof(Id));
        CampaignDefinitionId.ThrowIfNullOrEmpty(nameof(CampaignDefinitionId));
        CampaignIndex.ThrowIfNegative(nameof(CampaignIndex));
        StoryMissionRequirement.ThrowIfNullOrEmpty(nameof(StoryMissionRequirement));
    }
}
