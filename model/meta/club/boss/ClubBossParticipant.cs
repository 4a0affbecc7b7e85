namespace Corvel.Model.Club;

/// <summary>What a member has done to the present boss.</summary>
public sealed class ClubBossParticipant
{
    public Guid PublicId { get; set; }

    public bool IsInBattle { get; set; }

    public long BestDamage { get; set; }

    public long TotalDamage { get; set; }

    /// <summary>The tries that are spent.</summary>
    public int BattleCount { get; set; }

    public bool RewardClaimed { get; set; }

    public long LastDamage { get; set; }
}
