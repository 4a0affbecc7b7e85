namespace Corvel.Model;

/// <summary>Currencies, items and what they come from.</summary>
public sealed partial class GameDataContainer
{
    public CurrencyDefinition GetCurrencyDefinitionWithId(string id) =>
        Find(_currencyDefinitions, id, $"CurrencyDefinition with id {id} not found");

    public ISet<string> GetCurrencyDefinitionIdsWithTag(string tag) => new OrderedSet<string>(
        _currencyDefinitions.Where(currency => currency.Tags.Contains(tag)).Select(currency => currency.Id));

    public ShardItemDefinition GetShardItemDefinitionWithId(string id) =>
        Find(_shardItemDefinitions, id, $"ShardItemDefinition with id {id} not found");

    public LootDropDefinition? GetLootDropDefinitionWithId(string id) =>
        _lootDropDefinitions.Find(definition => definition.Id == id);

    public LootDropPityDefinition? GetLootDropPityDefinition(string id) =>
        _lootDropPityDefinitions.Find(definition => definition.Id == id);

    public ResourceGeneratorItemDefinition? GetGeneratorItemDefinitionById(string id) =>
        _resourceGeneratorItemDefinitions.Find(definition => definition.Id == id);

    public ResourceGeneratorDefinition? GetResourceGeneratorDefinition(string generatorName, int level) =>
        _resourceGeneratorDefinitions.Find(definition => definition.Name == generatorName && definition.Level == level);

    /// <summary>Whether a generator's reward is a currency or a gacha.</summary>
    public string GetResourceGeneratorRewardType(string id)
    {
        if (_currencyDefinitions.Exists(currency => currency.Id == id))
            return "Currency";
        return _gachaDefinitions.Exists(gacha => gacha.Id == id)
            ? "Gacha"
            : throw new InvalidOperationException("No reward type for id " + id);
    }

    public RadioOfferDefinition GetRadioOfferDefinitionWithId(string id) =>
        Find(_radioOfferDefinitions, id, "Couldn't find radio offer with id " + id);

    public GachaDefinition GetGachaDefinitionWithId(string id) =>
        Find(_gachaDefinitions, id, $"GachaDefinition with id {id} not found");

    public List<GachaDefinition> GetGachaDefinitionsWithTag(string tag) =>
        _gachaDefinitions.FindAll(gacha => gacha.Tags.Contains(tag));

    public GachaPoolDefinition GetGachaPoolDefinitionWithPoolName(
        string poolName, IAvailabilityResolverModel resolverModel, long time) =>
        _gachaPoolDefinitions.Find(pool => pool.PoolName == poolName && resolverModel.IsDefinitionAvailable(pool, time))
        ?? throw new InvalidOperationException($"No gacha pool with the name {poolName} is open");

    public int GetTSEForRarity(Rarity rarity) =>
        (_variableProbabilities.Find(definition => definition.Rarity == rarity)
            ?? throw new InvalidOperationException($"No variable probability is defined for rarity {rarity}")).TSE;

    public EquipmentItemDefinition? GetEquipmentItemDefinitionWithId(string id) =>
        _equipmentItemDefinitions.Find(definition => definition.Id == id);

    public bool HasEquipmentDefinitionWithId(string id) => GetEquipmentItemDefinitionWithId(id) is not null;

    public EquipmentLevelDefinition GetEquipmentLevelDefinition(Rarity rarity, int level)
    {
        var ofRarity = _equipmentLevelDefinitions.FindAll(definition => definition.Rarity == rarity);
        if (ofRarity.Count == 0)
            throw new InvalidOperationException($"Can't find rarity for {rarity}");
        return ofRarity.Find(definition => definition.Level == level)
            ?? throw new InvalidOperationException($"Can't find level for {rarity}-{level}");
    }

    public bool HasEquipmentLevelDefinition(Rarity rarity, int level) =>
        _equipmentLevelDefinitions.Exists(definition => definition.Rarity == rarity && definition.Level == level);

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

    public int GetTotalGamingTableSlotCount() => _gamingTableSlotDefinition.Count;

    public GamingTableSlotDefinition? GetGamingTableSlotDefinition(int index) =>
        index < _gamingTableSlotDefinition.Count ? _gamingTableSlotDefinition[index] : null;

    public GemAbilityOwnerDefinition GemAbilityOwnerDefinitionById(string gemAbilityOwnerId) => Find(
        _gemAbilityOwnerDefinitions, gemAbilityOwnerId, $"GemAbilityOwner definition with id {gemAbilityOwnerId} not found!");

    public IReadOnlyList<PopupInformationDefinition> GetPopupInformationDefinitions() => _popupInformationDefinitions;

    public PopupInformationDefinition? GetPopupInformationDefinitionWithId(string definitionId) =>
        _popupInformationDefinitions.Find(definition => definition.Id == definitionId);
}
