namespace Orlend.Sdk.ModelFramework;

/// <summary>The analytics recorder as commands and models see it.</summary>
public interface IAnalyticsManager
{
    /// <summary>Whether an event is sent for the current command.</summary>
    bool TrackAnalytics { get; set; }

    /// <summary>The record of the current command.</summary>
    IRecordable Analytics { get; }

    void RegisterAnalyzable(IAnalyzable? analyzable, IRecordable? properties);
}
