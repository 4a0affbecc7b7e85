namespace Corvel.Model.Ged;

using System.Runtime.CompilerServices;

/// <summary>An enemy as it enters a battle: its definition, its place and the stats that follow from both.</summary>
public readonly struct EnemyInstanceDefinition : IValidData, IEquatable<EnemyInstanceDefinition>, IViewModel
{
    readonly EnemyDefinition? _definition;
    readonly EnemyLayoutDefinition? _layout;
    readonly FixedPoint _attack;
    readonly FixedPoint _health;

    public EnemyInstanceDefinition(EnemyDefinition definition, EnemyLayoutDefinition layout, IEnemyProvider enemyProvider)
    {
        definition.ThrowIfInvalid();
        layout.ThrowIfInvalid();
        enemyProvider.ThrowIfNull(nameof(enemyProvider));
        _definition = definition;
        _layout = layout;
        _attack = enemyProvider.GetTotalAttack(this);
        _health = enemyProvider.GetTotalHealth(this);
        ThrowIfInvalid();
    }

    public string? DefinitionId => _definition?.Id;

    public FactionColor Faction => _definition?.Faction ?? default;

    public int MaxMana => _definition?.MaxMana ?? 0;

    public FixedPoint CriticalChance => _definition?.CriticalChance ?? 0;

    public FixedPoint CriticalMultiplier => _definition?.CriticalMultiplier ?? 0;

    public int ActionTimer => _definition?.ActionTimer ?? 0;

    public int ManaPerGemHit => _definition?.ManaPerGemHit ?? 0;

    public int Width => _definition?.Width ?? 0;

    public int Height => _definition?.Height ?? 0;

    public bool CanAttack => _definition?.CanAttack ?? false;

    public IReadOnlySet<string>? Tags => _definition?.Tags;

    public string? PrefabPath => _definition?.PrefabPath;

    public string? PreviewPrefabPath => _definition?.PreviewPrefabPath;

    public string? DisplayNameKey => _definition?.NameKey;

    public string? VariantName => _definition?.VariantName;

    public int Level => _layout?.CalculatedLevel ?? 0;

    public Rarity Rarity => _layout?.CalculatedRarity ?? default;

    public int RowPosition => _layout?.RowPosition ?? 0;

    public int ColumnPosition => _layout?.ColumnPosition ?? 0;

    public int InitialAttackTimer => _layout?.InitialAttackTimer ?? 0;

    public bool Objective => _layout?.Objective ?? false;

    public IReadOnlyList<string>? EquipmentIds => _layout?.EquipmentIds;

    public IReadOnlyList<int>? EquipmentLevels => _layout?.EquipmentLevels;

    public FixedPoint MaxAttack => _attack + (_layout?.EquipmentTotalAttack ?? 0);

    public FixedPoint MaxHealth => _health + (_layout?.EquipmentTotalHealth ?? 0);

    public void ThrowIfInvalid()
    {
        _definition.ThrowIfNull("definition");
        _definition.ThrowIfInvalid();
        Level.ThrowIfNegative(nameof(Level));
        Rarity.ThrowIfNotDefined(nameof(Rarity));
        MaxAttack.ThrowIfNegative(nameof(MaxAttack));
        MaxHealth.ThrowIfNotPositive(nameof(MaxHealth));
    }

    /// <summary>The definition must be the very same object.</summary>
    public bool Equals(EnemyInstanceDefinition other) =>
        Level == other.Level && Rarity == other.Rarity && ReferenceEquals(_definition, other._definition)
        && MaxAttack == other.MaxAttack && MaxHealth == other.MaxHealth;

    public override bool Equals(object? obj) => obj is EnemyInstanceDefinition other && Equals(other);

    public override int GetHashCode() =>
        HashCode.Combine(Level, Rarity, RuntimeHelpers.GetHashCode(_definition), MaxAttack, MaxHealth);

    public static bool operator ==(EnemyInstanceDefinition left, EnemyInstanceDefinition right) => left.Equals(right);

    public static bool operator !=(EnemyInstanceDefinition left, EnemyInstanceDefinition right) => !left.Equals(right);
}
