namespace Corvel.Model.Battle;

/// <summary>Resolves the next cascade of the swap. The callback gets none when nothing matches any more.</summary>
public sealed class ContinueTurnNextCascadeIterationCommand(
    IReadWriteBattleModel battleModel, Action<BattleCascade?>? onCascadeResolved)
    : TurnCommand<BattleCascade?>(battleModel, onCascadeResolved)
{
    public ContinueTurnNextCascadeIterationCommand() : this(null!, null) { }

    protected override BattleCascade? Run(IReadWriteTurnOperationOrder order) => order.ContinueTurnNextCascadeIteration();
}
