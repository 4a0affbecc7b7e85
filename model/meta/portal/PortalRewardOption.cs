/*
 * Holds either a relic or a hero, with a type that tells which; the two factory methods set the
 * type and the matching data together and refuse null.
 */
namespace Corvel.Model;

using Newtonsoft.Json;

public enum PortalRewardOptionType
{
    Relic = 0,
    Character = 1,
}

/// <summary>One of the things among which the player can choose after a node of a portal run.</summary>
public sealed class PortalRewardOption : IViewModel, IAnalyzable
{
    PortalRewardOptionAnalytics? _analytics;

    /// <summary>
    /// The setters are private, so the attribute is what lets Json.NET fill the properties on
    /// loading.
    /// </summary>
    [JsonProperty]
    public PortalRewardOptionType Type { get; private set; }

    [JsonProperty]
    public Relic? RelicData { get; private set; }

    [JsonProperty]
    public InventoryItem? CharacterData { get; private set; }

    public static PortalRewardOption FromRelic(Relic relic) => new()
    {
        Type = PortalRewardOptionType.Relic,
        RelicData = relic ?? throw new InvalidOperationException("relic can't be null"),
    };

    public static PortalRewardOption FromCharacter(InventoryItem character) => new()
    {
        Type = PortalRewardOptionType.Character,
        CharacterData = character ?? throw new InvalidOperationException("character can't be null"),
    };

    /// <summary>
    /// Made at the first call and then reused, until DeleteAnalyticsView expires it; a later call
    /// makes a new one.
    /// </summary>
    public IEmitsRecords GetAnalyticsView() => _analytics ??= new PortalRewardOptionAnalytics(this);

    public void DeleteAnalyticsView()
    {
        _analytics?.SetExpired();
        _analytics = null;
    }
}
