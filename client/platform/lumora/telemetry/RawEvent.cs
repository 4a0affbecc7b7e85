/*
 * Builds the telemetry report for the platform. The mapper joins an analytics event with the
 * caller's counter, player and tokens and with data of the active build; InGameSerializer then
 * writes the RawEvent as JSON. Names and order of the properties shape that JSON, so renaming or
 * moving one changes what is sent.
 */
namespace Corvel.Lumora;

using Newtonsoft.Json;

/// <summary>Where an event comes from.</summary>
public enum ENVIRONMENT
{
    PROD = 0,
    TEST = 1,
}

/// <summary>A report of the model as the platform takes it: every kind in one form. The names are those of the platform.</summary>
public sealed class RawEvent() : InGameSerializer("game.inGame.Orlend.RawEvent")
{
    public int version => 1;

    public ENVIRONMENT environment { get; set; }

    /// <summary>
    /// This and the other nullable members are missing from the JSON while they are null, as
    /// analytics_token is until the service tokens have come.
    /// </summary>
    public string? game_code { get; set; }

    public string? guid { get; set; }

    public long? timestamp { get; set; }

    public string? analytics_token { get; set; }

    public string? event_type { get; set; }

    public string? session_token { get; set; }

    public string? player_id { get; set; }

    public int? counter { get; set; }

    public string? scope_name { get; set; }

    public Dictionary<string, string>? event_properties { get; set; }

    /// <summary>
    /// Each value is a JSON text of its own, carried as a string: the number 5 becomes "5".
    /// </summary>
    public Dictionary<string, string>? event_treemap { get; set; }

    public string? game_environment { get; set; }

    public string? game_version { get; set; }
}

public static class AnalyticsToLumroaAnalyticsMapper
{
    /// <param name="counter">How many events there have been, this one included.</param>
    public static RawEvent Map(AnalyticsEvent analyticsEvent, int counter, Guid playerId, string? sessionToken, string? analyticsToken, TimeProvider clock)
    {
        var build = BuildConfiguration.Active;
        // Each call draws a new guid, so one event mapped twice gives two distinct reports. Map
        // makes no copy of the properties, so they must stay unchanged until the report has been
        // serialized.
        return new()
        {
            game_code = build.GameCode,
            guid = $"{Guid.NewGuid()}",
            timestamp = clock.GetUtcNow().ToUnixTimeMilliseconds(),
            analytics_token = analyticsToken,
            event_type = analyticsEvent.EventType,
            session_token = sessionToken,
            player_id = $"{playerId}",
            counter = counter,
            event_properties = analyticsEvent.Properties,
            event_treemap = analyticsEvent.Treemap?.ToDictionary(entry => entry.Key, entry => JsonConvert.SerializeObject(entry.Value)),
            game_environment = build.Branch,
            game_version = build.ServerVersion,
        };
    }
}
