/*
 * Tests the table at which a weak hero borrows the level of the strong ones. Visit prepares the
 * player and opens the screen, Touch presses a button and lets its effects play out, and Amount
 * reads the inventory as it is now, which is why sums are kept in variables before anything is
 * paid. One test follows a hero through sitting down, getting up and paying for seats, the other a
 * player who has no hero to spare.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;

/// <summary>A weak hero sits down beside the strong ones, and gets up again.</summary>
public sealed class GamingTableScreenTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AHeroSitsDownGetsUpAndTheChairIsFreeAgainForAPrice()
    {
        Visit("Character{Hero_SibAshdown(1)}");
        Send(new ReceiveItemsCommand(game.Player, "Currency{Diamonds(130)}"));
        // Both are read after the gift of 130 diamonds, which covers exactly the two payments
        // below: 30 for the wait and 100 for a new seat.
        var (sib, diamonds) = ((InventoryItem)game.Player.MainInventory.FindCharactersByDefinitionId("Hero_SibAshdown").Single(), Amount("Diamonds"));
        Send(new TrainHeroesCommand(game.Player, 12, sib.DefinitionId));
        // Counted after the training, so that the difference shows just what the seat gives back.
        var coins = Amount("Coins");

        Touch("Seat_0");
        Touch("Choice_0");
        Touch("ThisOne");
        Touch("TakeSeat");
        // Sitting down refunds the 1672 coins of the training, and the hero shows the level 20 of
        // the others.
        Assert.Equal((20, coins + 1672), (sib.Level, Amount("Coins")));

        Touch("Seat_0");
        Touch("GetUp");
        // The training was refunded, so the hero gets up at level 1 and not at 12.
        Assert.Equal(1, sib.Level);

        Touch("Skip");
        Touch("Pay");
        Assert.Equal(diamonds - 30, Amount("Diamonds"));
        Assert.False(game.Player.GamingTable!.GetSlot(0).IsOnCooldown(game.Bootstrapper.IocContainer.GetRequiredSingleton<CommandPipeline>().Time));

        Touch("Buy");
        Touch("Pay");
        Assert.Equal((3, diamonds - 130), (game.Player.GamingTable!.GetUnlockedSlotCount(), Amount("Diamonds")));
        // Once for each payment, not for the question before it.
        Assert.Equal(2, World.Find<AudioManager>()!.Logger.LogEntries.Count(sound => sound.DefinitionId == "SFX_Coins"));
        game.AssertIsWell();
    }

    [Fact]
    public void FiveHeroesLendAndNobodyIsLeftToBorrow()
    {
        Visit("Currency{Coins(1)}");
        Touch("Seat_0");
        // With the five lenders alone there is no one to choose, so the touch opens no list, and a
        // line of text explains it.
        Assert.False(PopupController.IsAnyPopupOpen);
        Assert.Equal("A sixth hero could sit here.", World.FindObject("Line")!.Get<Text>()!.Value);
    }

    /// <summary>The five that the player begins with are at level 20 and above.</summary>
    void Visit(string gift)
    {
        game.Enter();
        Send(new ReachMissionCommand(game.Player, 3, 3));
        // Trained before the gift arrives: a hero who comes as the gift stays weak and can borrow.
        Send(new TrainHeroesCommand(game.Player, 20));
        Send(new ReceiveItemsCommand(game.Player, gift));
        game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().EnterAsync("GamingTableState").Forget();
        game.Until(() => game.State == "GamingTableState");
        game.Play(2);
    }

    long Amount(string id) => game.Player.MainInventory.GetAmountWithDefinitionId(id);

    void Touch(string name)
    {
        // Popups open and close over several frames. Without the pause the next touch of a test
        // could come before its button is there.
        game.Touch(name);
        game.Play(3);
    }

    void Send(IModelCommand command) => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(command);
}
