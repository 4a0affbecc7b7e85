/*
 * Plugs the closing phase into TurnCommand, whose Execute resolves the battle, passes its
 * operation order to Run and hands the returned history to the callback, if any.
 */
namespace Corvel.Model.Battle;

/// <summary>Ends the turn and opens the next.</summary>
public sealed class FinalizeTurnCommand(IReadWriteBattleModel battleModel, Action<FinalizeTurnHistory>? onTurnFinalized)
    : TurnCommand<FinalizeTurnHistory>(battleModel, onTurnFinalized)
{
    public FinalizeTurnCommand() : this(null!, null) { }

    protected override FinalizeTurnHistory Run(IReadWriteTurnOperationOrder order) => order.FinalizeTurn();
}
