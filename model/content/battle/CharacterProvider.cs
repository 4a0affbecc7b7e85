/*
 * Indexes the hero content of one container at construction and answers lookups by id, tier,
 * rarity and level from those tables. For total health and attack, the public methods find the
 * base value of a hero and pass it to the inherited overload, for which the overrides near the end
 * supply the level and rarity multipliers. Methods named Find return null or an empty list when
 * nothing fits, while the Get lookups by id, tier, rarity or level throw.
 */
namespace Corvel.Model;

/// <summary>Everything that content says about heroes, found by id, tier, rarity or level.</summary>
[ContentTypeProvider("CharacterData", "JsonCharacterData", "JsonCharacterData", typeof(CharacterContainer), false)]
public sealed class CharacterProvider : EntityProvider, ICharacterProvider, ICharacterUpgradeProvider
{
    readonly OrderedDictionary<string, CharacterDefinition> _definitions;
    readonly OrderedDictionary<Rarity, CharacterRarityDefinition> _rarityDefinitions;
    readonly Dictionary<Tier, TierInfo> _tierDefinitions;
    /// <summary>
    /// Sorted by level and read by position: level n sits at index n - 1. This holds only while
    /// content has each level from 1 upward once, without gaps.
    /// </summary>
    readonly CharacterLevelDefinition[] _levelDefinitions;
    readonly Dictionary<string, CharacterReleaseDefinition> _releaseDefinitions;
    readonly Dictionary<string, Rarity> _rarityStringToEnumLookup;

    public CharacterProvider(CharacterContainer container)
    {
        _definitions = container.Definitions.ToOrderedDictionary(definition => definition.Id);
        _rarityDefinitions = container.RarityDefinitions.ToOrderedDictionary(definition => definition.Rarity);
        // Each tier record collects the ids of its heroes in content order. A tier without a
        // record gets no entry, even when heroes belong to it.
        _tierDefinitions = container.TierDefinitions.ToDictionary(
            definition => definition.Tier,
            definition => new TierInfo(definition,
            [
                .. from character in container.Definitions
                   where character.Tier == definition.Tier
                   select character.Id,
            ]));
        // Level is the id parsed as a number, so "10" sorts after "9"; sorting by the id text
        // would put it before "2" and break the lookup by position.
        _levelDefinitions = [.. container.LevelDefinitions.OrderBy(definition => definition.Level)];
        // A repeated id makes ToDictionary throw, so duplicate release records stop construction.
        _releaseDefinitions = container.ReleaseDefinitions.ToDictionary(definition => definition.Id);
        _rarityStringToEnumLookup =
            container.RarityDefinitions.ToDictionary(definition => definition.Id, definition => definition.Rarity);
    }

    public int DefinitionCount => _definitions.Count;

    public IReadOnlyCollection<CharacterDefinition> Definitions => _definitions.Values;

    public IReadOnlyCollection<CharacterRarityDefinition> RarityDefinitions => _rarityDefinitions.Values;

    public IReadOnlyList<CharacterLevelDefinition> LevelDefinitions => _levelDefinitions;

    /// <summary>A hero without a release date has always been out.</summary>
    public static bool IsCharacterReleased(
        string characterId, long currentTime, IEnumerable<CharacterReleaseDefinition> releases) =>
        !releases.Any(release => release.Id == characterId && release.ReleaseDate >= currentTime);

    public bool ContainsDefinition(string id) => _definitions.ContainsKey(id);

    /// <summary>
    /// Throws for an unknown id; ask ContainsDefinition first when the id may not exist.
    /// </summary>
    public CharacterDefinition GetDefinition(string id) => _definitions[id];

    public CharacterRarityDefinition GetRarityDefinition(Rarity rarity) => _rarityDefinitions[rarity];

    /// <summary>Finds a rarity by the id of its record.</summary>
    public CharacterRarityDefinition? FindRarityDefinition(string id) =>
        _rarityStringToEnumLookup.TryGetValue(id, out var rarity) ? _rarityDefinitions[rarity] : null;

    public CharacterTierDefinition GetTierDefinition(Tier tier) => _tierDefinitions[tier].Definition;

    /// <summary>
    /// Level 3 reads index 2. Level 0, negative levels and levels past the last record give null.
    /// </summary>
    public CharacterLevelDefinition? FindLevelDefinition(int level) =>
        level >= 1 && level <= _levelDefinitions.Length ? _levelDefinitions[level - 1] : null;

    /// <summary>
    /// A tier without a record gives an empty list here, while GetTierDefinition throws for it.
    /// </summary>
    public IReadOnlyList<string> FindDefinitionIdsWithTier(Tier tier) =>
        _tierDefinitions.TryGetValue(tier, out var info) ? info.DefinitionIdsWithTier : [];

    /// <summary>
    /// A hero in the catalog is included whatever its release date. For the others the date must
    /// lie strictly before currentTime: at the exact moment of release the hero is still left out.
    /// </summary>
    public List<CharacterDefinition> GetReleasedCharacters(
        long currentTime, IReadOnlyCollection<string> catalogCharacterIds)
    {
        catalogCharacterIds.ThrowIfNull(nameof(catalogCharacterIds));
        return
        [
            .. Definitions.Where(character =>
                IsCharacterReleased(character.Id, currentTime, _releaseDefinitions.Values)
                || catalogCharacterIds.Contains(character.Id)),
        ];
    }

    /// <summary>
    /// Takes the rarity with the highest cap, provided that cap reaches the level. With caps 20, 40
    /// and 60, level 15 gives the rarity with 60, not the one with 20, and level 61 gives null.
    /// </summary>
    public CharacterRarityDefinition? FindMaxRarityForLevel(int level) =>
        RarityDefinitions.OrderByDescending(definition => definition.MaxLevel)
            .FirstOrDefault(definition => definition.MaxLevel >= level);

    public Rarity GetStartingRarity(Tier tier) => GetTierDefinition(tier).StartingRarity;

    public Rarity GetMaxRarity(Tier tier) => GetTierDefinition(tier).MaxRarity;

    public Rarity GetMaxRarity(string id) => GetMaxRarity(GetDefinition(id).Tier);

    public int GetMaxLevel(Rarity rarity) => GetRarityDefinition(rarity).MaxLevel;

    public FactionColor GetColor(string id) => GetDefinition(id).Faction;

    /// <summary>
    /// Prices the step to the character's next level, so it throws when that level has no record.
    /// </summary>
    public IReadOnlyList<ItemAmountDefinition> GetLevelUpCosts(ICharacterItem character) =>
        GetLevelUpCosts(character.NextLevel);

    public IReadOnlyList<ItemAmountDefinition> GetLevelUpCosts(int level) => GetLevelDefinition(level).Cost;

    /// <summary>
    /// Sums the steps from 1 up to and including the level. Step costs of -10, -20 and -30 give -60
    /// for level 3, or 60 with absoluteAmounts. As an iterator it does nothing until enumerated, so
    /// a level that is too high throws only then. Level 0 yields nothing.
    /// </summary>
    public IEnumerable<ItemAmountDefinition> GetCumulativeLevelUpCosts(int level, bool absoluteAmounts)
    {
        var totals = new OrderedDictionary<string, long>();
        for (var step = 1; step <= level; step++)
        {
            foreach (var cost in GetLevelDefinition(step).Cost)
                totals[cost.DefinitionId] = totals.GetValueOrDefault(cost.DefinitionId) + cost.ItemAmount;
        }
        foreach (var (id, total) in totals)
        {
            // Totals are kept by item id alone, so type, rarity and level are not carried over
            // from the costs: each result is a currency without rarity or level. The sign is
            // dropped from the total, not from each step.
            yield return new ItemAmountDefinition(
                id, ItemType.Currency, absoluteAmounts ? Math.Abs(total) : total, Rarity.None,
                ItemAmountDefinition.UnspecifiedLevel);
        }
    }

    public FixedPoint GetTotalHealth(ICharacterItem character)
    {
        character.ThrowIfNull(nameof(character));
        // Takes only id, level and rarity from the owned character; the base stats come from its
        // definition.
        return GetTotalHealth(GetDefinition(character.DefinitionId), character.Level, character.Rarity);
    }

    public FixedPoint GetTotalAttack(ICharacterItem character)
    {
        character.ThrowIfNull(nameof(character));
        return GetTotalAttack(GetDefinition(character.DefinitionId), character.Level, character.Rarity);
    }

    public FixedPoint GetTotalHealth(CharacterDefinition definition, int level, Rarity rarity) =>
        GetTotalHealth(definition.BaseHealth, level, rarity);

    public FixedPoint GetTotalAttack(CharacterDefinition definition, int level, Rarity rarity) =>
        GetTotalAttack(definition.BaseAttack, level, rarity);

    public string GetPortraitIconPath(string characterId) => GetDefinition(characterId).PortraitImagePath;

    public string? GetArtAssetId(string characterId)
    {
        // An unknown id gives null, but a known hero whose record is invalid throws, even if the
        // fault lies in a field other than the art.
        if (!_definitions.TryGetValue(characterId, out var character)) return null;
        character.ThrowIfInvalid();
        return character.ArtAssetId;
    }

    /// <summary>
    /// None is answered before the lookup, so it gives no icon instead of needing a rarity record.
    /// </summary>
    public string? GetSimpleRarityIconPath(Rarity rarity) =>
        rarity == Rarity.None ? null : GetRarityDefinition(rarity).RosterRaritySimplePrefabDefinition;

    public string? GetSmallRarityFrameIconPath(Rarity rarity) =>
        rarity == Rarity.None ? null : GetRarityDefinition(rarity).RosterRarityFramePrefabDefinition;

    public override IEnumerable<IValidData> GetDataForValidation() => Definitions;

    /// <summary>
    /// The keys are the names of the private fields, so renaming a field changes what readers of
    /// these collections see.
    /// </summary>
    public override IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new OrderedDictionary<string, object?>
    {
        [nameof(_definitions)] = _definitions,
        [nameof(_rarityDefinitions)] = _rarityDefinitions,
        [nameof(_tierDefinitions)] = _tierDefinitions,
        [nameof(_levelDefinitions)] = _levelDefinitions,
        [nameof(_rarityStringToEnumLookup)] = _rarityStringToEnumLookup,
    };

    /// <summary>
    /// Going through GetLevelDefinition makes a level out of range throw, so no total is computed
    /// without a real multiplier.
    /// </summary>
    protected override FixedPoint GetLevelAttackMultiplier(int level) => GetLevelDefinition(level).AttackMultiplier;

    protected override FixedPoint GetLevelHealthMultiplier(int level) => GetLevelDefinition(level).HealthMultiplier;

    protected override FixedPoint GetRarityAttackMultiplier(Rarity rarity) => GetRarityDefinition(rarity).AttackMultiplier;

    protected override FixedPoint GetRarityHealthMultiplier(Rarity rarity) => GetRarityDefinition(rarity).HealthMultiplier;

    /// <summary>
    /// Turns the null of FindLevelDefinition into an error that names the valid range, for callers
    /// that cannot go on without a record.
    /// </summary>
    CharacterLevelDefinition GetLevelDefinition(int level) =>
        FindLevelDefinition(level)
        ?? throw new ArgumentOutOfRangeException(
            nameof(level), level, $"Characters have the levels 1 to {_levelDefinitions.Length}.");

    sealed record TierInfo(CharacterTierDefinition Definition, IReadOnlyList<string> DefinitionIdsWithTier);
}
