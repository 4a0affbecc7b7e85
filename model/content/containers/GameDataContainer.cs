namespace Corvel.Model;

using Corvel.Model.Ged;
using Newtonsoft.Json;
using Orlend.Sdk.ContentManagement.Annotations;
using Orlend.Sdk.Math;

/// <summary>The general definitions of the game, found by id.</summary>
[ContentTypeContainer("JsonGameData", "Packages", false, "{ContentType}")]
public sealed class GameDataContainer : IInventoryItemDataProvider, ICurrencyDefinitionProvider
{
    [JsonProperty(nameof(CurrencyDefinition))]
    List<CurrencyDefinition> _currencyDefinitions = [];

    [JsonProperty(nameof(ResourceGeneratorItemDefinition))]
    List<ResourceGeneratorItemDefinition> _resourceGeneratorItemDefinitions = [];

    [JsonProperty(nameof(ShardItemDefinition))]
    List<ShardItemDefinition> _shardItemDefinitions = [];

    [JsonProperty(nameof(EquipmentItemDefinition))]
    List<EquipmentItemDefinition> _equipmentItemDefinitions = [];

    [JsonProperty(nameof(EquipmentLevelDefinition))]
    List<EquipmentLevelDefinition> _equipmentLevelDefinitions = [];

    [JsonProperty(nameof(LootDropDefinition))]
    List<LootDropDefinition> _lootDropDefinitions = [];

    [JsonProperty(nameof(LootDropPityDefinition))]
    List<LootDropPityDefinition> _lootDropPityDefinitions = [];

    [JsonIgnore]
    public IReadOnlyList<CurrencyDefinition> CurrencyDefinitions => _currencyDefinitions;

    [JsonIgnore]
    public IReadOnlyList<ResourceGeneratorItemDefinition> ResourceGeneratorItemDefinitions => _resourceGeneratorItemDefinitions;

    [JsonIgnore]
    public IReadOnlyList<ShardItemDefinition> ShardItemDefinitions => _shardItemDefinitions;

    [JsonIgnore]
    public IReadOnlyList<EquipmentItemDefinition> EquipmentItemDefinitions => _equipmentItemDefinitions;

    [JsonIgnore]
    public IReadOnlyList<LootDropDefinition> LootDropDefinitions => _lootDropDefinitions;

    public ISet<string> GetCurrencyDefinitionIdsWithTag(string tag) =>
        new OrderedSet<string>(_currencyDefinitions.Where(currency => currency.Tags.Contains(tag)).Select(currency => currency.Id));

    public ResourceGeneratorItemDefinition? GetGeneratorItemDefinitionById(string id) =>
        _resourceGeneratorItemDefinitions.Find(definition => definition.Id == id);

    public ShardItemDefinition? GetShardItemDefinitionWithId(string id) =>
        _shardItemDefinitions.Find(definition => definition.Id == id);

    public LootDropDefinition? GetLootDropDefinitionWithId(string id) =>
        _lootDropDefinitions.Find(definition => definition.Id == id);

    public LootDropPityDefinition? GetLootDropPityDefinition(string id) =>
        _lootDropPityDefinitions.Find(definition => definition.Id == id);

    public EquipmentItemDefinition? GetEquipmentItemDefinitionWithId(string id) =>
        _equipmentItemDefinitions.Find(definition => definition.Id == id);

    public EquipmentLevelDefinition GetEquipmentLevelDefinition(Rarity rarity, int level)
    {
        var ofRarity = _equipmentLevelDefinitions.FindAll(definition => definition.Rarity == rarity);
        if (ofRarity.Count == 0)
            throw new InvalidOperationException($"Can't find rarity for {rarity}");
        return ofRarity.Find(definition => definition.Level == level)
            ?? throw new InvalidOperationException($"Can't find level for {rarity}-{level}");
    }

    public int GetEquipmentMaxLevel(Rarity rarity)
    {
        if (rarity == Rarity.None)
            return 0;
        var ofRarity = _equipmentLevelDefinitions.FindAll(definition => definition.Rarity == rarity);
        return ofRarity.Count > 0
            ? ofRarity.Max(definition => definition.Level)
            : throw new InvalidOperationException($"No equipment level definitions for rarity {rarity}");
    }

    public FixedPoint GetEquipmentTotalAttack(Rarity rarity, int level, FixedPoint baseAttack) =>
        baseAttack * GetEquipmentLevelDefinition(rarity, level).AttackMultiplier;

    public FixedPoint GetEquipmentTotalHealth(Rarity rarity, int level, FixedPoint baseHealth) =>
        baseHealth * GetEquipmentLevelDefinition(rarity, level).HealthMultiplier;
}
