/*
 * Carries the data of a relic for display and saving, with text keys built from the ids in its
 * definition. FromDefinition fills a new relic, and the analytics view is made only when asked
 * for.
 */
namespace Corvel.Model;

using System.Globalization;

/// <summary>A relic that a portal run holds or offers.</summary>
public sealed class Relic : IViewModel, IAnalyzable
{
    public const string LocalizationNameFormat = "Relic.{0}.Name";
    public const string LocalizationDescriptionFormat = "Relic.{0}.Description";
    public const string LocalizationTierFormat = "Portal.Relic.Tier.{0}";

    RelicAnalytics? _analytics;

    public string Id { get; set; } = null!;

    /// <summary>Shared by the tiers of a relic.</summary>
    public string? Name { get; set; }

    public string? LocalizedNameKey { get; set; }

    /// <summary>The key of the text that says what the relic does.</summary>
    public string? Description { get; set; }

    public string? Tier { get; set; }

    public string? ArtAssetId { get; set; }

    /// <summary>
    /// True from the first GetAnalyticsView until DeleteAnalyticsView.
    /// </summary>
    public bool IsAnalyticsRegistered => _analytics is not null;

    public string LocalizedTierKey => Format(LocalizationTierFormat, Tier);

    /// <summary>
    /// The text keys use the id and not the name, which tiers share, so each tier can have its own
    /// text: id A1 gives Relic.A1.Name.
    /// </summary>
    public static Relic FromDefinition(RelicDefinition definition) => new()
    {
        Id = definition.Id,
        Name = definition.Name,
        LocalizedNameKey = Format(LocalizationNameFormat, definition.Id),
        Description = Format(LocalizationDescriptionFormat, definition.Id),
        Tier = definition.Tier,
        ArtAssetId = definition.ArtAssetId,
    };

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new RelicAnalytics(this);

    /// <summary>
    /// The view is expired before it is dropped, because afterwards nothing here refers to it.
    /// </summary>
    public void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }

    static string Format(string format, string? value) => string.Format(CultureInfo.InvariantCulture, format, value);
}
