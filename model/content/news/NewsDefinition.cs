namespace Corvel.Model.Content;

/// <summary>A piece of news for the player's inbox.</summary>
public sealed record NewsDefinition : IGameDataEntry
{
    public string Id { get; set; } = "";

    /// <summary>The first moment of display, in Unix milliseconds.</summary>
    public long DisplayFrom { get; set; }

    /// <summary>The last moment of display, in Unix milliseconds.</summary>
    public long DisplayTo { get; set; }

    public string? Title { get; set; }

    public string? Subtitle { get; set; }

    public string? Content { get; set; }

    public string? ExternalLinkText { get; set; }

    public Uri? ExternalLinkUrl { get; set; }

    /// <summary>A rule; without one every player sees the item.</summary>
    public string? DisplayCondition { get; set; }

    public string? Rewards { get; set; }

    /// <summary>The address of a picture.</summary>
    public string? Thumbnail { get; set; }

    /// <summary>The picture lies on the web, and not in the game.</summary>
    public bool HasPhoto => Thumbnail?.Contains("://", StringComparison.Ordinal) == true;

    public bool HasRewards => !string.IsNullOrEmpty(Rewards);

    public bool HasExternalLink => !string.IsNullOrEmpty(ExternalLinkText) && ExternalLinkUrl is { IsAbsoluteUri: true };

    /// <summary>The tolerance stretches the time of display on both sides.</summary>
    /// <param name="now">In Unix milliseconds.</param>
    public bool IsWithinValidityPeriod(TimeSpan tolerance, long now)
    {
        var slack = (long)tolerance.TotalMilliseconds;
        return now >= DisplayFrom - slack && now <= DisplayTo + slack;
    }
}
