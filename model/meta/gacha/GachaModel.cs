namespace Corvel.Model.Gacha;

using Newtonsoft.Json;
using Orlend.Sdk.ModelFramework;

/// <summary>What the game remembers of a player's pulls: how long each loot drop has withheld its best.</summary>
public sealed class GachaModel : Model, IGachaModel
{
    [JsonProperty]
    OrderedDictionary<string, int>? _pityPulls;

    public bool IsPityPullsInitialized => _pityPulls is not null;

    public void Initialize(IEnumerable<(string LootDropId, int MissedPulls)> initialMissedPityPulls) =>
        InitializePityPulls(initialMissedPityPulls);

    /// <summary>Only the first call counts.</summary>
    public void InitializePityPulls(IEnumerable<(string LootDropId, int MissedPulls)> initialMissedPityPulls)
    {
        if (IsPityPullsInitialized)
            return;
        _pityPulls = [];
        foreach (var (lootDropId, missedPulls) in initialMissedPityPulls)
            _pityPulls.Add(lootDropId, missedPulls);
    }

    public int GetAmountOfMissedPulls(string lootDropId) => PityPullsFor(lootDropId).GetValueOrDefault(lootDropId);

    public void SetOrAddMissedPulls(string lootDropId, int amount) => PityPullsFor(lootDropId)[lootDropId] = amount;

    OrderedDictionary<string, int> PityPullsFor(string lootDropId)
    {
        if (_pityPulls is null)
            throw new InvalidOperationException("Pity Pulls are not initialized");
        return string.IsNullOrEmpty(lootDropId)
            ? throw new InvalidOperationException("Empty or null values not allowed for pity pulls")
            : _pityPulls;
    }
}
