namespace Corvel.Model.Club;

using Newtonsoft.Json;

/// <summary>What a member did to a boss that is over, kept until the member takes the pay for it.</summary>
public sealed class ClubBossReward
{
    public Guid BossId { get; set; }

    public string BossEnemyId { get; set; } = "";

    public bool Defeated { get; set; }

    /// <summary>The place in the order of damage; the first is 1.</summary>
    public int DamageRanking { get; set; }

    public long DamageDealt { get; set; }

    public long BossHealth { get; set; }

    public long BossMaxHealth { get; set; }

    public int BossTier { get; set; }

    public FixedPoint DamagePerBossHealth { get; set; }

    [JsonIgnore]
    public string BossHealthStateText => $"{BossHealth} / {BossMaxHealth}";
}
