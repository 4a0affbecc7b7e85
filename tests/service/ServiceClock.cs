namespace Corvel.Service;

/// <summary>The service's clock, which every device follows from its next session on.</summary>
sealed class ServiceClock : TimeProvider
{
    TimeSpan ahead;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + ahead;

    /// <summary>Goes on to the next moment with this time of day.</summary>
    public void Set(TimeOnly time)
    {
        var now = GetUtcNow();
        var wait = time.ToTimeSpan() - now.TimeOfDay;
        ahead += wait < TimeSpan.Zero ? wait + TimeSpan.FromDays(1) : wait;
    }
}
