namespace Orlend.Sdk.Analytics.Callback;

/// <summary>Decides when a value about the player is asked of the game service again.</summary>
public interface IAnalyticsValueManager
{
    bool ScheduleQuery();

    bool ShouldQuery();
}
