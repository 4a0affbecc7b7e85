/*
 * Tests the gem board from the finger to the model: which swipe picks which neighbour, when a
 * touch is dropped, and how the gem tooltip gives way to a swap. Each test starts a battle of its
 * own and sends input through Pointers, the helpers of PlayedBattle or the gem itself, then lets
 * time pass with Play. Aim supplies a swap that is allowed, so a swipe that is recognised shows up
 * as ModelChangeOngoing. The last tests work on the board's own grid of controllers and on its
 * comparison with the model.
 */
namespace Corvel.Client.Tests.Battle;

using System.Numerics;

public sealed class GemBoardTests : IDisposable
{
    static readonly GridIndex Middle = new(2, 3);

    readonly PlayedBattle battle = new PlayedBattle().Start();

    public void Dispose() => battle.Dispose();

    /// <summary>Up on the screen is a lower row.</summary>
    [Fact]
    public void TheWayOfTheFingerPicksTheNeighbour()
    {
        var gem = battle.Board.GemControllers.GetTileAt(Middle)!;
        GridIndex? swiped = null;
        gem.OnSwapGemsRecognized += (_, pair) => swiped = pair - Middle;
        // The gem still reports a swipe while swaps are off, so all the ways below can be tried on
        // the same gem.
        battle.Board.EnableSwaps(false);

        foreach (var (right, up, expected) in ((float, float, GridIndex?)[])
                 [
                     (69.9f, 0, null), (70, 0, new(0, 1)), (-70, 30, new(0, -1)), (10, 80, new(-1, 0)), (0, -70, new(1, 0)),
                     (60, 60, new(-1, 0)), (60, -60, new(1, 0)),
                 ])
        {
            // Cleared for each case, so that null means this way was not recognised. The finger
            // has to travel 70: 69.9 is too short, while (60, 60) passes with a length of about 85
            // though neither part reaches 70. The longer part decides the direction, and at a tie
            // the vertical one wins.
            swiped = null;
            gem.OnTouch(new(0, TouchPhase.Began, new(500), default));
            gem.OnTouch(new(0, TouchPhase.Moved, new(500 + right, 500 + up), default));
            // Forgets where the touch began, so that the next case starts afresh from its own
            // Began.
            gem.CleanInitialTouchAndEndTouchAnimation(immediate: true);
            Assert.Equal(expected, swiped);
        }
    }

    [Fact]
    public void ATouchedGemIsLetGoWhenTheFingerIsLiftedOrTheBoardIsLocked()
    {
        var (touched, dropped) = (0, 0);
        battle.Board.TouchRegistered += _ => touched++;
        battle.Board.TouchDropped += () => dropped++;
        // A drag of no length is a tap: one touch and one drop.
        battle.Drag(Middle, Vector2.Zero);
        Assert.Equal((1, 1), (touched, dropped));

        var place = Camera.Main!.WorldToScreen(battle.Board.Grid.CenterOf(new(0, 0)));
        Pointers.Current.Press(new(place.X, place.Y));
        battle.Play(0.2);
        Assert.Equal((2, 1), (touched, dropped));
        // The finger is still down here; locking the board alone has to drop the gem.
        battle.Board.EnableInput(false);
        Assert.Equal((2, 2), (touched, dropped));
    }

    /// <summary>The foes have not quite done with their turn.</summary>
    [Theory]
    [InlineData(100, 100, true)]
    [InlineData(10, 100, true)]
    [InlineData(0, 10, false)]
    public void AFingerThatComesTooEarlySwipesFromWhereItCameDown(float before, float after, bool swaps)
    {
        var (from, way) = Aim();
        battle.Scene.InputLocked = true;
        Pointers.Current.Press(from);
        battle.Play(.05);
        // The finger moves while the board is still locked. At 100 it has already gone far enough
        // before the unlocking, at 10 it goes on afterwards, and a final distance of 10 stays too
        // short for a swap.
        Pointers.Current.Move(from + way * before);
        battle.Play(.05);
        battle.Scene.InputLocked = false;
        Pointers.Current.Move(from + way * after);
        battle.Play(.05);
        Assert.Equal(swaps, battle.Scene.ModelChangeOngoing);
        Pointers.Current.Release(from + way * after);
        battle.Play(.5);
        // A finger that came down too early must not count as a tap either, even when it hardly
        // moved.
        Assert.False(battle.Scene.Owner.InChildren<GemTooltip>(includeInactive: true)!.IsActive);
    }

    [Fact]
    public void AFingerThatRestsFromTheLastSwapDoesNothing()
    {
        var (from, way) = Aim();
        Pointers.Current.Press(from);
        battle.Play(.05);
        Pointers.Current.Move(from + way * 80);
        battle.Play(.05);
        Assert.True(battle.Scene.ModelChangeOngoing);
        battle.UntilPlayersTurn();
        // The finger was never lifted since its swap. Though it now travels 160 back across its
        // starting point, it must begin neither a swap nor a tap.
        Pointers.Current.Move(from - way * 80);
        battle.Play(.05);
        Pointers.Current.Release(from - way * 80);
        battle.Play(.5);
        Assert.Equal((false, false), (battle.Scene.ModelChangeOngoing, battle.Scene.Owner.InChildren<GemTooltip>(includeInactive: true)!.IsActive));
    }

    [Fact]
    public void ATapExplainsAGemAndAnotherTapOrEscapeClosesIt()
    {
        var tooltip = battle.Scene.Owner.InChildren<GemTooltip>(includeInactive: true)!;
        battle.Drag(Middle, Vector2.Zero);
        battle.Play(0.5);
        Assert.Equal(Middle, tooltip.CurrentGemController?.GridIndex);

        battle.Drag(Middle, Vector2.Zero);
        battle.Play(0.5);
        Assert.False(tooltip.IsActive);

        battle.Drag(Middle, Vector2.Zero);
        battle.Play(0.5);
        Assert.True(tooltip.IsActive);
        WayOut.Take();
        Assert.False(tooltip.IsActive);
        battle.Play(0.5);
        // Closing the explanation must not leave the board locked, so a swap has to work straight
        // away.
        battle.Swipe(battle.AllowedSwaps[0].Tile, battle.AllowedSwaps[0].Pair);
        Assert.True(battle.Scene.ModelChangeOngoing);
    }

    [Fact]
    public void ADragClosesTheExplanationAndSwaps()
    {
        battle.Drag(Middle, Vector2.Zero);
        battle.Play(0.5);
        battle.Swipe(battle.AllowedSwaps[0].Tile, battle.AllowedSwaps[0].Pair);

        Assert.Equal((true, false), (battle.Scene.ModelChangeOngoing, battle.Scene.Owner.InChildren<GemTooltip>(includeInactive: true)!.IsActive));
    }

    [Fact]
    public void AnExplanationEndsWithATurnThatSomebodyElseBegins()
    {
        battle.Drag(Middle, Vector2.Zero);
        battle.Play(0.5);
        var tooltip = battle.Scene.Owner.InChildren<GemTooltip>(includeInactive: true)!;
        Assert.True(tooltip.IsActive);
        // Goes to the board without any finger, so the tooltip has to close because of the turn
        // and not because of a touch.
        battle.Board.SendCommand(new SwapGemsClientCommand(battle.AllowedSwaps[0].Tile, battle.AllowedSwaps[0].Pair));

        Assert.Equal((true, false), (battle.Scene.ModelChangeOngoing, tooltip.IsActive));
        battle.UntilPlayersTurn();
        battle.Swipe(battle.AllowedSwaps[0].Tile, battle.AllowedSwaps[0].Pair);
        Assert.True(battle.Scene.ModelChangeOngoing);
    }

    [Fact]
    public void APlayerWhoWaitsIsShownASwap()
    {
        // A tilt of more than 1 to either side counts as wiggling, which leaves room for tiny
        // angles.
        bool AnyWiggles() => battle.Board.GetAllGemControllers().Any(gem => MathF.Abs(gem.Owner.LocalAngle) > 1);
        battle.Drag(Middle, new(1, 0));
        battle.Board.EnableSwaps(true);
        var wiggled = false;
        // Looks at each frame, because a short wiggle could slip between two distant looks. None
        // may come in the first 4.9 seconds, and one must come within the next 0.4.
        for (var frame = 0; frame < 4.9 * 60; frame++)
        {
            battle.Play(1 / 60.0);
            wiggled |= AnyWiggles();
        }
        Assert.False(wiggled);
        battle.Until(AnyWiggles, atMostSeconds: 0.4);
    }

    [Fact]
    public void GemsOfAChainAreLiftedBeforeAnyIsLaidDown()
    {
        var (first, second) = (battle.Board.GemControllers.GetTileAt(0, 3)!, battle.Board.GemControllers.GetTileAt(1, 3)!);
        // Frees the lowest cell so that the chain has somewhere to go. The shifts are listed from
        // the top, so moving them one by one would set the first gem on a cell that the second
        // still holds.
        battle.Board.DestroyGemAt(Middle);
        battle.Board.ShiftGems([new(new(0, 3), new(1, 3), first.GemModel), new(new(1, 3), Middle, second.GemModel)]);

        Assert.Equal([null, first, second], Enumerable.Range(0, 3).Select(row => battle.Board.GemControllers.GetTileAt(row, 3)));
        Assert.Equal("Tile at (2,3) already exists", Assert.Throws<InvalidOperationException>(() => battle.Board.SpawnGemAt(Middle, first.GemModel)).Message);
        Assert.Equal("Gem controller (0,3) does not exist", Assert.Throws<ArgumentException>(() => battle.Board.DestroyGemAt(new(0, 3))).Message);
    }

    /// <summary>At a gem on the screen, and towards the neighbour with whom it matches.</summary>
    (Vector2 From, Vector2 Way) Aim()
    {
        var swap = battle.AllowedSwaps[0];
        var (place, way) = (Camera.Main!.WorldToScreen(battle.Board.Grid.GetTilePositionWorld(swap.Tile)), swap.Pair - swap.Tile);
        // Rows count downwards and the screen's y upwards, so the row is negated: a neighbour one
        // row below gives the way (0, -1).
        return (new(place.X, place.Y), new(way.Column, -way.Row));
    }

    /// <summary>Whatever goes wrong on the screen, the player never swaps gems that are not what they seem.</summary>
    [Fact]
    public void AWrongGemIsSetRightAfterTheTurn()
    {
        var gem = battle.Board.GemControllers.GetTileAt(Middle)!;
        var actual = gem.GemModel;
        // Changes only what the gem on the screen holds. It takes a faction that surely differs
        // from the real one and a crack, and the model keeps its gem.
        gem.SetState(actual.CopyWithFactionChange(actual.Faction == FactionColor.R ? FactionColor.G : FactionColor.R).CopyAsCracked());
        battle.Board.CheckModelAndViewSync();

        Assert.Equal(actual, gem.GemModel);
        // The repair has to leave exactly one such entry, so it is neither silent nor reported
        // twice.
        Assert.Single(battle.Log.Entries, entry => entry.Contains("did not match the model side state"));
    }
}
