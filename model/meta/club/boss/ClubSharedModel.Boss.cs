namespace Corvel.Model.Club;

public sealed partial class ClubSharedModel
{
    /// <summary>Null until somebody has opened the lobby for the first time.</summary>
    public ClubBoss? Boss { get; set; }

    /// <summary>The last boss that came to its end.</summary>
    public ClubBossRecord? PreviousBossRecord { get; set; }

    public int BossTier { get; set; }

    public int ClubBossPoints { get; set; }
}
