namespace Corvel.Model.Ged;

using System.Runtime.CompilerServices;
using Orlend.Sdk.Math;

/// <summary>An enemy as it enters a battle: its definition, its place and the stats that follow from both.</summary>
public readonly struct EnemyInstanceDefinition : IValidData, IEquatable<EnemyInstanceDefinition>, IViewModel
{
    readonly EnemyDefinition? definition;
    readonly EnemyLayoutDefinition? layout;
    readonly FixedPoint attack;
    readonly FixedPoint health;

    public EnemyInstanceDefinition(EnemyDefinition definition, EnemyLayoutDefinition layout, IEnemyProvider enemyProvider)
    {
        definition.ThrowIfInvalid();
        layout.ThrowIfInvalid();
        enemyProvider.ThrowIfNull(nameof(enemyProvider));
        this.definition = definition;
        this.layout = layout;
        attack = enemyProvider.GetTotalAttack(this);
        health = enemyProvider.GetTotalHealth(this);
        ThrowIfInvalid();
    }

    public string? DefinitionId => definition?.Id;

    public FactionColor Faction => definition?.Faction ?? default;

    public int MaxMana => definition?.MaxMana ?? 0;

    public FixedPoint CriticalChance => definition?.CriticalChance ?? 0;

    public FixedPoint CriticalMultiplier => definition?.CriticalMultiplier ?? 0;

    public int ActionTimer => definition?.ActionTimer ?? 0;

    public int ManaPerGemHit => definition?.ManaPerGemHit ?? 0;

    public int Width => definition?.Width ?? 0;

    public int Height => definition?.Height ?? 0;

    public bool CanAttack => definition?.CanAttack ?? false;

    public IReadOnlySet<string>? Tags => definition?.Tags;

    public string? PrefabPath => definition?.PrefabPath;

    public string? PreviewPrefabPath => definition?.PreviewPrefabPath;

    public string? DisplayNameKey => definition?.NameKey;

    public string? VariantName => definition?.VariantName;

    public int Level => layout?.CalculatedLevel ?? 0;

    public Rarity Rarity => layout?.CalculatedRarity ?? default;

    public int RowPosition => layout?.RowPosition ?? 0;

    public int ColumnPosition => layout?.ColumnPosition ?? 0;

    public int InitialAttackTimer => layout?.InitialAttackTimer ?? 0;

    public bool Objective => layout?.Objective ?? false;

    public IReadOnlyList<string>? EquipmentIds => layout?.EquipmentIds;

    public IReadOnlyList<int>? EquipmentLevels => layout?.EquipmentLevels;

    public FixedPoint MaxAttack => attack + (layout?.EquipmentTotalAttack ?? 0);

    public FixedPoint MaxHealth => health + (layout?.EquipmentTotalHealth ?? 0);

    public void ThrowIfInvalid()
    {
        definition.ThrowIfNull(nameof(definition));
        definition.ThrowIfInvalid();
        Level.ThrowIfNegative(nameof(Level));
        Rarity.ThrowIfNotDefined(nameof(Rarity));
        MaxAttack.ThrowIfNegative(nameof(MaxAttack));
        MaxHealth.ThrowIfNotPositive(nameof(MaxHealth));
    }

    /// <summary>The definition must be the very same object.</summary>
    public bool Equals(EnemyInstanceDefinition other) =>
        Level == other.Level && Rarity == other.Rarity && ReferenceEquals(definition, other.definition)
        && MaxAttack == other.MaxAttack && MaxHealth == other.MaxHealth;

    public override bool Equals(object? obj) => obj is EnemyInstanceDefinition other && Equals(other);

    public override int GetHashCode() =>
        HashCode.Combine(Level, Rarity, RuntimeHelpers.GetHashCode(definition), MaxAttack, MaxHealth);

    public static bool operator ==(EnemyInstanceDefinition left, EnemyInstanceDefinition right) => left.Equals(right);

    public static bool operator !=(EnemyInstanceDefinition left, EnemyInstanceDefinition right) => !left.Equals(right);
}
