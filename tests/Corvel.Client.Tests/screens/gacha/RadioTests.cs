/*
 * Opens the radio above the summoning page, declines an offer once and then buys it. Each time the
 * diamonds in the inventory are compared with the text of the purse on the page below, which must
 * follow without the page being opened again. Open waits for the popup that a touch should bring,
 * so a missing step fails where it happens.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;
using Corvel.DevTools;
using Corvel.Engine;
using Orlend.Sdk.StateManagement.Dravo;

/// <summary>The player listens to the radio above the page on which heroes are called.</summary>
public sealed class RadioTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheRadioAsksBeforeItSellsAndThePurseBelowFollows()
    {
        game.Enter();
        Send(new ReachMissionCommand(game.Player, 4, 1));
        Send(new TutorialSetItemAmountCommand(game.Player.MainInventory, "Diamonds", 1200));
        game.TouchUntil("Summon", "BasementState");
        // The button is called Music on the page. Single makes sure there is just one before it is
        // renamed.
        World.FindAll<Button>().Single(button => button.Owner.Name == "Music").Owner.Name = "Radio";
        Open("Radio", "RadioOffers");
        Open("Answer", "RadioOfferConfirmation");
        game.GoBack();
        // Leaving the confirmation costs nothing. The purse parts its thousands with a thin space,
        // U+2009.
        Assert.Equal((1200, "1\u2009200"), (Diamonds, Purse));

        Open("Answer", "RadioOfferConfirmation");
        Open("Confirm", "ShopRewards");
        game.Play(1.5);
        // The offer costs 100. The game is played a little first, so that the purse can catch up
        // with the inventory.
        Assert.Equal((1100, "1\u2009100"), (Diamonds, Purse));
    }

    long Diamonds => game.Player.MainInventory.GetAmountWithDefinitionId("Diamonds");

    /// <summary>
    /// The purse is recognised by its amount, so exactly one may hold more than 1000. That is true
    /// of the diamonds with 1200 and still with 1100; a start of 1100 or less would lose it after
    /// the purchase.
    /// </summary>
    static string Purse => World.FindObject("Purses")!.AllInChildren<PurseBinding>().Single(purse => purse.GetValueFromDataContext<long>() > 1000).Get<Text>()!.Value;

    void Open(string name, string popup)
    {
        game.Touch(name);
        game.UntilSeen(popup);
    }

    void Send(IModelCommand command) => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(command);
}
