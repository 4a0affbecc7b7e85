namespace Corvel.Model.Battle;

/// <summary>Lets the enemies act.</summary>
public sealed class ContinueTurnEnemyTurnCommand : TurnCommand<EnemyGridTurn>
{
    public ContinueTurnEnemyTurnCommand() { }

    public ContinueTurnEnemyTurnCommand(IReadWriteBattleModel battleModel, Action<EnemyGridTurn>? onEnemyTurnResolved)
        : base(battleModel, onEnemyTurnResolved) { }

    protected override EnemyGridTurn Run(IReadWriteTurnOperationOrder order) => order.ContinueTurnEnemyTurn();
}
