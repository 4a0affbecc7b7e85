/*
 * Judges from the enemy grid, the team, the timer and the turn limit whether a battle is over,
 * with null meaning that it goes on. The caller supplies the time and the turn, and no verdict is
 * remembered here.
 */
namespace Corvel.Model.Battle;

public sealed class BattleEndTest : IBattleEndTest
{
    readonly IReadOnlyEnemyGrid _enemyGrid;
    readonly IModelSource<IBattleEntity> _battleTeam;
    readonly int _turnLimit;
    IReadOnlyTimer? _timer;

    /// <param name="turnLimit">Below 1 there is no limit.</param>
    public BattleEndTest(
        IReadOnlyEnemyGrid enemyGrid, IModelSource<IBattleEntity> battleTeam, IReadOnlyTimer? timer, int turnLimit)
    {
        enemyGrid.ThrowIfNull(nameof(enemyGrid));
        battleTeam.ThrowIfNull(nameof(battleTeam));
        _enemyGrid = enemyGrid;
        _battleTeam = battleTeam;
        _timer = timer;
        _turnLimit = turnLimit;
    }

    public void SetTimer(IReadOnlyTimer newTimer) => _timer = newTimer;

    public EndResult? TestIfTimeout(long currentTime) =>
        _timer is not null && _timer.TimeExpired(currentTime) ? new EndResult(EndCondition.Timeout) : null;

    /// <summary>A team that dies with the last enemy has lost.</summary>
    public EndResult? TestIfEnded(int currentTurn)
    {
        if (_battleTeam.AllDead()) return new EndResult(EndCondition.Defeat);
        // An empty board alone is not enough, since another wave may follow. Wave indices start at
        // 0: of 3 waves the last has index 2, so a board cleared at index 1 does not win.
        if (_enemyGrid.Models.Count == 0 && _enemyGrid.CurrentWaveIndex >= _enemyGrid.TotalWaves - 1)
            return new EndResult(EndCondition.Victory);
        // The last permitted turn is still played: with a limit of 10 the result comes at turn 11.
        // Defeat and victory are tested first and take precedence.
        return _turnLimit >= 1 && currentTurn > _turnLimit ? new EndResult(EndCondition.TurnLimit) : null;
    }
}
