namespace Corvel.Model.Seed;

using Orlend.Sdk.ModelFramework;
using Newtonsoft.Json;

/// <summary>How often rewards of one kind were claimed.</summary>
public sealed class SeedModelCategory : Model
{
    [JsonProperty("SeedCategoryType")]
    SeedCategoryType _categoryType;

    [JsonProperty("Seeds")]
    Dictionary<string, long> _seeds = [];

    [JsonProperty("CategorySeed")]
    long _categorySeed;

    public void Initialize(SeedCategoryType categoryType)
    {
        _categoryType = categoryType;
        _categorySeed = 0;
        _seeds = [];
    }

    public void IncrementSeed(string id) => _seeds[id] = _seeds.GetValueOrDefault(id) + 1;

    public void IncrementCategorySeed() => _categorySeed++;

    public long GetSeed(string id) => _seeds.GetValueOrDefault(id) + _categorySeed;

    public override string ToString() => $"{_categoryType}: {_categorySeed}";
}
