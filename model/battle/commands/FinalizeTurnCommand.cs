namespace Corvel.Model.Battle;

/// <summary>Ends the turn and opens the next.</summary>
public sealed class FinalizeTurnCommand : TurnCommand<FinalizeTurnHistory>
{
    public FinalizeTurnCommand() { }

    public FinalizeTurnCommand(IReadWriteBattleModel battleModel, Action<FinalizeTurnHistory>? onTurnFinalized)
        : base(battleModel, onTurnFinalized) { }

    protected override FinalizeTurnHistory Run(IReadWriteTurnOperationOrder order) => order.FinalizeTurn();
}
