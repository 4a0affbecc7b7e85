/*
 * Run passes the call on to the turn order; the EnemyGridTurn it returns is of the type that
 * onEnemyTurnResolved takes.
 */
namespace Corvel.Model.Battle;

/// <summary>Lets the enemies act.</summary>
public sealed class ContinueTurnEnemyTurnCommand(
    IReadWriteBattleModel battleModel, Action<EnemyGridTurn>? onEnemyTurnResolved)
    : TurnCommand<EnemyGridTurn>(battleModel, onEnemyTurnResolved)
{
    public ContinueTurnEnemyTurnCommand() : this(null!, null) { }

    protected override EnemyGridTurn Run(IReadWriteTurnOperationOrder order) => order.ContinueTurnEnemyTurn();
}
