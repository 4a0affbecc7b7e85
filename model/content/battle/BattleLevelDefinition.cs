namespace Corvel.Model.Ged;

/// <summary>The enemy side of a battle, wave by wave. Shared by all battles: clone it before making it harder.</summary>
[ContentType("Battle levels", "Battles", "{ContentType}", true)]
public sealed class BattleLevelDefinition : IGameDataEntry, IValidData, IEquatable<BattleLevelDefinition>
{
    public const int DefaultRows = 4;
    public const int DefaultColumns = 14;

    public BattleLevelDefinition()
    {
    }

    public BattleLevelDefinition(
        string id, int rows, int columns, bool isEnragingBattle, IEnumerable<EnemyWaveDefinition> enemyWaveDefinitions)
    {
        enemyWaveDefinitions.ThrowIfNull(nameof(enemyWaveDefinitions));
        Id = id;
        Rows = rows;
        Columns = columns;
        IsEnragingBattle = isEnragingBattle;
        EnemyWaveDefinitions = [.. enemyWaveDefinitions];
    }

    public string Id { get; init; } = "";

    [NumberRange(1, 100)]
    public int Rows { get; init; }

    [NumberRange(1, 100)]
    public int Columns { get; init; }

    /// <summary>The one wave holds an enemy that grows with the damage it takes.</summary>
    public bool IsEnragingBattle { get; init; }

    public IReadOnlyList<EnemyWaveDefinition> EnemyWaveDefinitions { get; init; } = [];

    public BattleLevelDefinition Clone() =>
        new(Id, Rows, Columns, IsEnragingBattle, EnemyWaveDefinitions.Select(wave => wave.Clone()));

    /// <summary>Replaces the level offset of every enemy and drops the rarity offset: apply that one afterwards.</summary>
    public void ApplyEnemyLevelOffset(int offset)
    {
        foreach (var wave in EnemyWaveDefinitions)
            wave.ApplyLevelOffsetToEnemyPower(offset);
    }

    public void ApplyEnemyRarityOffset(int offset)
    {
        foreach (var wave in EnemyWaveDefinitions)
            wave.ApplyRarityOffsetToEnemyPower(offset);
    }

    public void ThrowIfInvalid()
    {
        Id.ThrowIfNull(nameof(Id));
        Rows.ThrowIfNotPositive(nameof(Rows));
        Columns.ThrowIfNotPositive(nameof(Columns));
        EnemyWaveDefinitions.ThrowIfNullOrEmpty(nameof(EnemyWaveDefinitions));
        if (IsEnragingBattle && EnemyWaveDefinitions.Count > 1)
            throw new InvalidOperationException(
                $"{nameof(EnemyWaveDefinitions)} cant have more than 1 wave in an EnragingBattle");
        foreach (var wave in EnemyWaveDefinitions)
            wave.ThrowIfInvalid();
    }

    /// <summary>The id does not count; two clones of one level differ.</summary>
    public bool Equals(BattleLevelDefinition? other) =>
        other is not null && Rows == other.Rows && Columns == other.Columns && IsEnragingBattle == other.IsEnragingBattle
        && EnemyWaveDefinitions.SequenceEqual(other.EnemyWaveDefinitions);

    public override bool Equals(object? obj) => Equals(obj as BattleLevelDefinition);

    public override int GetHashCode() => HashCode.Combine(Rows, Columns, IsEnragingBattle, EnemyWaveDefinitions.Count);
}
