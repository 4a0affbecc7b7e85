namespace Corvel.Client.Tests.Screens;

using Corvel.Client.Tests.App.Boot;
using Corvel.Engine;
using Corvel.Model;
using Corvel.UI;
using Orlend.Sdk.Ioc;
using Orlend.Sdk.Pipeline;
using Orlend.Sdk.StateManagement.Dravo;

/// <summary>A walk over the market, by touches.</summary>
public sealed class MarketTests : IDisposable
{
    readonly InstalledGame game = new InstalledGame().Start();
    readonly Stage stage = new();

    public MarketTests() => World.Current.Picture = stage;

    public void Dispose()
    {
        game.Dispose();
        stage.Dispose();
    }

    [Fact]
    public void ADayAtTheMarketIsPaidOnceAndStartsOverBeforeThePlayersEyes()
    {
        GoToTheMarket(coins: 1_500);
        Take("TakeGift");
        Assert.Equal((1_800, 125), (Amount("Coins"), Amount("Xp")));
        Assert.Null(World.FindObject("TakeGift"));

        game.Touch("Buy");
        Wait();
        game.Touch("Confirm");
        // A second touch finds a paper that is on its way out.
        game.Touch("Confirm");
        Wait();
        Assert.Equal((600, 425), (Amount("Coins"), Amount("Xp")));
        game.Touch("Close");
        Wait();

        game.Touch("Buy");
        Wait();
        Assert.True(PopupController.IsPopupOpen("MessagePopup"));
        Assert.Contains("Coins 600", World.FindObject("Message")!.Get<Text>()!.Value);
        game.GoBack();
        Wait();

        game.Wait(TimeSpan.FromDays(1));
        game.Play(1);
        Take("TakeGift");
        Assert.Equal(900, Amount("Coins"));

        game.TouchUntil("Journey", "StoryState");
        Wait();
        Assert.False(PopupController.IsPopupOpen("Shop"));
    }

    /// <summary>At four in the morning another guest has the special price.</summary>
    [Fact]
    public void APriceOfYesterdayIsNotPaid()
    {
        GoToTheMarket(diamonds: 1_000);
        World.Find<ShopPopupController>()!.SelectSection(new() { Id = "Guests" });
        game.Play(1);
        game.Touch("Invite");
        Wait();
        game.Wait(TimeSpan.FromDays(1));
        game.Play(1);
        game.Touch("Confirm");
        Wait();
        Assert.True(PopupController.IsPopupOpen("MessagePopup"));
        Assert.Equal((1_000, 5), (Amount("Diamonds"), game.Player.MainInventory.Characters.Count()));
    }

    void GoToTheMarket(long coins = 0, long diamonds = 0)
    {
        game.Enter();
        game.OpenMission(5);
        foreach (var (id, amount) in new[] { ("Coins", coins), ("Diamonds", diamonds) })
            game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new TutorialSetItemAmountCommand(game.Player.MainInventory, id, amount));
        game.Play(1);
        game.Touch("Market");
        game.Until(() => PopupController.IsPopupOpen("Shop"));
        Wait();
    }

    void Take(string button)
    {
        game.Touch(button);
        Wait();
        game.Touch("Close");
        Wait();
    }

    void Wait()
    {
        game.Play(.2f);
        game.Until(() => !PopupController.TransitionActive);
    }

    long Amount(string id) => game.Player.MainInventory.GetAmountWithDefinitionId(id);
}
