namespace Corvel.Model.Club;

/// <summary>How the last boss of a club ended.</summary>
public sealed class ClubBossRecord
{
    public Guid BossId { get; set; }

    /// <summary>The enemy that it was.</summary>
    public string BossDefinitionId { get; set; } = "";

    public bool BossDefeated { get; set; }

    public int BossTier { get; set; }

    /// <summary>The points of the club before this boss changed them.</summary>
    public int BossPoints { get; set; }
}
