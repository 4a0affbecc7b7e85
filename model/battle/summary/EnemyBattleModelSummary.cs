namespace Corvel.Model.Battle;

/// <summary>Where one enemy of the battle stands and how it fared.</summary>
public readonly struct EnemyBattleModelSummary : IEquatable<EnemyBattleModelSummary>
{
    public string DefinitionId { get; init; }

    /// <summary>Empty for an enemy that is still to come.</summary>
    public string LocalId { get; init; }

    public int WaveNumber { get; init; }

    public int ColumnPosition { get; init; }

    public int RowPosition { get; init; }

    public FixedPoint TotalDamageTaken { get; init; }

    public bool IsAlive { get; init; }

    /// <summary>It fell in an earlier attempt at the same battle.</summary>
    public bool WasDefeatedEarlier { get; init; }

    /// <summary>An enemy of a wave that is still to come.</summary>
    public static EnemyBattleModelSummary AliveNotChanged(int waveNumber, EnemyInstanceDefinition definition) =>
        FromDefinition(waveNumber, definition) with { LocalId = "", IsAlive = true };

    /// <summary>An enemy that an earlier battle defeated.</summary>
    public static EnemyBattleModelSummary AlreadyDead(int waveNumber, EnemyInstanceDefinition definition) =>
        FromDefinition(waveNumber, definition) with
        {
            LocalId = $"{definition.DefinitionId}_W{waveNumber}_[{definition.RowPosition},{definition.ColumnPosition}](Dead)",
            TotalDamageTaken = definition.MaxHealth,
            WasDefeatedEarlier = true,
        };

    /// <summary>An enemy on the board.</summary>
    /// <param name="startingHealth">The health with which a saved enemy entered this battle; null for all others.</param>
    public static EnemyBattleModelSummary FromState(
        int waveNumber, FixedPoint? startingHealth, EnemyBattleModelState currentState) => new()
        {
            DefinitionId = currentState.DefinitionId,
            LocalId = currentState.LocalId,
            WaveNumber = waveNumber,
            ColumnPosition = currentState.EntityDefinitionColumn,
            RowPosition = currentState.EntityDefinitionRow,
            TotalDamageTaken = startingHealth is { } health ? health - currentState.CurrentHealth : 0,
            IsAlive = currentState.IsAlive,
        };

    /// <summary>The same enemy after its death.</summary>
    public EnemyBattleModelSummary DeadFromSummary(FixedPoint damageTaken) =>
        this with { TotalDamageTaken = damageTaken, IsAlive = false };

    /// <summary>Whether it is alive is not compared.</summary>
    public bool Equals(EnemyBattleModelSummary other) =>
        DefinitionId == other.DefinitionId && LocalId == other.LocalId && WaveNumber == other.WaveNumber
        && ColumnPosition == other.ColumnPosition && RowPosition == other.RowPosition
        && TotalDamageTaken == other.TotalDamageTaken;

    public override bool Equals(object? obj) => obj is EnemyBattleModelSummary other && Equals(other);

    public override int GetHashCode() =>
        HashCode.Combine(DefinitionId, LocalId, WaveNumber, ColumnPosition, RowPosition, TotalDamageTaken);

    public static bool operator ==(EnemyBattleModelSummary left, EnemyBattleModelSummary right) => left.Equals(right);

    public static bool operator !=(EnemyBattleModelSummary left, EnemyBattleModelSummary right) => !left.Equals(right);

    static EnemyBattleModelSummary FromDefinition(int waveNumber, EnemyInstanceDefinition definition) => new()
    {
        DefinitionId = definition.DefinitionId ?? "",
        WaveNumber = waveNumber,
        ColumnPosition = definition.ColumnPosition,
        RowPosition = definition.RowPosition,
    };
}
