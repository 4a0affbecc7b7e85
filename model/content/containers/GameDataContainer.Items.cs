/*
 * Answers questions about currencies, items, loot, generators, gachas and equipment by scanning
 * the content tables. Lookups by id return the first match; whether a miss gives null or throws is
 * part of each method's contract, and a nullable return type marks the former. The equipment
 * totals build on GetEquipmentLevelDefinition and share its failures.
 */
namespace Corvel.Model;

/// <summary>Currencies, items and what they come from.</summary>
public sealed partial class GameDataContainer
{
    public CurrencyDefinition GetCurrencyDefinitionWithId(string id) =>
        CurrencyDefinitions.Get(id, $"CurrencyDefinition with id {id} not found");

    /// <summary>
    /// A tag that no currency carries gives an empty set, not a failure.
    /// </summary>
    public ISet<string> GetCurrencyDefinitionIdsWithTag(string tag) => new OrderedSet<string>(
        CurrencyDefinitions.Where(currency => currency.Tags.Contains(tag)).Select(currency => currency.Id));

    public ShardItemDefinition GetShardItemDefinitionWithId(string id) =>
        ShardItemDefinitions.Get(id, $"ShardItemDefinition with id {id} not found");

    public LootDropDefinition? GetLootDropDefinitionWithId(string id) => LootDropDefinitions.Find(id);

    public LootDropPityDefinition? GetLootDropPityDefinition(string id) => LootDropPityDefinitions.Find(id);

    public ResourceGeneratorItemDefinition? GetGeneratorItemDefinitionById(string id) => ResourceGeneratorItemDefinitions.Find(id);

    /// <summary>
    /// Name and level must both match; a level beyond those defined gives null.
    /// </summary>
    public ResourceGeneratorDefinition? GetResourceGeneratorDefinition(string generatorName, int level) =>
        ResourceGeneratorDefinitions.FirstOrDefault(definition => definition.Name == generatorName && definition.Level == level);

    /// <summary>Whether a generator's reward is a currency or a gacha.</summary>
    public string GetResourceGeneratorRewardType(string id)
    {
        // Currencies are asked first, so an id present in both tables counts as a currency.
        if (CurrencyDefinitions.Find(id) is not null) return "Currency";
        return GachaDefinitions.Find(id) is not null
            ? "Gacha"
            : throw new InvalidOperationException("No reward type for id " + id);
    }

    public RadioOfferDefinition GetRadioOfferDefinitionWithId(string id) =>
        RadioOfferDefinitions.Get(id, "Couldn't find radio offer with id " + id);

    public GachaDefinition GetGachaDefinitionWithId(string id) =>
        GachaDefinitions.Get(id, $"GachaDefinition with id {id} not found");

    /// <summary>
    /// The list is new, so callers may change it without touching the table.
    /// </summary>
    public List<GachaDefinition> GetGachaDefinitionsWithTag(string tag) =>
        GachaDefinitions.FindAll(gacha => gacha.Tags.Contains(tag));

    /// <summary>
    /// Several pools may share a name; the first in table order that is available at the given time
    /// wins. The name is compared first, so the resolver is asked only about pools that bear it. An
    /// unknown name and a closed pool end in the same exception.
    /// </summary>
    public GachaPoolDefinition GetGachaPoolDefinitionWithPoolName(
        string poolName, IAvailabilityResolverModel resolverModel, long time) =>
        GachaPoolDefinitions.FirstOrDefault(pool => pool.PoolName == poolName && resolverModel.IsDefinitionAvailable(pool, time))
        ?? throw new InvalidOperationException($"No gacha pool with the name {poolName} is open");

    public int GetTSEForRarity(Rarity rarity) =>
        (VariableProbabilities.FirstOrDefault(definition => definition.Rarity == rarity)
            ?? throw new InvalidOperationException($"No variable probability is defined for rarity {rarity}")).TSE;

    public EquipmentItemDefinition? GetEquipmentItemDefinitionWithId(string id) => EquipmentItemDefinitions.Find(id);

    public bool HasEquipmentDefinitionWithId(string id) => GetEquipmentItemDefinitionWithId(id) is not null;

    /// <summary>
    /// A miss triggers a second scan to word the failure: if a rarity has levels 1 to 3, asking for
    /// 4 reports the level, while a rarity with no records at all reports the rarity.
    /// </summary>
    public EquipmentLevelDefinition GetEquipmentLevelDefinition(Rarity rarity, int level) =>
        EquipmentLevelDefinitions.FirstOrDefault(definition => definition.Rarity == rarity && definition.Level == level)
        ?? throw new InvalidOperationException(EquipmentLevelDefinitions.Any(definition => definition.Rarity == rarity)
            ? $"Can't find level for {rarity}-{level}"
            : $"Can't find rarity for {rarity}");

    public bool HasEquipmentLevelDefinition(Rarity rarity, int level) =>
        EquipmentLevelDefinitions.Any(definition => definition.Rarity == rarity && definition.Level == level);

    public int GetEquipmentMaxLevel(Rarity rarity)
    {
        // No rarity means no levels, so this returns before the search that would otherwise throw.
        if (rarity == Rarity.None) return 0;
        var ofRarity = EquipmentLevelDefinitions.FindAll(definition => definition.Rarity == rarity);
        // Takes the highest level, whatever the order of the records: 1, 5, 3 gives 5. The count
        // is checked first because Max on an empty list would throw without naming the rarity.
        return ofRarity.Count > 0
            ? ofRarity.Max(definition => definition.Level)
            : throw new InvalidOperationException($"No equipment level definitions for rarity {rarity}");
    }

    /// <summary>
    /// The multiplier applies to the base value and does not build on lower levels: base 100 with
    /// 1.5 gives 150. A missing level throws.
    /// </summary>
    public FixedPoint GetEquipmentTotalAttack(Rarity rarity, int level, FixedPoint baseAttack) =>
        baseAttack * GetEquipmentLevelDefinition(rarity, level).AttackMultiplier;

    public FixedPoint GetEquipmentTotalHealth(Rarity rarity, int level, FixedPoint baseHealth) =>
        baseHealth * GetEquipmentLevelDefinition(rarity, level).HealthMultiplier;

    public int GetTotalGamingTableSlotCount() => GamingTableSlotDefinitions.Count;

    /// <summary>
    /// The index is a position from 0: with four slots, 3 is the last and 4 gives null. It must not
    /// be negative, since the indexer throws for that.
    /// </summary>
    public GamingTableSlotDefinition? GetGamingTableSlotDefinition(int index) =>
        index < GamingTableSlotDefinitions.Count ? GamingTableSlotDefinitions[index] : null;

    public GemAbilityOwnerDefinition GemAbilityOwnerDefinitionById(string gemAbilityOwnerId) =>
        GemAbilityOwnerDefinitions.Get(gemAbilityOwnerId, $"GemAbilityOwner definition with id {gemAbilityOwnerId} not found!");

    /// <summary>
    /// Returns the table itself behind a read-only interface, not a snapshot.
    /// </summary>
    public IReadOnlyList<PopupInformationDefinition> GetPopupInformationDefinitions() => PopupInformationDefinitions;

    public PopupInformationDefinition? GetPopupInformationDefinitionWithId(string definitionId) =>
        PopupInformationDefinitions.Find(definitionId);
}
