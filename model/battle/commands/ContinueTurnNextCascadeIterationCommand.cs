namespace Corvel.Model.Battle;

/// <summary>Resolves the next cascade of the swap. The callback gets none when nothing matches any more.</summary>
public sealed class ContinueTurnNextCascadeIterationCommand : TurnCommand<BattleCascade?>
{
    public ContinueTurnNextCascadeIterationCommand() { }

    public ContinueTurnNextCascadeIterationCommand(IReadWriteBattleModel battleModel, Action<BattleCascade?>? onCascadeResolved)
        : base(battleModel, onCascadeResolved) { }

    protected override BattleCascade? Run(IReadWriteTurnOperationOrder order) => order.ContinueTurnNextCascadeIteration();
}
