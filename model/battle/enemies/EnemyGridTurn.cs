namespace Corvel.Model.Battle.Enemy;

/// <summary>What one turn of the enemies put on the animation queue.</summary>
public readonly struct EnemyGridTurn : IEquatable<EnemyGridTurn>
{
    public EnemyGridTurn(PartialQueueRange turnStarts) => TurnStarts = turnStarts;

    public EnemyGridTurn(
        PartialQueueRange turnStarts, EnemyGridTurnExecution turnExecution, PartialQueueRange turnEndReactions)
    {
        TurnStarts = turnStarts;
        TurnExecution = turnExecution;
        TurnEndReactions = turnEndReactions;
    }

    public PartialQueueRange TurnStarts { get; }

    /// <summary>Empty when the turn ended before any enemy acted.</summary>
    public EnemyGridTurnExecution TurnExecution { get; }

    public PartialQueueRange TurnEndReactions { get; }

    /// <summary>The reactions at the end are not compared.</summary>
    public bool Equals(EnemyGridTurn other) => TurnStarts == other.TurnStarts && TurnExecution == other.TurnExecution;

    public override bool Equals(object? obj) => obj is EnemyGridTurn other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(TurnStarts, TurnExecution);

    public static bool operator ==(EnemyGridTurn left, EnemyGridTurn right) => left.Equals(right);

    public static bool operator !=(EnemyGridTurn left, EnemyGridTurn right) => !left.Equals(right);
}
