namespace Corvel.Model.Seed;

using Orlend.Sdk.ModelFramework;
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

/// <summary>Makes random rewards the same on device and game service: all draws come from one seed and counted claims.</summary>
public sealed class SeedModel : Model, IRandomModelProvider
{
    [JsonProperty("InitialLootDropSeed")]
    long _initialLootDropSeed;

    [JsonProperty("SeedModelCategories")]
    Dictionary<SeedCategoryType, SeedModelCategory>? _seedCategories;

    public SeedModel()
    {
    }

    public SeedModel(long initialLootDropSeed) => Initialize(initialLootDropSeed);

    [MemberNotNullWhen(true, nameof(_seedCategories))]
    public bool IsInitialized => _seedCategories is not null;

    public void Initialize(long initialLootDropSeed)
    {
        _initialLootDropSeed = initialLootDropSeed;
        _seedCategories = [];
    }

    public RandomModel GenerateHashRandom(string? id) => Generate(id, claims: 0);

    public RandomModel GenerateRandom(SeedCategoryType category, string id) => Generate(id, GetSeed(category, id));

    public long GetSeed(SeedCategoryType category, string id)
    {
        if (!IsInitialized) throw new InvalidOperationException("GetSeed error: Seed model is not initialized");
        return _seedCategories.TryGetValue(category, out var seeds) ? seeds.GetSeed(id) : 0;
    }

    public void IncrementSeed(SeedCategoryType category, string id) =>
        GetOrCreateSeedModelCategory(category).IncrementSeed(id);

    public void IncrementCategorySeed(SeedCategoryType category) =>
        GetOrCreateSeedModelCategory(category).IncrementCategorySeed();

    public SeedModelCategory GetOrCreateSeedModelCategory(SeedCategoryType category)
    {
        if (!IsInitialized) throw new InvalidOperationException("IncrementSeed error: Seed model is not initialized");
        if (!_seedCategories.TryGetValue(category, out var seeds))
        {
            seeds = new SeedModelCategory();
            seeds.Initialize(category);
            _seedCategories.Add(category, seeds);
        }
        return seeds;
    }

    /// <summary>Neighbouring seeds begin alike, so the first value is thrown away.</summary>
    RandomModel Generate(string? id, long claims)
    {
        var random = new RandomModel(unchecked(_initialLootDropSeed + id.GetFnv1aHashCode() + claims));
        random.Next();
        return random;
    }
}
