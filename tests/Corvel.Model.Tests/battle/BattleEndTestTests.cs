/*
 * Checks when a battle counts as ended, and with which result, by giving BattleEndTest a board, a
 * team and a turn limit that hold only what the decision needs. The cases also fix the order of
 * precedence: a fallen team loses even if the last wave is cleared with it.
 */
namespace Corvel.Tests.Battle;

public class BattleEndTestTests
{
    /// <summary>
    /// Wave indexes start at 0, so with two waves index 1 is the last. The limit is exceeded only
    /// after its own turn: with a limit of 5, turn 5 goes on and turn 6 ends the battle. Limits of
    /// 0 and -1 do not end it.
    /// </summary>
    [Theory]
    [InlineData("the next wave is coming", 0, 0, true, 1, -1, null)]
    [InlineData("the last wave is cleared", 0, 1, true, 1, -1, EndCondition.Victory)]
    [InlineData("both sides fell together", 0, 1, false, 1, -1, EndCondition.Defeat)]
    [InlineData("the team fell", 1, 0, false, 1, -1, EndCondition.Defeat)]
    [InlineData("the last turn still counts", 1, 1, true, 5, 5, null)]
    [InlineData("the turns are used up", 1, 1, true, 6, 5, EndCondition.TurnLimit)]
    [InlineData("there is no limit", 1, 1, true, 600, 0, null)]
    public void A_battle_ends_with_one_side_or_with_its_turns(
        string why, int enemies, int wave, bool teamLives, int turn, int turnLimit, EndCondition? expected)
    {
        var team = new Team(teamLives ? [new GemAbilityOwner("Hero")] : []);
        // The enemy array holds nulls, so the enemies can be counted, but reading a member of one
        // would fail.
        var result = new BattleEndTest(new Board(new EnemyBattleModel[enemies], wave), team, null, turnLimit).TestIfEnded(turn);

        Assert.Equal($"{why}: {expected}", $"{why}: {result?.EndCondition}");
    }

    sealed record Team(IReadOnlyList<IBattleEntity> Models) : IModelSource<IBattleEntity>;

    /// <summary>An enemy board in a battle of two waves.</summary>
    sealed record Board(IReadOnlyList<EnemyBattleModel> Models, int CurrentWaveIndex) : IReadOnlyEnemyGrid
    {
        public int TotalWaves => 2;

        /// <summary>
        /// The members that throw make a test fail as soon as the decision starts to depend on
        /// them.
        /// </summary>
        public int TurnCountAtCurrentWave => throw new NotSupportedException();

        public bool CurrentWaveIsBossWave => throw new NotSupportedException();

        public EnemyGridState CurrentState => throw new NotSupportedException();

        public bool HasObjectiveAlive => throw new NotSupportedException();

        public IReadOnlyBoundingBoxGrid BoundingBoxGrid => throw new NotSupportedException();

        public IEnemyVisualGrid VisualBoundingBoxGrid => throw new NotSupportedException();

        public int EnemyIndexFromId(string enemyId) => throw new NotSupportedException();

        public void ThrowIfInvalid()
        {
        }
    }
}
