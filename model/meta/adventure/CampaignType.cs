namespace Corvel.Model.Adventure;

/// <summary>How a campaign opens.</summary>
public enum CampaignType
{
    /// <summary>One after the other, for players who have come far enough.</summary>
    PowerGated = 0,

    /// <summary>For a time.</summary>
    Event = 1,
}
