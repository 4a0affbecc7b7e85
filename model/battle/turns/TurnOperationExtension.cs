/*
 * Drives the referee through one whole turn in the order that its states demand, and gathers what
 * each phase returns into one history.
 */
namespace Corvel.Model.Battle;

public static class TurnOperationExtension
{
    public static bool IsBattleEnded(this IReadWriteTurnOperationOrder turnOperationOrder) =>
        turnOperationOrder.EndResult is not null;

    /// <summary>Plays a whole turn; null when the swap matched nothing.</summary>
    public static SwapGemsHistory? SwapGems(this IReadWriteTurnOperationOrder order, GridIndex tile, GridIndex pair)
    {
        if (order.StartTurnSwapGems(tile, pair) is not { } first) return null;
        List<BattleCascade> cascades = [first];
        while (!order.IsBattleEnded() && order.ContinueTurnNextCascadeIteration() is { } next)
            cascades.Add(next);

        // The end is asked for anew before each phase, because the phase before may have ended the
        // battle and the referee accepts no further one then.
        var teamEffects = order.IsBattleEnded() ? default : order.ContinueTurnCascadesEnd();
        var enemyTurn = order.IsBattleEnded() ? default : order.ContinueTurnEnemyTurn();
        var finalizeTurn = order.IsBattleEnded() ? null : order.FinalizeTurn();
        return new SwapGemsHistory(cascades, teamEffects, enemyTurn, finalizeTurn, order.IsBattleEnded());
    }
}
