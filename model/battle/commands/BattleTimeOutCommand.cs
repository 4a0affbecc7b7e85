/*
 * Ends a battle by timeout through its turn order, using the context's time both for the check and
 * for the request. A missing battle throws, while a refused timeout leaves the battle as it is.
 */
namespace Corvel.Model.Battle;

using Newtonsoft.Json;

/// <summary>The battle's time is up. One that comes too early, too late or for nothing is only noted in the log.</summary>
public sealed class BattleTimeOutCommand(IReadWriteBattleModel battleModel) : ModelCommand, IReadOnlyModelCommand
{
    [JsonProperty] ModelRef<IReadWriteBattleModel>? _battleModel = battleModel?.ToRef();

    public BattleTimeOutCommand() : this(null!) { }

    public override void Execute(ModelCommandContext context)
    {
        var battle = _battleModel?.Ref;
        battle.ThrowIfNull(nameof(_battleModel.Ref));
        // The first arm that fits gives the reason. IsTimeUp is also false without a timer, so the
        // null case must stand before it to be reported as such.
        var refusal = battle switch
        {
            { BattleTimer: null } => "Trying to timeout battle when there is no timer for this battle",
            _ when !battle.IsTimeUp(context.Time) => "Trying to timeout battle even though battle is not timed out",
            { HasBattleEnded: true } => "Trying to timeout battle that has already ended",
            _ => null,
        };
        if (refusal is null)
            battle.TurnOperationOrder.RequestEndBattleByTimeout(context.Time);
        else
            context.BroxContext.LoggingService.Warn(() => refusal);
    }
}
