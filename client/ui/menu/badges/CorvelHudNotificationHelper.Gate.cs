namespace Corvel.UI;

public sealed partial class CorvelHudNotificationHelper
{
    /// <summary>The gate can be entered, and nobody has fought behind it yet.</summary>
    public bool ShouldShowPortalNotification() => _player.SolvePortalScheduleState(Content, _commandPipeline.Time, out _) switch
    {
        PortalScheduleState.Continuable => !PortalInitializer.HasPlayedCurrentPortalSession(_player),
        PortalScheduleState.ScheduledPortalStartable or PortalScheduleState.TokensAvailable => true,
        _ => false,
    };
}
