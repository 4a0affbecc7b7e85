namespace Corvel.Model;

/// <summary>Everything that content says about enemies, found by id, rarity or level.</summary>
[ContentTypeProvider("EnemyData", "JsonEnemyData", "JsonEnemyData", typeof(EnemyContainer), false)]
public sealed class EnemyProvider : EntityProvider, IEnemyProvider
{
    readonly OrderedDictionary<string, EnemyDefinition> _definitions;
    readonly Dictionary<Rarity, EnemyRarityDefinition> _rarityDefinitions;
    readonly EnemyLevelDefinition[] _levelDefinitions;
    readonly List<EnemyLevelExtensionDefinition> _enemyLevelExtensionDefinitions;

    public EnemyProvider(EnemyContainer container)
    {
        _definitions = container.Definitions.ToOrderedDictionary(definition => definition.Id);
        _rarityDefinitions = container.RarityDefinitions.ToDictionary(definition => definition.Rarity);
        _levelDefinitions = [.. container.LevelDefinitions.OrderBy(definition => definition.Level)];
        _enemyLevelExtensionDefinitions = [.. container.LevelExtensionDefinitions];
    }

    public IReadOnlyCollection<EnemyDefinition> Definitions => _definitions.Values;

    public EnemyDefinition GetDefinition(string id) => _definitions[id];

    public EnemyDefinition? FindDefinition(string id) => _definitions.GetValueOrDefault(id);

    public bool ContainsDefinition(string id) => _definitions.ContainsKey(id);

    public IEnumerable<EnemyDefinition> GetDefinitionsWithTags(IReadOnlySet<string> tags) =>
        Definitions.Where(definition => definition.Tags.IsSupersetOf(tags));

    public EnemyLevelDefinition GetLevelDefinition(int level) => _levelDefinitions[level - 1];

    public EnemyRarityDefinition GetRarityDefinition(Rarity rarity) => _rarityDefinitions[rarity];

    /// <summary>The level lies above the level table.</summary>
    public bool UseContentExtension(int level) => level > _levelDefinitions.Length;

    public FixedPoint GetTotalAttack(EnemyInstanceDefinition enemy)
    {
        var baseAttack = GetDefinition(enemy.DefinitionId!).Attack;
        if (!UseContentExtension(enemy.Level)) return GetTotalAttack(baseAttack, enemy.Level, enemy.Rarity);

        var extension = GetLevelExtension(enemy.Level);
        return baseAttack * extension.AttackMultiplierBase
            * extension.AttackMultiplierDiff.Pow(enemy.Level - extension.MinLevel)
            * GetRarityAttackMultiplier(enemy.Rarity).Pow((int)enemy.Rarity);
    }

    public FixedPoint GetTotalHealth(EnemyInstanceDefinition enemy)
    {
        var baseHealth = GetDefinition(enemy.DefinitionId!).Health;
        if (!UseContentExtension(enemy.Level)) return GetTotalHealth(baseHealth, enemy.Level, enemy.Rarity);

        var extension = GetLevelExtension(enemy.Level);
        return baseHealth * extension.HealthMultiplierBase
            * extension.HealthMultiplierDiff.Pow(enemy.Level - extension.MinLevel)
            * GetRarityHealthMultiplier(enemy.Rarity).Pow((int)enemy.Rarity);
    }

    public FixedPoint[] GetTotalAttacksAtEachLevel(FixedPoint baseAttack, Rarity rarity) =>
        AtEachLevel(level => GetTotalAttack(baseAttack, level, rarity));

    public FixedPoint[] GetEnragingEnemyHealthsAtEachLevel(
        FixedPoint definedHealth, FixedPoint enragingHealthMultiplier, Rarity rarity)
    {
        enragingHealthMultiplier.ThrowIfNotPositive("healthMultiplier");
        return AtEachLevel(level => GetTotalHealth(definedHealth, level, rarity) * enragingHealthMultiplier);
    }

    public override IEnumerable<IValidData> GetDataForValidation() => Definitions;

    public override IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new OrderedDictionary<string, object?>
    {
        [nameof(_definitions)] = _definitions,
        [nameof(_rarityDefinitions)] = _rarityDefinitions,
        [nameof(_enemyLevelExtensionDefinitions)] = _enemyLevelExtensionDefinitions,
        [nameof(_levelDefinitions)] = _levelDefinitions,
    };

    protected override FixedPoint GetLevelAttackMultiplier(int level) => GetLevelDefinition(level).AttackMultiplier;

    protected override FixedPoint GetLevelHealthMultiplier(int level) => GetLevelDefinition(level).HealthMultiplier;

    protected override FixedPoint GetRarityAttackMultiplier(Rarity rarity) => GetRarityDefinition(rarity).AttackMultiplier;

    protected override FixedPoint GetRarityHealthMultiplier(Rarity rarity) => GetRarityDefinition(rarity).HealthMultiplier;

    EnemyLevelExtensionDefinition GetLevelExtension(int level) =>
        _enemyLevelExtensionDefinitions.Where(range => range.MinLevel <= level && level <= range.MaxLevel).ToList() switch
        {
            [var extension] => extension,
            var found => throw new InvalidOperationException(
                $"Enemy level {level} is above the level table and needs exactly one level extension, but has {found.Count}."),
        };

    FixedPoint[] AtEachLevel(Func<int, FixedPoint> statAt) =>
        [.. Enumerable.Range(1, _levelDefinitions.Length).Select(statAt)];
}
