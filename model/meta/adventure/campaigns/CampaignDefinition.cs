namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>An adventure: which map it plays, how it is shown and what completing it pays.</summary>
[ContentType("CampaignDefinition", "Adventure", "{ContentType}", true)]
public sealed class CampaignDefinition : IGameDataEntry
{
    readonly Lazy<IReadOnlyList<string>?> _hiddenAreaSequenceIds;

    public CampaignDefinition() => _hiddenAreaSequenceIds = new(() => HiddenAreaSequenceText?.Split(','));

    public CampaignDefinition(
        string id,
        bool campaignUnlocked,
        string? campaignNameLocalizationId,
        string? campaignDescriptionLocalizationId,
        string adventureMapDefinitionId,
        string? defaultQuestIds,
        string? hiddenAreaSequenceIds,
        string? completionReward,
        bool campaignComingSoon,
        string? bookCoverId,
        FogClearArea fogClearArea) : this()
    {
        Id = id;
        CampaignUnlocked = campaignUnlocked;
        CampaignNameLocalizationId = campaignNameLocalizationId;
        CampaignDescriptionLocalizationId = campaignDescriptionLocalizationId;
        AdventureMapDefinitionId = adventureMapDefinitionId;
        DefaultQuestText = defaultQuestIds;
        HiddenAreaSequenceText = hiddenAreaSequenceIds;
        CompletionReward = completionReward;
        CampaignComingSoon = campaignComingSoon;
        BookCoverId = bookCoverId;
        FogClearArea = fogClearArea;
    }

    public string Id { get; init; } = null!;

    public bool CampaignUnlocked { get; init; }

    public string? CampaignNameLocalizationId { get; init; }

    public string? CampaignDescriptionLocalizationId { get; init; }

    /// <summary>Takes the description's place once the player has come to all ends, where there are several.</summary>
    public string? CampaignEpilogueLocalizationId { get; init; }

    public string AdventureMapDefinitionId { get; init; } = null!;

    /// <summary>Shown, but not to be entered yet.</summary>
    public bool CampaignComingSoon { get; init; }

    public string? BookCoverId { get; init; }

    [JsonProperty("DefaultQuestIds")]
    public string? DefaultQuestText { get; init; } = "";

    [JsonProperty("HiddenAreaSequenceIds")]
    public string? HiddenAreaSequenceText { get; init; } = "";

    public string? CompletionReward { get; init; }

    public FogClearArea FogClearArea { get; init; }

    /// <summary>The quests with which the campaign begins.</summary>
    [JsonIgnore]
    public IReadOnlyList<string> DefaultQuests => string.IsNullOrEmpty(DefaultQuestText) ? [] : DefaultQuestText.Split(',');

    /// <summary>The sequences that uncover hidden areas of this campaign. An empty text counts as one empty id.</summary>
    [JsonIgnore]
    public IReadOnlyList<string>? HiddenAreaSequenceIds => _hiddenAreaSequenceIds.Value;

    public void AssertCampaignIsAccessible()
    {
        if (!CampaignUnlocked) throw new InvalidOperationException($"Campaign {Id} is not accessible. It is locked.");
        if (CampaignComingSoon)
            throw new InvalidOperationException($"Campaign {Id} is not accessible. It is coming-soon.");
    }
}
