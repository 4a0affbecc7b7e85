/*
 * Tests the summoning page from the player's side: what one or ten heroes cost, how ten cards turn
 * over, and what happens when the heroes on offer change while the page is open. Each test drives
 * an installed game by touches and stretches of play, then compares Owned(), the pair of hero
 * count and diamonds, with a fixed sum. The tests have to reach a mission first, because the page
 * is closed to a new player. Quitting and starting again within a test shows that the result was
 * saved.
 */
namespace Corvel.Client.Tests.Screens;

using System.Numerics;
using Corvel.Client.Tests.App.Boot;

public sealed class SummonTests : IDisposable
{
    /// <summary>
    /// The test runner makes a new instance of the class for each test, so each test has a game of
    /// its own, and Dispose closes it.
    /// </summary>
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    /// <summary>Diamonds are left for ten at once, which cost less.</summary>
    [Fact]
    public void AHeroCostsATokenAndStaysAndTenCostDiamondsWithoutTokens()
    {
        game.Enter();
        game.Touch("Summon");
        // Before mission 4 the button answers with a message instead of opening the page.
        game.UntilSeen("MessagePopup");
        game.GoBack();
        game.OpenMission(4);
        game.Play(1);

        game.TouchUntil("Summon", "BasementState");
        game.Touch("Ten");
        game.UntilSeen("MessagePopup");
        // Ten cost 900 diamonds and the player has 100, so the message names the missing 800.
        Assert.Contains("Diamonds 800", World.FindObject("Message")!.Get<Text>()!.Value);
        var heard = World.Find<AudioManager>()!.Logger.LogEntries.Select(sound => sound.DefinitionId).ToList();
        // The failed attempt sounds once as too dear. The sound of paying or a second sound of
        // refusal would tell the player something else.
        Assert.Equal((1, 0, 0), (heard.Count("SFX_TooDear".Equals), heard.Count("SFX_Coins".Equals), heard.Count("SFX_Refused".Equals)));
        Assert.Equal((5, 100), Owned());
        game.GoBack();

        game.Touch("One");
        game.Play(1);
        Assert.Equal((6, 100), Owned());
        // One hero was paid with the token: the diamonds stay at 100 and no token is left.
        Assert.Equal(0, game.Player.MainInventory.GetAmountWithDefinitionId("GamerToken"));

        game.Quit();
        game.Start();
        game.Enter();
        Assert.Equal((6, 100), Owned());
    }

    /// <summary>The heroes are the player's before any card is turned over, and no touch is needed twice or lost.</summary>
    [Fact]
    public void TenCardsTurnOverOneByOneOrAllAndNothingIsLostAmongThem()
    {
        game.Enter();
        game.OpenMission(4);
        // The command sets the amount and does not add to it: 1800 less the price of 900 leaves
        // the 900 checked below.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new TutorialSetItemAmountCommand(game.Player.MainInventory, "Diamonds", 1_800));
        game.TouchUntil("Summon", "BasementState");
        game.Touch("Ten");
        game.Play(.1);
        Assert.Equal((15, 900), Owned());
        game.Until(() => Sequence.AnimationState == GachaAnimationSequenceState.WaitForUserInput);

        // Of those alike the first one to turn over says "New": it lies before the others.
        var cards = World.FindAll<GachaCardAnimationController>();
        // GroupBy keeps the order in which the cards were found, so each group must already run
        // from top to bottom and, within a row, from left to right.
        foreach (var alike in cards.GroupBy(card => card.Reward.Item.DefinitionId))
            Assert.Equal(alike.OrderByDescending(card => Place(card).Y).ThenBy(card => Place(card).X), alike);

        var first = cards[0];
        Sequence.RevealSingleItem(new() { Item = first.Reward.Item });
        // The second call for the same item must not turn another card: ten less one leaves the 9
        // on the button.
        Sequence.RevealSingleItem(new() { Item = first.Reward.Item });
        game.Until(() => first.CardState == GachaCardState.Finished);
        Assert.Equal("TURN OVER 9", World.FindObject("TurnAll")!.Find("Label")!.Get<Text>()!.Value);
        game.Touch("TurnAll");
        game.Play(.5);
        game.Touch("Hurry");
        game.Until(() => Sequence.AnimationState == GachaAnimationSequenceState.Finished);
        game.Touch("Collect");
        // A double click touches what lay below.
        game.Touch("Journey");
        game.Play(1);
        Assert.Equal("BasementState", game.State);

        // Whoever has tokens for ten keeps the diamonds.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new TutorialSetItemAmountCommand(game.Player.MainInventory, "GamerToken", 10));
        game.Touch("Ten");
        // The game is quit while the cards are still on show. Ten more heroes and the same 900
        // diamonds afterwards prove that the purchase did not wait for them.
        game.Play(.4);
        game.Quit();
        game.Start();
        game.Enter();
        Assert.Equal((25, 900), Owned());
        game.TouchUntil("Summon", "BasementState");
        Assert.Null(World.FindObject("Came"));
    }

    /// <summary>
    /// The page lies open over the change of a quarter, and the player calls before the next frame shows who is there now. Then the
    /// clock is corrected, and the quarter before goes on.
    /// </summary>
    [Fact]
    public void NobodyPaysForAHeroWhoIsNotOnTheAir()
    {
        game.Enter();
        game.OpenMission(4);
        game.TouchUntil("Summon", "BasementState");
        var page = (GachaViewModel)World.Find<GachaViewController>()!.DataContext!.ViewModelInstance!;
        page.SelectGacha(page.AvailableGachas.First(gacha => gacha.IsOnTheAir));
        var (title, pool) = (page.Title, page.SelectedGacha.OnTheAir!.Definition);

        // This moves the clock to one second after the end of the pool. No frame is played before
        // the purchase, so the page still shows the old heroes.
        game.Wait(DateTimeOffset.FromUnixTimeMilliseconds(pool.EndDate) - game.Clock.GetUtcNow() + TimeSpan.FromSeconds(1));
        World.Find<GachaViewController>()!.OnPurchaseOneGacha(new() { Gacha = page.SelectedGacha });
        Assert.Equal(5, Owned().Heroes);
        Assert.NotEqual((title, pool), (page.Title, page.SelectedGacha.OnTheAir!.Definition));

        // One second past the end less five is four seconds before it, so the earlier pool is on
        // offer again. This call, too, only brings the page up to date and sells nothing.
        game.Wait(TimeSpan.FromSeconds(-5));
        World.Find<GachaViewController>()!.OnPurchaseOneGacha(new() { Gacha = page.SelectedGacha });
        Assert.Equal((5, title, pool), (Owned().Heroes, page.Title, page.SelectedGacha.OnTheAir!.Definition));
        game.Touch("One");
        game.Play(1);
        Assert.Equal(6, Owned().Heroes);
    }

    static Vector2 Place(GachaCardAnimationController card) => card.Owner.Get<Rectangle>()!.AnchoredPosition;

    /// <summary>
    /// Looked up anew at each use, so it can be read only while the page with the cards exists.
    /// </summary>
    static GachaAnimationSequenceController Sequence => World.Find<GachaAnimationSequenceController>()!;

    (int Heroes, long Gems) Owned() => (game.Player.MainInventory.Characters.Count(), game.Player.MainInventory.GetAmountWithDefinitionId("Diamonds"));
}
