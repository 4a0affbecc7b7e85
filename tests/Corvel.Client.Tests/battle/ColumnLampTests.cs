/*
 * Compares the lamps above the board with a simulated shot from each column. The test goes turn by
 * turn through a battle whose foes are weakened, so that the formation keeps changing, while
 * HitsSomebody works out from the model what each lamp ought to show.
 */
namespace Corvel.Client.Tests.Battle;

public sealed class ColumnLampTests
{
    /// <summary>While foes fall one after the other and the next wave comes.</summary>
    [Fact]
    public void LampsBurnOverTheColumnsWhoseGemsHitSomebody()
    {
        using var battle = new PlayedBattle("Chapter2Mission3").Start();
        var lamps = battle.Board.Owner.InChildren<ColumnLamps>()!.Owner.AllInChildren<SpriteRenderer>().ToList();
        // Goes on until three different patterns were seen and the first wave is over, so neither
        // a constant pattern nor a single wave is enough.
        for (var seen = new HashSet<string>(); seen.Count < 3 || battle.Model.EnemyGrid.CurrentWaveIndex == 0;)
        {
            battle.UntilPlayersTurn();
            battle.Play(.5);
            // Formatting rounds each alpha to 0 or 1, so lamps at 0, .98 and 1 read "011".
            var burning = string.Concat(lamps.Select(lamp => lamp.Color.A.ToString("0")));
            Assert.Equal(string.Concat(Enumerable.Range(0, lamps.Count).Select(column => HitsSomebody(battle, column) ? 1 : 0)), burning);
            seen.Add(burning);

            // With so little health left, foes fall to the next hits and open or close columns.
            foreach (var foe in battle.Model.EnemyGrid.Models) foe.InitializeHealthAndMana(.001f, 0);
            battle.Swipe(battle.AllowedSwaps[0].Tile, battle.AllowedSwaps[0].Pair);
        }
    }

    static bool HitsSomebody(PlayedBattle battle, int column)
    {
        var gem = new SingleGemProjectile(new(0, column, 1, 1), FactionColor.R, 0, null, empowered: false, cracked: false);
        var flight = new GemProjectileToEnemyCollisionSimulator(battle.Model.EnemyGrid, [gem], addPiercingProjectilesExtraWideCollider: false);
        while (!flight.IsFinished) flight.Step();
        return !gem.IsMissed;
    }
}
