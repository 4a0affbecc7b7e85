namespace Corvel.Model;

/// <summary>What the gate has for the player now.</summary>
public enum PortalScheduleState
{
    FeatureLocked = 0,
    OnCooldown = 1,
    Continuable = 2,
    ScheduledPortalStartable = 3,
    NoMorePortals = 4,
    TokensAvailable = 5,
    Tutorial = 6,
}
