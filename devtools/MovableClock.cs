namespace Corvel.DevTools;

/// <summary>
/// The device's clock, which developers may set ahead: commands, timers and days in a row all follow it. It stays ahead until
/// the game is closed.
/// </summary>
public sealed class MovableClock : Component, ISessionGuest
{
    sealed class Clock(TimeProvider device) : TimeProvider
    {
        public TimeSpan Ahead { get; set; }

        public override DateTimeOffset GetUtcNow() => device.GetUtcNow() + Ahead;
    }

    Clock? _clock;

    public static MovableClock Find() => World.Find<MovableClock>() ?? throw new InvalidOperationException("The clock is not there yet.");

    public void Move(TimeSpan by) => Current.Ahead += by;

    public void Reset() => Current.Ahead = TimeSpan.Zero;

    Clock Current => _clock ?? throw new InvalidOperationException("There is no session yet.");

    void ISessionGuest.BeforeSession(IocContainer services)
    {
        if (RunningGame.Bootstrapper.Clock != _clock)
            RunningGame.Bootstrapper.Clock = _clock = new(RunningGame.Bootstrapper.Clock);
    }

    void ISessionGuest.OnPlayerReady(IocContainer services)
    {
    }
}
