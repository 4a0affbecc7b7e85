namespace Corvel.Model.Gacha;

using Orlend.Sdk.ModelFramework;
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

/// <summary>
/// What the game remembers of a player's pulls: a generator for each gacha and pool, results that a tutorial has promised,
/// and how long each loot drop has withheld its best.
/// </summary>
public sealed class GachaModel : Model, IGachaModel
{
    [JsonProperty]
    Dictionary<string, RandomModel> _randomModels = [];

    [JsonProperty]
    Queue<string> _tutorialOverrideQueue = new();

    [JsonProperty]
    OrderedDictionary<string, int>? _pityPulls;

    public bool IsPityPullsInitialized => _pityPulls is not null;

    public void Initialize(IEnumerable<(string LootDropId, int MissedPulls)> initialMissedPityPulls) =>
        InitializePityPulls(initialMissedPityPulls);

    /// <summary>Only the first call counts.</summary>
    public void InitializePityPulls(IEnumerable<(string LootDropId, int MissedPulls)> initialMissedPityPulls)
    {
        if (IsPityPullsInitialized) return;
        _pityPulls = [];
        foreach (var (lootDropId, missedPulls) in initialMissedPityPulls)
            _pityPulls.Add(lootDropId, missedPulls);
    }

    public int GetAmountOfMissedPulls(string lootDropId) => PityPullsFor(lootDropId).GetValueOrDefault(lootDropId);

    public void SetOrAddMissedPulls(string lootDropId, int amount) => PityPullsFor(lootDropId)[lootDropId] = amount;

    /// <summary>Promises the character as the result of the next pull that is still free.</summary>
    public void AddTutorialOverride(string characterId) => _tutorialOverrideQueue.Enqueue(characterId);

    public IReadOnlyCollection<string> PeekEntireQueue() => _tutorialOverrideQueue;

    public bool TryPopOverridedCharacterId([NotNullWhen(true)] out string? id) => _tutorialOverrideQueue.TryDequeue(out id);

    public GachaPoolData SelectRandomPool(GachaDefinition gachaDefinition, long time)
    {
        var pools = gachaDefinition.Pools;
        return pools[GetRandomModel(gachaDefinition.Id, time).WeightedNext([.. pools.Select(pool => pool.Weight)])];
    }

    public GachaPoolItem SelectRandomItem(
        GachaPoolDefinition poolDefinition,
        IAvailabilityResolverModel resolverModel,
        IWeightResolver weightResolver,
        IPromotionQueryService promotionService,
        long time)
    {
        if (TryPopOverridedCharacterId(out var promised))
            return new GachaPoolItem(promised, Weight: 1, RequiresUnlock: false);
        var items = poolDefinition.GetAvailablePoolItems(weightResolver, resolverModel, promotionService);
        return items[GetRandomModel(poolDefinition.Id, time).WeightedNext([.. items.Select(item => item.Weight)])];
    }

    /// <summary>A generator begins with the time of its first pull.</summary>
    RandomModel GetRandomModel(string id, long time)
    {
        if (!_randomModels.TryGetValue(id, out var random)) _randomModels.Add(id, random = new RandomModel(time));
        return random;
    }

    OrderedDictionary<string, int> PityPullsFor(string lootDropId)
    {
        if (_pityPulls is null) throw new InvalidOperationException("Pity Pulls are not initialized");
        return string.IsNullOrEmpty(lootDropId)
            ? throw new InvalidOperationException("Empty or null values not allowed for pity pulls")
            : _pityPulls;
    }
}
