/*
 * Checks the view model for upgrading a piece of equipment against a real player and command
 * pipeline, without opening its popup. Open gives the player a cap, coins, pieces and thread, and
 * builds the view model on that inventory. The tests then select, send commands through the same
 * pipeline and read the view model again. After a command that changes the inventory,
 * RefreshStacks must be called before the stacks are read.
 */
namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App;
using Corvel.DevTools;
using Corvel.Model;
using Corvel.Model.Equipment;
using Corvel.Tests;
using Corvel.UI.Character;
using Orlend.Sdk.Globalization;
using Orlend.Sdk.Ioc;
using Orlend.Sdk.Pipeline;

/// <summary>A Baker's cap of level 2 wants 20 points and some coins. Plain pieces of level 1 are worth 10.</summary>
public sealed class NeedleAndThreadTests : IDisposable
{
    /// <summary>
    /// The item id of the thread is the name of its enum member, so renaming that member would
    /// change the id used here.
    /// </summary>
    const string Cap = "Gear_EmberHead1", Thread = nameof(CurrencyType.EquipmentUpgradeToken);

    readonly ScreenWorld screens = new();
    readonly PlayerModel player;

    public NeedleAndThreadTests() => player = screens.Join();

    public void Dispose() => screens.Dispose();

    /// <summary>
    /// One thread is worth one point. With 12 thread one piece is added, which makes 22; with 25
    /// only 20 are taken and no piece; with 4 and a single piece the sum is 14, so everything is
    /// chosen and the button stays away.
    /// </summary>
    [Theory]
    [InlineData(12, 2, 12, 1)]
    [InlineData(0, 2, 0, 2)]
    [InlineData(25, 2, 20, 0)]
    [InlineData(4, 1, 4, 1)]
    public void TheChoiceTakesThreadBeforeClothesAndNoMoreThanItNeeds(int thread, int pieces, int takenThread, int takenPieces)
    {
        var upgrade = Open(thread, pieces);
        upgrade.AutoSelect();
        Assert.Equal((takenThread, takenPieces), (upgrade.SelectedTokenCount, upgrade.GetSelectedItems().Count()));
        Assert.Equal(takenThread + 10 * takenPieces >= 20, upgrade.ShouldShowUpgradeButton);
    }

    [Fact]
    public void WhatIsTooMuchComesBackAsThread()
    {
        var upgrade = Open(thread: 12, pieces: 2);
        upgrade.AutoSelect();
        // The choice is 12 thread and one piece, 22 points in all, which is 2 more than the cap
        // needs.
        Send(new UpgradeEquipmentCommand(upgrade.TargetEquipment, upgrade.GetSelectedItems(), (int)upgrade.SelectedTokenCount, player.MainInventory, player.EventRuleBrokerModel));
        // The stacks still show the inventory from before the command until they are refreshed.
        upgrade.RefreshStacks();
        // All 12 threads are spent and the 2 points too many return as thread. Two stacks remain:
        // the thread and the piece that was not chosen.
        Assert.Equal((3, 2, 2), (upgrade.TargetEquipment.Level, player.MainInventory.GetAmountWithDefinitionId(Thread), upgrade.Stacks.Count));
        Assert.Equal(0, upgrade.TotalSelectedTokenCount);
    }

    [Fact]
    public void NobodyIsUndressedForItAndThreadAlwaysHasItsPlace()
    {
        var upgrade = Open(thread: 0, pieces: 2);
        var bram = (InventoryItem)player.MainInventory.FindCharactersByDefinitionId("Hero_BramTolliver").First();
        // Index 0 belongs to the thread even when the player has none, so clothes begin at 1.
        var worn = upgrade.Stacks[1].Item;
        Send(new EquipItemCommand(player.MainInventory, bram, worn, player, worn.EquipmentSlot));
        upgrade.RefreshStacks();

        Assert.True(upgrade.Stacks[0].IsEquipmentToken);
        // Neither the piece that bram now wears nor the cap itself may be offered as material.
        Assert.DoesNotContain(worn, upgrade.Stacks.SelectMany(stack => stack.Items));
        Assert.DoesNotContain(upgrade.TargetEquipment, upgrade.Stacks.SelectMany(stack => stack.Items));
        var last = upgrade.Stacks[^1];
        // One of the two pieces is worn, so the last stack holds one. Its usage stops at 0 when
        // lowered and at 1 when raised twice.
        last.TryToDecreaseStackUsage();
        Assert.Equal("0/1", last.StackAmounts);
        last.TryToIncreaseStackUsage();
        last.TryToIncreaseStackUsage();
        Assert.Equal("1/1", last.StackAmounts);
    }

    /// <summary>The needle takes two seconds, and a message from outside may take anything meanwhile.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("Coins", false)]
    [InlineData(Thread, false)]
    [InlineData("Gear_EmberLegs1", false)]
    public void WhatHasGoneSinceTheChoiceIsNotedBeforeTheNeedle(string gone, bool isStillPossible)
    {
        var upgrade = Open(thread: 12, pieces: 1);
        // The choice is made while everything is still there: 12 thread and the one piece. Each
        // row then takes away one thing that the upgrade needs, except the first, which takes
        // nothing.
        upgrade.AutoSelect();
        if (gone.Length > 0)
            screens.Services.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ => player.MainInventory.Remove(player.MainInventory.FindInventoryItem(gone)!)));
        Assert.Equal(isStillPossible, upgrade.IsStillPossible);
    }

    [Fact]
    public void WhoGivesTooMuchSeesAFullBar()
    {
        var upgrade = Open(thread: 30, pieces: 0);
        // Unlike AutoSelect, this takes all 30 although 20 would do. The text shows the true
        // number, while the bar stops at 1 instead of 1.5.
        upgrade.Stacks[0].SelectFullAmount();
        Assert.Equal((1, "30/20"), (upgrade.BarProgress, upgrade.CurrentSelectedTokens));
    }

    [Fact]
    public void AtTheHighestLevelNothingIsForSale()
    {
        var upgrade = Open(thread: 100, pieces: 0, level: 10);
        // At level 10 there is no cost, and CanAfford is false in spite of 100 thread and 1000
        // coins. The values of the next level are 0.
        Assert.Null(upgrade.Cost);
        Assert.Equal((true, false, false, 0, 0), (upgrade.IsMaxLevel, upgrade.CanAfford, upgrade.ShouldShowUpgradeButton, upgrade.NextAttack, upgrade.NextHealth));
    }

    EquipmentUpgradeViewModel Open(int thread, int pieces, int level = 2)
    {
        // Doubled braces are literal ones, so the gift reads
        // Equipment{Gear_EmberHead1(1)[level:2]};Currency{Coins(1000)}.
        Send(new ReceiveItemsCommand(player, $"Equipment{{{Cap}(1)[level:{level}]}};Currency{{Coins(1000)}}"));
        // Single needs the cap to be the only piece of its level. It is looked up before the other
        // pieces are given, so they cannot get in its way.
        var cap = player.MainInventory.Equipment.Single(piece => piece.Level == level);
        if (pieces > 0) Send(new ReceiveItemsCommand(player, $"Equipment{{Gear_EmberLegs1({pieces})}}"));
        if (thread > 0) Send(new ReceiveItemsCommand(player, $"Currency{{{Thread}({thread})}}"));
        return new(player, cap, screens.Services.GetRequiredSingleton<MetricPrefixFormatter>(), screens.Services.GetRequiredSingleton<ICommandPipeline>().ContentManager!);
    }

    void Send(Orlend.Sdk.ModelFramework.IModelCommand command) => screens.Services.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(command);
}
