/*
 * Checks how the automatic player values swaps and when it uses a healing ability. The swap test
 * assembles a battle from stubs, runs Swap once and reads the chosen move and its score from the
 * first log entry. The healing test uses a complete sample battle, because there the effect on
 * health matters.
 */
namespace Corvel.Model.Tests.Battle;

/// <summary>
/// Scores can be read by comparing rows: a line of R gives 51 where a line of G gives 50, since the
/// team has only an R character, and a fourth gem raises 51 to 151. The third board also allows
/// (0,5) -&gt; (1,5), which lines up four R in columns 3 to 6, yet the swap for three is selected
/// because no enemy stands there.
/// </summary>
public sealed class AutoBattlerTests
{
    /// <summary>A slow enemy stands above the first two columns of gems and a harmless one above the third.</summary>
    [Theory]
    [InlineData("two gems under the slow enemy, one under the harmless one", "RRBGDLG GBRDLGB", "(0,2) -> (1,2), score   51")]
    [InlineData("a fourth gem counts when somebody is hit", "RRBRDLG GBRDLGB", "(0,2) -> (1,2), score  151")]
    [InlineData("and not when nobody is", "GDLRRBR LGBDLRG", "(0,5) -> (0,6), score    1")]
    [InlineData("a colour that nobody has gives no mana", "GGBRDLR RBGDLRB", "(0,2) -> (1,2), score   50")]
    public void SwapsAreValuedByWhomTheyHit(string why, string board, string expected)
    {
        // The enemy grid has 14 columns over 7 gem columns, so two enemy columns cover one of
        // gems: columns 0 to 3 lie above gem columns 0 and 1, and 4 to 5 above gem column 2.
        EnemyBattleModel[] enemies = [Enemy(column: 0, width: 4, timer: 2), Enemy(column: 4, width: 2, timer: 0)];
        var log = new FakeLog();
        var battle = Stub.Of<IReadWriteBattleModel>(
            ("GemGrid", Stub.Of<IAbilityTargetableGemGrid>(("Grid", Boards.Parse(board)))),
            ("BattleTeam", Fighters.Team("R80")),
            ("EnemyGrid", Stub.Of<IReadOnlyEnemyGrid>(
                ("Models", enemies),
                ("BoundingBoxGrid", Stub.Of<IReadOnlyBoundingBoxGrid>(
                    ("Columns", 14), ("BoundingBoxes", Array.ConvertAll(enemies, enemy => enemy.BoundingBox)))))));

        new AutoBattler(battle, Stub.Of<IAutoBattleConnector>(), new CountingRandom(1), log, default).Swap();

        Assert.True(log.Entries[0].Contains($"- {expected} (selected)"), why + Environment.NewLine + log.Entries[0]);
    }

    [Fact]
    public void HealingWaitsUntilSomebodyIsHurt()
    {
        var battle = new SampleBattle(SampleContent.CreateTeam(), 1700000038000);
        battle.Model.TurnOperationOrder.StartBattle();
        var (hurt, healer) = (battle.Model.BattleTeam.Models[3], battle.Model.BattleTeam.Models[1]);
        healer.AlterMana(60, alteredByEffect: false);

        // The healer already has mana here, so the refusal comes from nobody being hurt.
        Assert.False(battle.Player.UseAbility());

        // Losing 60% of the maximum leaves 40%, the bound that the last assertion expects the heal
        // to lift the character above.
        hurt.ReceiveTrueDamage(hurt.MaxHealth * 0.6);
        Assert.True(battle.Player.UseAbility());
        Assert.True(hurt.CurrentHealth > hurt.MaxHealth * 0.4);
    }

    static EnemyBattleModel Enemy(int column, int width, int timer) => new(
        Fighters.EnemyDefinition(actionTimer: timer, column: column, width: width),
        new BoundingBox(3, column, 1, width),
        Fighters.Multipliers,
        isSummoned: false);
}
