namespace Corvel.Model;

using Orlend.Sdk.ModelFramework;

/// <summary>A generator that the player owns.</summary>
public sealed class ResourceGeneratorInstance : IViewModel, IAnalyzable
{
    ResourceGeneratorInstanceAnalytics? analytics;

    public string Name { get; set; } = null!;

    public int Level { get; set; }

    /// <summary>Unix milliseconds of the claim before the last.</summary>
    public long LastClaimTimestamp { get; set; }

    /// <summary>Unix milliseconds of the last claim; 0 when there was none.</summary>
    public long ClaimTimestamp { get; set; }

    public IEmitsRecords GetAnalyticsView() => analytics ??= new ResourceGeneratorInstanceAnalytics(this);

    public void DeleteAnalyticsView()
    {
        analytics?.SetExpired();
        analytics = null;
    }
}
