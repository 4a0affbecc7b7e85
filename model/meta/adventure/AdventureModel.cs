namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <summary>The player's adventure campaigns.</summary>
public sealed class AdventureModel : IAdventureModel
{
    [JsonProperty]
    Dictionary<string, AllyInventory> _allyInventories = [];

    public long RefId { get; set; }

    [JsonProperty("_currentCampaignId")]
    public string? CurrentCampaignId { get; private set; }

    /// <summary>Null when no campaign is being played.</summary>
    public IAllyInventory? GetCurrentCampaignAllyInventory() =>
        CurrentCampaignId is null ? null : _allyInventories.GetValueOrDefault(CurrentCampaignId);
}
