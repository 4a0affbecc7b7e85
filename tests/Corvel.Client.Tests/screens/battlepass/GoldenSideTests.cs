namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App;
using Corvel.Engine;
using Corvel.Model;
using Corvel.UI;
using Corvel.UI.Battlepass;
using Orlend.Sdk.Pipeline;

/// <summary>The season's page of somebody who has not come on enough days in a row.</summary>
public sealed class GoldenSideTests : IDisposable
{
    readonly ScreenWorld screens = new("Battlepass");

    public void Dispose() => screens.Dispose();

    [Theory]
    [InlineData(0, "", "400 Diamonds 60 Dust 5 GamerToken")]
    [InlineData(436, "105 Diamonds 30 Dust 1 GamerToken", "400 Diamonds 60 Dust 5 GamerToken")]
    [InlineData(1_200, "400 Diamonds 60 Dust 5 GamerToken", "")]
    public void ATouchOnALockedRewardTellsWhatTheWholeSideHolds(int tickets, string reached, string all)
    {
        var player = screens.Join();
        screens.Services.GetSingleton<CommandPipeline>()!.ExecuteCommand(new TutorialSetItemAmountCommand(player.MainInventory, "BattlePassTicket", tickets));
        screens.Started().GoTo("MetaState", "BattlepassState");

        var locked = World.FindAll<DataContext>().First(card => card.ViewModelInstance is BattlepassMilestoneRewardViewModel { IsBehindLock: true });
        locked.Owner.Find("Card")!.Get<Button>()!.Click();
        ScreenWorld.UntilOpen("BattlepassGoldenSide");

        Assert.Equal((reached, all), (Read("Reached"), Read("All")));
    }

    /// <summary>What a row of the popup shows; nothing while it is hidden.</summary>
    static string Read(string row) => string.Join(' ', (World.FindObject(row)?.AllInChildren<DataContext>() ?? [])
        .Select(shown => ((InventoryItemWithRewardState)shown.ViewModelInstance!).Item).OrderByDescending(item => item.Amount)
        .Select(item => $"{item.Amount} {item.DefinitionId}"));
}
