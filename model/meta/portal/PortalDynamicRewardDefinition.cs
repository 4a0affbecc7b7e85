namespace Corvel.Model.Ged;

/// <summary>How many times the base reward a kind of battle pays in a stage.</summary>
[ContentType("PortalDynamicRewardDefinition", "Portal", "{ContentType}", true)]
public sealed class PortalDynamicRewardDefinition : IGameDataEntry
{
    public string Id { get; init; } = null!;

    [NumberRange(1, 3)]
    public int PortalStage { get; init; }

    public PortalBattleType StageNodeType { get; init; }

    public FixedPoint RewardMultiplier { get; init; }

    /// <summary>Paid besides, the same to everybody.</summary>
    public string NonScalableRewards { get; init; } = "";
}
