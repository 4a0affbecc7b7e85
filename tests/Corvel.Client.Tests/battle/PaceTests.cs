/*
 * Plays the same turn at 30 and at 60 pictures a second and allows the slower machine at most 0.19
 * seconds more of game time.
 */
namespace Corvel.Client.Tests.Battle;

public sealed class PaceTests
{
    [Fact]
    public void ATurnIsAsLongOnASlowMachine() => Assert.InRange(SecondsOfATurn(pictures: 30) - SecondsOfATurn(pictures: 60), 0, 0.19);

    /// <param name="pictures">In a second.</param>
    static double SecondsOfATurn(int pictures)
    {
        // The board is fixed so that both runs play the same swap. Frame is set after the
        // constructor has run, so only the battle itself is played at the given pace.
        using var battle = new PlayedBattle(board: "GBLDGBL RRGRRLD BGRBDGB LDBGLBG GBDLBDL") { Frame = 1f / pictures };
        battle.Start();
        battle.Swipe(new(2, 2), new(1, 2));
        var begun = Time.Now;
        battle.UntilPlayersTurn();
        return Time.Now - begun;
    }
}
