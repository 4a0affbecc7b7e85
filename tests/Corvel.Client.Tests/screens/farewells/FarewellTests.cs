/*
 * Walks from the roster by way of the promotion page to the farewells, sends heroes away and
 * returns. The local Touch lets two seconds pass after each touch, while game.Touch lets none pass
 * of its own accord; the test uses the difference to tell a meant answer from an accidental one.
 * The number of heroes is compared after each step, so it shows at which touch they really leave.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.UI.Character;

/// <summary>Heroes who are not needed any more leave in the whole game.</summary>
public sealed class FarewellTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhoHasAllStarsLeavesForPortraitsAndNobodyIsAskedTwice()
    {
        game.Enter();
        Send(new ReachMissionCommand(game.Player, 4, 3));
        Send(new ReceiveItemsCommand(game.Player, "Character{Hero_OskBarrow(2)[rarity:Excellent][level:5],Hero_UnaSallow(1)}"));
        // Counted after the gifts, so that only the farewell can change the numbers.
        var (coins, heroes) = (Amount("Coins"), game.Player.MainInventory.Characters.Count());
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Promote", "CharacterPromotionState");
        game.TouchUntil("Farewell", "ScrapState");

        // Nobody is chosen yet.
        Touch("SayFarewell");
        // Without a choice the touch brings this notice.
        Assert.Equal("Choose one more hero.", game.Bootstrapper.IocContainer.GetRequiredSingleton<NotificationBehaviour>().Text!.Value);

        Touch("ChooseAll");
        Touch("SayFarewell");
        // Leaves the question unanswered; the next assertion shows that nobody has gone.
        game.GoBack();
        game.Play(2);
        Assert.Equal(heroes, game.Player.MainInventory.Characters.Count());

        // A second touch right after the first was not meant for the question.
        game.Touch("SayFarewell");
        // Comes at once after the touch that opens the question and must not count as an answer.
        // Four seconds later everybody is still there and the question is still open for the
        // Confirm that follows.
        game.Touch("Confirm");
        game.Play(4);
        Assert.Equal(heroes, game.Player.MainInventory.Characters.Count());
        Touch("Confirm");
        game.Until(() => PopupController.IsPopupOpen("GenericRewards"));
        game.Play(3);
        Touch("Claim");
        game.Play(3);
        // ChooseAll took two heroes, and together they brought 80 portraits.
        Assert.Equal((heroes - 2, 80), (game.Player.MainInventory.Characters.Count(), Amount("Shard_TornPortrait")));
        Assert.True(Amount("Coins") > coins);
        game.GoBack();
        Assert.Equal("CharacterPromotionState", game.State);
        game.GoBack();
        game.Until(() => game.State == "RosterState");
        game.AssertIsWell();
    }

    long Amount(string id) => game.Player.MainInventory.GetAmountWithDefinitionId(id);

    void Send(IModelCommand command) => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(command);

    /// <summary>
    /// The pause also makes the question old enough to accept a Confirm.
    /// </summary>
    void Touch(string name)
    {
        game.Touch(name);
        game.Play(2);
    }
}
