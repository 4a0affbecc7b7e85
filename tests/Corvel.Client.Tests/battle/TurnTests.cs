/*
 * Plays turns of a running battle through swipes and commands, lets time pass and compares the
 * board, the model and the log. The constructor subscribes to three events of the scene and writes
 * them into one list, so a test can check both which came and in what order. Play runs for a given
 * time, while Until and UntilPlayersTurn run until something has happened.
 */
namespace Corvel.Client.Tests.Battle;

public sealed class TurnTests : IDisposable
{
    readonly PlayedBattle battle = new PlayedBattle().Start();
    readonly List<string> events = [];

    public TurnTests()
    {
        battle.Scene.ModelChangeStarted += () => events.Add("begins");
        // Notes whether the input is still locked at the end of a turn, which tells a battle that
        // is over from one that goes on.
        battle.Scene.ModelAndViewChangeEnded += () => events.Add(battle.Scene.InputLocked ? "ends locked" : "ends");
        battle.Scene.SuccessfulMatchTurnAnimated += () => events.Add("had a match");
    }

    /// <summary>
    /// The alpha of the first gem's sprite serves as the sample for the whole board.
    /// </summary>
    float Brightness => battle.Board.GetAllGemControllers().First().Owner.InChildren<SpriteRenderer>()!.Color.A;

    int Turns => battle.Model.TurnOperationOrder.TurnCount;

    public void Dispose() => battle.Dispose();

    /// <summary>The second swipe comes while gems still fly.</summary>
    [Fact]
    public void ASwipeSwapsGemsAndTheTurnRunsToItsEnd()
    {
        var (turn, swap) = (Turns, battle.AllowedSwaps[0]);
        battle.Swipe(swap.Tile, swap.Pair);
        battle.Play(0.4);
        // This swipe must be dropped, not kept for later: the turn count rises by one and the
        // events hold a single turn.
        battle.Swipe(swap.Tile, swap.Pair);
        battle.UntilPlayersTurn();

        Assert.Equal(turn + 1, Turns);
        Assert.Equal(["begins", "ends", "had a match"], events);
        Assert.Equal(Boards.Show(battle.Model.GemGrid.Grid), battle.ShownBoard);
        Assert.Empty(battle.Log.Errors);
        Assert.DoesNotContain(battle.Log.Entries, entry => entry.Contains("did not match the model"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARefusedSwipeComesBack(bool overTheEdge)
    {
        var before = battle.ShownBoard;
        var (tile, pair) = overTheEdge ? (new GridIndex(2, 6), new GridIndex(2, 7)) : battle.FindIdleSwap();
        var gem = battle.Board.GemControllers.GetTileAt(tile)!.Owner;
        var place = gem.WorldPosition;

        battle.Swipe(tile, pair);
        battle.Play(0.1);
        // The gem has to move first; otherwise a swipe that did nothing at all would pass as one
        // that came back.
        Assert.NotEqual(place, gem.WorldPosition);
        battle.UntilPlayersTurn();

        Assert.Equal(place, gem.WorldPosition);
        Assert.Equal(before, battle.ShownBoard);
        Assert.Equal(["begins", "ends"], events);
    }

    /// <summary>In the third turn a habit is shown before the player may act.</summary>
    [Fact]
    public void TheBoardStaysDarkUntilItTakesASwipe()
    {
        for (var turn = 0; turn < 3; turn++)
        {
            battle.Swipe(battle.AllowedSwaps[0].Tile, battle.AllowedSwaps[0].Pair);
            battle.Until(() => Brightness < .5f);
            battle.UntilPlayersTurn();
            // The player may act while the board is still brightening: at most .6 at that moment,
            // and full brightness .6 s later.
            Assert.InRange(Brightness, 0, .6f);
            battle.Play(.6);
            Assert.Equal(1, Brightness);
        }
    }

    /// <summary>
    /// A second start during the first throws instead of waiting in line, and its callback must
    /// never run, so one second later the count is 1.
    /// </summary>
    [Fact]
    public void OnlyOnePhaseIsPlayedAtATime()
    {
        var sequence = battle.Scene.Owner.InChildren<SwapGemsSequence>()!;
        var ended = 0;
        sequence.AnimateNoMatch(new(0, 0), new(0, 1), () => ended++, default);
        Assert.Throws<InvalidOperationException>(() => sequence.AnimateNoMatch(new(0, 0), new(0, 1), () => ended++, default));
        battle.Play(1);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void WhoFleesAmidATurnLeavesAtOnce()
    {
        var (model, resolved) = (battle.Model, false);
        battle.Scene.BattleResolvedCallback += () => resolved = true;
        battle.Swipe(battle.AllowedSwaps[0].Tile, battle.AllowedSwaps[0].Pair);
        battle.Play(0.3);
        battle.Scene.Get<TurnOperationsClient>()!.ExecuteBattleFleeCommand();
        battle.Play(5);

        Assert.True(resolved);
        Assert.Equal(EndCondition.Flee, model.EndResult!.EndCondition);
        // The turn closes with the input locked and without a match being reported, unlike a turn
        // played to its end.
        Assert.Equal(["begins", "ends locked"], events);
    }

    /// <summary>
    /// No swipe is made here; once started, the auto battle makes its moves until the scene reports
    /// the battle as resolved, and the input stays locked after that.
    /// </summary>
    [Fact]
    public void ABattleCanPlayItselfToTheEnd()
    {
        battle.Player.StoryProgressModel.DefaultDifficultyProgress.CurrentChapterNumber = 2;
        var (model, resolved) = (battle.Model, false);
        battle.Scene.BattleResolvedCallback += () => resolved = true;
        Assert.True(battle.Scene.TryStartAutoBattle());
        battle.Until(() => resolved, atMostSeconds: 900);

        Assert.True(model.HasBattleEnded);
        Assert.True(battle.Scene.InputLocked);
        Assert.Empty(battle.Log.Errors);
    }
}
