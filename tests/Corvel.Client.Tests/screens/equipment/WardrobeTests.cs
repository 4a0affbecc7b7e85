/*
 * Plays the page of hero details, with its wardrobe and upgrade popups, in the whole game. Visit
 * has to come first in a test: it enters the game, hands out the gift, fills bram and rival, and
 * opens the page with both in a carousel. After that the tests touch buttons by name and compare
 * the player's inventory and the open popups. Where one name is on several buttons, the wanted one
 * is renamed first, so that the touch finds it.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;
using Corvel.DevTools;
using Corvel.Engine;
using Corvel.Model;
using Corvel.UI;
using Corvel.UI.Character;
using Orlend.Sdk.Ioc;
using Orlend.Sdk.Pipeline;
using Orlend.Sdk.StateManagement;
using Orlend.Sdk.StateManagement.Dravo;

/// <summary>The player dresses two heroes of one craft in the whole game.</summary>
public sealed class WardrobeTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();
    /// <summary>
    /// Both are null until Visit has run. They share one definition, so the same clothes fit both.
    /// </summary>
    InventoryItem bram = null!, rival = null!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void ACapGoesFromHeadToHeadAndGetsBetter()
    {
        Visit("Equipment{Gear_EmberHead1(1),Gear_EmberLegs1(1),Gear_TideHead1(1)}");
        var cap = game.Player.MainInventory.Equipment.Single(piece => piece.DefinitionId == "Gear_EmberHead1");
        Touch("Head");
        // The player owns two caps, but only the one of the hero's craft is offered.
        Assert.Single(World.FindAll<Button>(), button => button.Owner.Name == "Wear");
        Touch("Wear");
        Assert.Same(cap, bram.GetEquipmentAtSlot(EquipmentSlot.Head));
        game.GoBack();

        // Another one wants it, too.
        Touch("NextHero");
        Touch("Head");
        Touch("Wear");
        // It is the same piece, so putting it on rival takes it off bram.
        Assert.Null(bram.GetEquipmentAtSlot(EquipmentSlot.Head));
        Assert.Same(cap, rival.GetEquipmentAtSlot(EquipmentSlot.Head));
        game.GoBack();

        Touch("Head");
        // With something in the slot, the touch leads to its details; with an empty slot it led to
        // the selection.
        Assert.True(PopupController.IsPopupOpen("EquipmentDetails"));
        Touch("Upgrade");
        Touch("NotYet");
        // NotYet leaves the cap as it was and the upgrade popup open, since Auto is touched next.
        Assert.Equal(1, cap.Level);
        Touch("Auto");
        // The details below have an Upgrade button as well. The search is limited to the upper
        // popup and the button gets a name of its own.
        World.FindObject("EquipmentUpgrade")!.AllInChildren<Button>().Single(button => button.Owner.Name == "Upgrade").Owner.Name = "Sew";
        // Touched through the game itself, because the local Touch would let 2.5 seconds pass and
        // the needle would be done.
        game.Touch("Sew");
        game.Play(.5);
        // Half a second in, the needle is still at work. The popup must refuse to close, and the
        // upgrade must still reach level 2.
        World.Find<EquipmentUpgradePopupController>()!.ClosePopup(null);
        game.Play(4);
        Assert.Equal(2, cap.Level);
        Assert.True(PopupController.IsPopupOpen("EquipmentUpgrade"));
        game.GoBack();

        // What the wardrobe takes off has no details any more.
        Touch("Change");
        World.FindObject("EquipmentSelection")!.AllInChildren<Button>().Single(button => button.Owner.Name == "TakeOff").Owner.Name = "Away";
        Touch("Away");
        Assert.Null(rival.GetEquipmentAtSlot(EquipmentSlot.Head));
        // Taking the cap off closes the selection and also the details beneath it.
        Assert.False(PopupController.IsAnyPopupOpen);
        game.AssertIsWell();
    }

    [Fact]
    public void TheOtherPlacesAreInTheWardrobeToo()
    {
        Visit("Equipment{Gear_EmberHead1(1),Gear_EmberLegs1(1)}");
        Touch("Head");
        // The page below has a Legs button, too, so the one within the selection is renamed.
        World.FindObject("EquipmentSelection")!.AllInChildren<Button>().Single(button => button.Owner.Name == "Legs").Owner.Name = "OtherPlace";
        Touch("OtherPlace");
        Touch("Wear");
        // The wardrobe was opened for the head, but the piece went to the legs and the head stayed
        // bare.
        Assert.Equal((null, "Gear_EmberLegs1"), (bram.GetEquipmentAtSlot(EquipmentSlot.Head), bram.GetEquipmentAtSlot(EquipmentSlot.Legs)?.DefinitionId));
    }

    [Fact]
    public void AFullWardrobeKeepsNobodyAtTheNeedle()
    {
        // One piece of each kind in the shipped content, so the upgrade has a long list of stacks
        // to deal with.
        var kinds = ShippedContent.Load().GetGameData().EquipmentItemDefinitions.Select(piece => $"{piece.Id}(1)");
        Visit("Currency{EquipmentUpgradeToken(100),Coins(5000)}");
        Send(new ReceiveItemsCommand(game.Player, $"Equipment{{{string.Join(',', kinds)}}}"));
        var cap = game.Player.MainInventory.Equipment.Single(piece => piece.DefinitionId == "Gear_EmberHead1");
        // Dresses bram by command, so that the touch on Head leads straight to the details.
        Send(new EquipItemCommand(game.Player.MainInventory, bram, cap, game.Player, EquipmentSlot.Head));
        Touch("Head");
        Touch("Upgrade");
        Touch("Auto");
        World.FindObject("EquipmentUpgrade")!.AllInChildren<Button>().Single(button => button.Owner.Name == "Upgrade").Owner.Name = "Sew";
        game.Touch("Sew");
        // Long enough for the needle to finish. From then on GoBack closes the popup, which it
        // must not do during the work.
        game.Play(3.5);
        Assert.Equal(2, cap.Level);
        game.GoBack();
        Assert.False(PopupController.IsPopupOpen("EquipmentUpgrade"));
    }

    [Fact]
    public void WhoStartsOverKeepsTheClothesAndGetsEverythingBackOnce()
    {
        Visit("Currency{Coins(5000),Xp(5000)}");
        // Read after the gift and before the first level is paid, so it is the sum that must come
        // back.
        var coins = Coins;
        for (var level = 1; level < 4; level++) Touch("LevelUp");
        Assert.Equal(4, bram.Level);
        Touch("StartOver");
        Touch("Confirm");
        Assert.True(PopupController.IsPopupOpen("GenericRewards"));
        Touch("Claim");
        game.Play(3);
        // Back at level 1 with exactly the coins from before: less would be a loss, more would
        // mean a second refund.
        Assert.Equal((1, coins), (bram.Level, Coins));
        Assert.False(PopupController.IsAnyPopupOpen);
    }

    [Fact]
    public void ANewPowerIsAnnouncedBeforeItsLevelIsPaid()
    {
        Visit("Currency{Coins(5000),Xp(5000),Dust(500)}");
        // Brings bram to level 9, one step before the level that has a new power.
        Send(new TrainHeroesCommand(game.Player, 9, bram.DefinitionId));
        Touch("LevelUp");
        // The touch opens the announcement instead of paying. Leaving it keeps level 9; only
        // Confirm leads to 10.
        Assert.True(PopupController.IsPopupOpen("KeyLevelDetails"));
        game.GoBack();
        Assert.Equal(9, bram.Level);
        Touch("LevelUp");
        Touch("Confirm");
        Assert.Equal(10, bram.Level);
    }

    [Fact]
    public void ArrowsForgetWhoHasLeftAndThePageGoesWithItsHero()
    {
        Visit("Currency{Coins(1)}");
        Touch("PromoteTab");
        // The carousel was built with both heroes and still holds rival when he leaves the
        // inventory.
        Leave(rival);
        Touch("PromoteHero");
        // With rival gone there is no partner for a promotion, so the touch stays on this page.
        Assert.Equal("CharacterDetailsState", game.State);
        Send(new ReceiveItemsCommand(game.Player, "Character{Hero_BramTolliver(1)}"));
        game.TouchUntil("PromoteHero", "CharacterPromotionState");
        game.GoBack();
        Touch("NextHero");
        // The newly given hero was never in the carousel and rival has left, so the arrow comes
        // back to bram.
        Assert.Same(bram, World.Find<CharacterDetailsViewController>()!.SelectedCharacter);

        game.TouchUntil("PromoteHero", "CharacterPromotionState");
        // bram leaves while the promotion page lies above his details. Going back finds no hero to
        // show and ends in StoryState.
        Leave(bram);
        game.GoBack();
        game.Until(() => game.State == "StoryState");
    }

    long Coins => game.Player.MainInventory.GetAmountWithDefinitionId("Coins");

    /// <summary>
    /// Removes the hero from inside a command, as the pipeline would, but with none of the effects
    /// of a real farewell.
    /// </summary>
    void Leave(InventoryItem hero) => Send(new Corvel.Tests.Script(_ => game.Player.MainInventory.Remove(hero)));

    void Visit(string gift)
    {
        game.Enter();
        Send(new ReachMissionCommand(game.Player, 3, 1));
        Send(new ReceiveItemsCommand(game.Player, "Character{Hero_BramTolliver(1)}"));
        Send(new ReceiveItemsCommand(game.Player, gift));
        // One hero was given just above, and the second element must exist as well, so the player
        // has to own another one by now.
        InventoryItem[] heroes = [.. game.Player.MainInventory.FindCharactersByDefinitionId("Hero_BramTolliver").Cast<InventoryItem>()];
        (bram, rival) = (heroes[0], heroes[1]);
        // The task is not awaited, because it needs the game to be played; Until does that.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<IStateMachine>().EnterAsync("CharacterDetailsState", new Carousel<InventoryItem>(heroes)).Forget();
        game.Until(() => game.State == "CharacterDetailsState");
        game.Play(2);
        // Several buttons are called Tab. Those from the third on become PromoteTab, so that a
        // touch by name cannot hit the first two.
        foreach (var tab in World.FindAll<Button>().Where(button => button.Owner.Name == "Tab").Skip(2)) tab.Owner.Name = "PromoteTab";
    }

    void Touch(string name)
    {
        game.Touch(name);
        // Gives popups time to open or close. Where a test depends on a shorter time it calls
        // game.Touch instead.
        game.Play(2.5);
    }

    void Send(Orlend.Sdk.ModelFramework.IModelCommand command) => game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(command);
}
