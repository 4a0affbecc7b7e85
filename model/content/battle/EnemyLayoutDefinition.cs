namespace Corvel.Model.Ged;

/// <summary>One enemy of a wave: who, where on the board, and how strong.</summary>
public sealed class EnemyLayoutDefinition : IValidData, IEquatable<EnemyLayoutDefinition>, IViewModel
{
    const Rarity HighestRarity = Rarity.UltraPlus4;

    public EnemyLayoutDefinition(
        string enemyId,
        int enemyRowPosition,
        int enemyColumnPosition,
        int level,
        Rarity rarity,
        bool objective,
        int initialAttackTimer,
        int levelOffset)
    {
        Id = enemyId;
        RowPosition = enemyRowPosition;
        ColumnPosition = enemyColumnPosition;
        Level = level;
        Rarity = rarity;
        Objective = objective;
        InitialAttackTimer = initialAttackTimer;
        LevelOffset = levelOffset;
    }

    public EnemyLayoutDefinition(
        string enemyId,
        int enemyRowPosition,
        int enemyColumnPosition,
        int level,
        Rarity rarity,
        bool objective,
        int initialAttackTimer,
        int levelOffset,
        int rarityOffset)
        : this(enemyId, enemyRowPosition, enemyColumnPosition, level, rarity, objective, initialAttackTimer, levelOffset)
    {
        RarityOffset = rarityOffset;
        ThrowIfInvalid();
    }

    public EnemyLayoutDefinition(
        string enemyId,
        int enemyRowPosition,
        int enemyColumnPosition,
        int level,
        Rarity rarity,
        bool objective,
        FixedPoint equipmentTotalHealth,
        FixedPoint equipmentTotalAttack,
        IReadOnlyList<string>? equipmentIds,
        IReadOnlyList<int>? equipmentLevels,
        int initialAttackTimer,
        int levelOffset,
        int rarityOffset)
        : this(enemyId, enemyRowPosition, enemyColumnPosition, level, rarity, objective, initialAttackTimer, levelOffset)
    {
        EquipmentTotalHealth = equipmentTotalHealth;
        EquipmentTotalAttack = equipmentTotalAttack;
        EquipmentIds = equipmentIds;
        EquipmentLevels = equipmentLevels;
        RarityOffset = rarityOffset;
        ThrowIfInvalid();
    }

    /// <summary>The id of the enemy's definition.</summary>
    public string Id { get; }

    public int RowPosition { get; }

    /// <summary>The leftmost column that the enemy covers.</summary>
    public int ColumnPosition { get; }

    public int Level { get; }

    public Rarity Rarity { get; }

    /// <summary>The wave lasts until its objectives are defeated.</summary>
    public bool Objective { get; }

    /// <summary>The turns until the first attack; 0 leaves that to the enemy's definition.</summary>
    public int InitialAttackTimer { get; }

    public int LevelOffset { get; }

    public int RarityOffset { get; }

    public FixedPoint EquipmentTotalHealth { get; }

    public FixedPoint EquipmentTotalAttack { get; }

    public IReadOnlyList<string>? EquipmentIds { get; }

    public IReadOnlyList<int>? EquipmentLevels { get; }

    public int CalculatedLevel => Math.Max(1, Level + LevelOffset);

    public Rarity CalculatedRarity =>
        (Rarity)Math.Clamp((int)Rarity + RarityOffset, (int)Rarity.Good, (int)HighestRarity);

    /// <summary>A copy without rarity offset: apply that last.</summary>
    public EnemyLayoutDefinition Clone() => CloneWithOffsets(LevelOffset, rarityOffset: 0);

    public EnemyLayoutDefinition CloneWithLevelOffset(int offset) => CloneWithOffsets(offset, rarityOffset: 0);

    public EnemyLayoutDefinition CloneWithRarityOffset(int offset) => CloneWithOffsets(LevelOffset, offset);

    public void ThrowIfInvalid()
    {
        Id.ThrowIfNullOrEmpty(nameof(Id));
        RowPosition.ThrowIfNegative(nameof(RowPosition));
        ColumnPosition.ThrowIfNegative(nameof(ColumnPosition));
        if (RowPosition >= BattleLevelDefinition.DefaultRows)
            throw new ArgumentException($"Enemy row {RowPosition} is out of the bounds");
        if (ColumnPosition >= BattleLevelDefinition.DefaultColumns)
            throw new ArgumentException($"Enemy column {ColumnPosition} is out of the bounds");
        Rarity.ThrowIfNotDefined(nameof(Rarity));
        Level.ThrowIfNotPositive(nameof(Level));
        CalculatedLevel.ThrowIfNotPositive(nameof(CalculatedLevel));
        InitialAttackTimer.ThrowIfNegative(nameof(InitialAttackTimer));
    }

    /// <summary>Offsets, timer and equipment do not count.</summary>
    public bool Equals(EnemyLayoutDefinition? other) =>
        other is not null && (Id, RowPosition, ColumnPosition, Level, Rarity, Objective)
            == (other.Id, other.RowPosition, other.ColumnPosition, other.Level, other.Rarity, other.Objective);

    public override bool Equals(object? obj) => Equals(obj as EnemyLayoutDefinition);

    public override int GetHashCode() =>
        HashCode.Combine(Id, RowPosition, ColumnPosition, Level, Rarity, Objective);

    EnemyLayoutDefinition CloneWithOffsets(int levelOffset, int rarityOffset) => new(
        Id, RowPosition, ColumnPosition, Level, Rarity, Objective, EquipmentTotalHealth, EquipmentTotalAttack,
        EquipmentIds, EquipmentLevels, InitialAttackTimer, levelOffset, rarityOffset);
}
