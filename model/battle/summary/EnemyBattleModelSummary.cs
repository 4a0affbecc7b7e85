namespace Corvel.Model.Battle;

using Orlend.Sdk.Math;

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
}
