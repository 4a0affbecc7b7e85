namespace Corvel.Model.Battle;

/// <summary>Ends the player's phase of the turn.</summary>
public sealed class ContinueTurnCascadesEndCommand : TurnCommand<PartialQueueRange>
{
    public ContinueTurnCascadesEndCommand() { }

    public ContinueTurnCascadesEndCommand(IReadWriteBattleModel battleModel, Action<PartialQueueRange>? onCascadeEnd)
        : base(battleModel, onCascadeEnd) { }

    protected override PartialQueueRange Run(IReadWriteTurnOperationOrder order) => order.ContinueTurnCascadesEnd();
}
