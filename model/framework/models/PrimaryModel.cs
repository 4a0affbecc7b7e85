namespace Orlend.Sdk.ModelFramework;

using Newtonsoft.Json;

/// <summary>The root of one player's models: counts their ids and remembers which shared commands took effect.</summary>
public class PrimaryModel : Model, IPrimaryModel
{
    public long RunningRefId { get; set; }

    public Dictionary<Guid, long> HighestExecutedSharedCommand { get; set; } = [];

    // Replaced rather than filled in place, so that a saved player without a token gets one on loading.
    [JsonProperty("__playerInfo", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public PlayerInfo PlayerInfo { get; set; } = new();
}
