/*
 * Hands the player a fixed set of things by command and then opens them on the inventory screen.
 * Open finds a thing by the last text on its button and touches it by its object name; Touch then
 * plays three seconds so that the screen can follow. Results are checked twice, in the texts on
 * the screen and in the amounts of the player's inventory.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;
using Corvel.DevTools;
using Corvel.Engine;
using Orlend.Sdk.Ioc;
using Orlend.Sdk.Pipeline;
using Orlend.Sdk.StateManagement.Dravo;

/// <summary>The player looks through the house, and opens what can be opened.</summary>
public sealed class ThingsTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();

    public void Dispose() => game.Dispose();

    [Fact]
    public void HampersAndPortraitsAreOpenedAndTheRestStays()
    {
        game.Enter();
        Send(new ReachMissionCommand(game.Player, 2, 1));
        Send(new ReceiveItemsCommand(game.Player, "Shard{Shard_TornPortrait(45)};Equipment{Gear_EmberHead1(1)};ResourceGenerator{Hamper_Coins(3)};Currency{PortalToken(1)}"));
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Things", "InventoryState");
        var (coins, heroes) = (Coins, game.Player.MainInventory.Characters.Count());

        Open("Portal valve");
        Assert.Equal("You have 1.", Shown("Owned"));
        Touch("Close");

        Open("Torn portrait");
        // Two calls turn 45 shards into two heroes and leave 5, so one hero costs 20, and 2 is the
        // most that 45 can pay for.
        Assert.Equal("2", Shown("Selected"));
        Touch("Call");
        Touch("Claim");
        Assert.Equal((heroes + 2, 5L), (game.Player.MainInventory.Characters.Count(), Amount("Shard_TornPortrait")));
        Assert.False(PopupController.IsAnyPopupOpen);

        Open("Hamper");
        Touch("Less");
        Assert.Equal("2", Shown("Selected"));
        // The promised sum is read before the hampers are opened, so that the coins can be
        // compared with it afterwards. This parse takes digits without group separators.
        var promised = long.Parse(World.FindObject("Money")!.AllInChildren<Text>().Last(text => text.Owner.ActiveInTree).Value, System.Globalization.CultureInfo.InvariantCulture);
        Touch("Open");
        Touch("Claim");
        Assert.Equal((coins + promised, 1L), (Coins, Amount("Hamper_Coins")));
        Assert.Equal("0", Shown("Selected"));
        // With nothing selected the touch must do nothing: the third hamper stays.
        Touch("Open");
        Assert.Equal(1, Amount("Hamper_Coins"));
        game.GoBack();

        // Several buttons are named Tab and touches go by name, so the second one gets a name of
        // its own.
        World.FindAll<Button>().Where(button => button.Owner.Name == "Tab").ElementAt(1).Owner.Name = "ClothesTab";
        Touch("ClothesTab");
        Assert.Equal(["Baker's cap"], World.FindAll<Button>().Where(button => button.Owner.Name.StartsWith("Thing_", StringComparison.Ordinal)).Select(NameOf));
        game.AssertIsWell();
    }

    long Coins => Amount("Coins");

    long Amount(string id) => game.Player.MainInventory.GetAmountWithDefinitionId(id);

    void Open(string name) => Touch(World.FindAll<Button>().First(button => button.Owner.Name.StartsWith("Thing_", StringComparison.Ordinal) && NameOf(button) == name).Owner.Name);

    static string NameOf(Button thing) => thing.Owner.AllInChildren<Text>().Last().Value;

    static string Shown(string name) => World.FindObject(name)!.Get<Text>()!.Value;

    void Touch(string name)
    {
        game.Touch(name);
        game.Play(3);
    }

    void Send(Orlend.Sdk.ModelFramework.IModelCommand command) => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(command);
}
