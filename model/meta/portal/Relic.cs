namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;

/// <summary>A relic of a portal run.</summary>
public sealed class Relic : IViewModel, IAnalyzable
{
    RelicAnalytics? analytics;

    public string Id { get; set; } = null!;

    public IEmitsRecords GetAnalyticsView() => analytics ??= new RelicAnalytics(this);

    public void DeleteAnalyticsView()
    {
        analytics?.SetExpired();
        analytics = null;
    }
}
