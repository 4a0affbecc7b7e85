namespace Corvel.UI;

public enum BossNodeState
{
    Uncompleted = 0,
    Current = 1,
    Completed = 2,

    /// <summary>To which the present boss leads, as it looks now.</summary>
    Next = 3,
}

/// <summary>A tier on the way through them.</summary>
public sealed class ClubBossNodeViewModel(ClubBossLinearPathViewModel path, ClubBossProgressionDefinition definition) : IViewModel
{
    public ClubBossProgressionDefinition Definition { get; } = definition;

    /// <summary>None while the tier stands still.</summary>
    public AnimationTriggerBindingData? AnimationData { get; set; }

    public int Tier => Definition.ClubBossTier;

    public bool IsCurrentBoss => Tier == path.LastSeenTier;

    public BossNodeState BossNodeState =>
        path.NextTier == Tier && (!IsCurrentBoss || path.IsResting) ? BossNodeState.Next
        : IsCurrentBoss ? BossNodeState.Current
        : Tier < path.LastSeenTier ? BossNodeState.Completed
        : BossNodeState.Uncompleted;

    /// <summary>There is a tier above.</summary>
    public bool HasRoad => Tier < path.NodeViewModels.Count;

    /// <summary>The club has gone on from here, or is just doing that.</summary>
    public bool IsRoadLit => HasRoad && (Tier < path.LastSeenTier || AnimationData is { AnimationTrigger: ClubBossLinearPathViewModel.Climbs });

    public string PlatePath => BossNodeState switch
    {
        BossNodeState.Completed => "map/Node-Normal-Done",
        BossNodeState.Uncompleted => "map/Node-Normal-Locked",
        _ when IsCurrentBoss => "map/Node-Boss-Current",
        _ => "map/Node-Boss-Locked",
    };
}
