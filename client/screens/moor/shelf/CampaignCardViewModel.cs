namespace Corvel.UI.Adventure;

public enum CampaignCardState
{
    Locked = 0,
    Open = 1,
    InProgress = 2,
    Completed = 3,
    ComingSoon = 4,
}

/// <summary>A book on the shelf.</summary>
public sealed class CampaignCardViewModel(CampaignDefinition definition, CampaignDetails details, CampaignCardState cardState) : IViewModel
{
    static readonly Color Bright = Color.FromRgb(0xFDEECF), Dim = Color.FromRgb(0xA9CCD2);

    public string CampaignId => definition.Id;

    /// <summary>Empty for a campaign that is always there.</summary>
    public string EventCampaignId { get; init; } = "";

    public bool IsEventCampaign => EventCampaignId.Length > 0;

    public string CampaignNameLocalizationKey => definition.CampaignNameLocalizationId!;

    public Color NameColor => IsReadable ? Bright : Dim;

    public CampaignCardState CardState => cardState;

    public bool IsReadable => cardState is not (CampaignCardState.Locked or CampaignCardState.ComingSoon);

    public bool IsLocked => !IsReadable;

    /// <summary>Covers of fairs have whole addresses. A book that cannot be read yet is a shadow of itself.</summary>
    public string CampaignCardImage => string.IsNullOrWhiteSpace(definition.BookCoverId) ? ""
        : $"{(IsEventCampaign ? "" : "AdventureCampaignBookCovers/")}{definition.BookCoverId}{(IsReadable ? "" : "-Night")}";

    public string CampaignCompletionPercentageString { get; init; } = "";

    public float CampaignCompletionNormalized => (float)details.CompletionPercentage / 100;

    /// <summary>In Unix milliseconds; 0 for what never ends.</summary>
    public long EndTime { get; init; }

    /// <summary>What is still needed, on a slip under the book.</summary>
    public string LockNote { get; init; } = "";

    /// <summary>There is something new in the book.</summary>
    public bool ShouldShowNotificationIcon { get; init; }
}
