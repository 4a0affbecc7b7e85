namespace Orlend.Sdk.ModelFramework;

/// <summary>A model object whose changes are reported to analytics.</summary>
public interface IAnalyzable
{
    IEmitsRecords GetAnalyticsView();

    void DeleteAnalyticsView();
}
