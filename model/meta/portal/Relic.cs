namespace Corvel.Model;

/// <summary>A relic of a portal run.</summary>
public sealed class Relic : IViewModel, IAnalyzable
{
    RelicAnalytics? _analytics;

    public string Id { get; set; } = null!;

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new RelicAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }
}
