namespace Corvel.Model.Battle.Enemy;

using System.Runtime.CompilerServices;

/// <summary>The enemies' actions: those with a full bar of mana first, then the others, each in board order.</summary>
public readonly struct EnemyGridTurnExecution(
    IReadOnlyList<PartialQueueRange>? executedEnemyAbilities,
    IReadOnlyList<PartialQueueRange>? executedEnemyTurns,
    PartialQueueRange turnEndBuffRoutine) : IEquatable<EnemyGridTurnExecution>
{
    /// <summary>Null when no enemy used its activated ability.</summary>
    public IReadOnlyList<PartialQueueRange>? ExecutedEnemyAbilities { get; } = executedEnemyAbilities;

    /// <summary>Null when no regular turn showed anything.</summary>
    public IReadOnlyList<PartialQueueRange>? ExecutedEnemyTurns { get; } = executedEnemyTurns;

    public PartialQueueRange TurnEndBuffRoutine { get; } = turnEndBuffRoutine;

    /// <summary>The lists must be the very same objects.</summary>
    public bool Equals(EnemyGridTurnExecution other) =>
        ReferenceEquals(ExecutedEnemyAbilities, other.ExecutedEnemyAbilities)
        && ReferenceEquals(ExecutedEnemyTurns, other.ExecutedEnemyTurns);

    public override bool Equals(object? obj) => obj is EnemyGridTurnExecution other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(
        RuntimeHelpers.GetHashCode(ExecutedEnemyAbilities), RuntimeHelpers.GetHashCode(ExecutedEnemyTurns));

    public static bool operator ==(EnemyGridTurnExecution left, EnemyGridTurnExecution right) => left.Equals(right);

    public static bool operator !=(EnemyGridTurnExecution left, EnemyGridTurnExecution right) => !left.Equals(right);
}
