/*
 * Run passes the call on to the turn order; the PartialQueueRange it returns is of the type that
 * the onCascadeEnd callback takes.
 */
namespace Corvel.Model.Battle;

/// <summary>Ends the player's phase of the turn.</summary>
public sealed class ContinueTurnCascadesEndCommand(
    IReadWriteBattleModel battleModel, Action<PartialQueueRange>? onCascadeEnd)
    : TurnCommand<PartialQueueRange>(battleModel, onCascadeEnd)
{
    public ContinueTurnCascadesEndCommand() : this(null!, null) { }

    protected override PartialQueueRange Run(IReadWriteTurnOperationOrder order) => order.ContinueTurnCascadesEnd();
}
