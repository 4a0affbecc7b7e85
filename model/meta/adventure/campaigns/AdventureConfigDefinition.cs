namespace Corvel.Model.Adventure.ContentDefinitions;

/// <summary>Settings of all adventures. The first record counts.</summary>
[ContentType("AdventureConfigDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureConfigDefinition(
    string id,
    FixedPoint previousCampaignCompletionPercentageRequirement,
    FixedPoint targetCampaignCompletionPercentageRequirement) : IGameDataEntry
{
    public string Id { get; init; } = id;

    /// <summary>How long the hint over a tile of fog stays, in milliseconds.</summary>
    [NumberRange(0, long.MaxValue)]
    public long ClearFogTooltipCloseTime { get; init; }

    /// <summary>How much of the campaign before, in percent, opens the next one.</summary>
    public FixedPoint PreviousCampaignCompletionPercentageRequirement { get; init; } =
        previousCampaignCompletionPercentageRequirement;

    /// <summary>How much of its target campaign, in percent, opens an event campaign.</summary>
    public FixedPoint TargetCampaignCompletionPercentageRequirement { get; init; } =
        targetCampaignCompletionPercentageRequirement;
}
