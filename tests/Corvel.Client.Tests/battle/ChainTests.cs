namespace Corvel.Client.Tests.Battle;

public sealed class ChainTests
{
    const string Board = "RRGRBDL BGGLDBR BLDBLRG DBLRGDB LDBGRLD";

    /// <summary>Three red gems in the top row go, and the green ones below rise to the side of a third.</summary>
    [Fact]
    public void GemsThatCloseUpToANewMatchAreCalledOut()
    {
        using var battle = new PlayedBattle(board: Board).Start();
        var combo = battle.Scene.Owner.InChildren<ComboController>(includeInactive: true)!.Owner;
        Assert.Equal(Board, battle.ShownBoard);

        battle.Swipe(new(0, 2), new(0, 3));
        battle.Until(() => combo.ActiveSelf, atMostSeconds: 5);
        Assert.Contains(combo.AllInChildren<Text>(), text => text.Value == "CHAIN x2");
        battle.UntilPlayersTurn();
        Assert.False(combo.ActiveSelf);
    }
}
