namespace Corvel.Model.Club;

/// <summary>How the boss of a club stands.</summary>
public sealed class ClubBossStatus
{
    /// <summary>Tells this boss from the one before.</summary>
    public Guid Id { get; set; }

    public long StartTime { get; set; }

    public long Health { get; set; }

    public long MaxHealth { get; set; }

    /// <summary>As it was at the end of the last fight.</summary>
    public bool OnCooldown { get; set; }

    /// <summary>A boss that falls gets up again at once, with its full health.</summary>
    public int TimesKilled { get; set; }
}
