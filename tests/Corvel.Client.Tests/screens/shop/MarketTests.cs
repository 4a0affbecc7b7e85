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
        LookAtIt();
        game.Touch("Confirm");
        // A second touch finds a paper that is on its way out.
        game.Touch("Confirm");
        Wait();
        Assert.Equal((600, 425), (Amount("Coins"), Amount("Xp")));
        // The next one would be too dear; this one was not.
        Assert.DoesNotContain(World.Find<AudioManager>()!.Logger.LogEntries, sound => sound.DefinitionId == "SFX_TooDear");
        game.Touch("Close");
        Wait();

        // What is too dear can still be looked at.
        game.Touch("Buy");
        LookAtIt();
        game.Touch("Confirm");
        Wait();
        Assert.True(PopupController.IsPopupOpen("MessagePopup"));
        Assert.Contains("Coins 600", World.FindObject("Message")!.Get<Text>()!.Value);
        game.GoBack();
        Wait();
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

    /// <summary>The button that pays lies where the one before it was. Nobody hears coins either.</summary>
    [Fact]
    public void TwoQuickTouchesBuyNothing()
    {
        GoToTheMarket(coins: 1_500);
        game.Touch("Buy");
        game.Touch("Confirm");
        Assert.Equal(1_500, Amount("Coins"));
        Assert.DoesNotContain(World.Find<AudioManager>()!.Logger.LogEntries, sound => sound.DefinitionId == "SFX_Coins");
        game.Touch("Cancel");
        Wait();
        Assert.False(PopupController.IsPopupOpen("ShopConfirmation"));
    }

    /// <summary>Which ones those are changes each day, and so does how much is in them.</summary>
    [Fact]
    public void HampersTellHowMuchIsInThemBeforeTheyAreBought()
    {
        GoToTheMarket(diamonds: 10);
        var market = (ShopViewModel)World.Find<ShopPopupController>()!.DataContext!.ViewModelInstance!;
        var basket = market.Products.Single(product => product.Id == "Today_Basket");
        Assert.Equal(3, basket.Items.Sum(hamper => hamper.ItemAmount));
        var inside = new Dictionary<string, int> { ["Hamper_Coins"] = 200, ["Hamper_Xp"] = 50, ["Hamper_Dust"] = 2 };
        Assert.Equal(
            basket.Items.GroupBy(hamper => hamper.DefinitionId).Select(hampers => (hampers.Key["Hamper_".Length..], hampers.Sum(hamper => hamper.ItemAmount) * inside[hampers.Key])),
            basket.Changes.Where(change => change.LabelKey == "Shop.Confirm.Contains").Select(change => (change.DefinitionId, change.After)));
    }

    /// <summary>At four in the morning another guest has the special price. Whoever costs the same as before still comes.</summary>
    [Fact]
    public void APriceOfYesterdayIsPaidOnlyWhereItHoldsToday()
    {
        GoToTheMarket(diamonds: 1_000);
        World.Find<ShopPopupController>()!.SelectShopSection(new() { ShopSectionId = "Guests" });
        game.Play(1);
        InviteOverNight();
        Assert.True(PopupController.IsPopupOpen("MessagePopup"));
        Assert.Equal((1_000, 5), (Amount("Diamonds"), game.Player.MainInventory.Characters.Count()));

        game.GoBack();
        InviteOverNight();
        Assert.Equal((800, 6), (Amount("Diamonds"), game.Player.MainInventory.Characters.Count()));

        void InviteOverNight()
        {
            game.Touch("Invite");
            Wait();
            game.Wait(TimeSpan.FromDays(1));
            game.Play(1);
            game.Touch("Confirm");
            Wait();
        }
    }

    /// <summary>It holds other clothes as soon as the month is over.</summary>
    [Fact]
    public void ATrunkIsNotPaidWhenItHoldsSomethingElseByNow()
    {
        GoToTheMarket(diamonds: 1_000, chapter: 2);
        var shown = LookAtTheTrunk();
        game.Wait(TimeSpan.FromDays(31));
        game.Play(1);
        game.Touch("Confirm");
        Wait();
        Assert.True(PopupController.IsPopupOpen("MessagePopup"));
        Assert.Equal((1_000, 0), (Amount("Diamonds"), Clothes.Count()));
        game.GoBack();
        Assert.NotEqual(shown, LookAtTheTrunk());
    }

    /// <summary>Who had no luck for long has more of it, wherever a trunk is opened next.</summary>
    [Fact]
    public void TheMarketShowsWhatATrunkHoldsSinceTheLastFight()
    {
        GoToTheMarket(diamonds: 1_000, chapter: 2);
        var before = LookAtTheTrunk();
        game.GoBack();
        game.GoBack();
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ => game.Player.GachaModel.SetOrAddMissedPulls("Loot_Clothes", 500)));
        OpenTheMarket();
        var shown = LookAtTheTrunk();
        Assert.NotEqual(before, shown);
        game.Touch("Confirm");
        Wait();
        Assert.Equal(825, Amount("Diamonds"));
        Assert.Equal(shown, Clothes);
    }

    /// <summary>A stall can be a lane of others. One that stays for an hour only begins with the first look at it.</summary>
    [Fact]
    public void ALaneHoldsStallsWhichMayCloseAgain()
    {
        game.Quit();
        game.Install("content/JsonShopData/lane.json", """
            {
              "ShopSectionDefinition": [
                {"Id": "Lane", "ParentId": "GameModeStore", "SortOrder": 0},
                {"Id": "Pies", "ParentId": "Lane", "SortOrder": 1, "DurationInMinutes": 60},
                {"Id": "Nuts", "ParentId": "Lane", "SortOrder": 2}
              ],
              "ShopProductDefinition": [
                {"Id": "Pie", "ShopSectionId": "Pies", "Content": "Currency{Dust(1)}", "GameCurrencyPrice": "Currency{Coins(-100)}"},
                {"Id": "Nut", "ShopSectionId": "Nuts", "Content": "Currency{Dust(2)}", "GameCurrencyPrice": "Currency{Coins(-100)}"}
              ]
            }
            """);
        game.Start();
        GoToTheMarket(coins: 1_000);
        var market = (ShopViewModel)World.Find<ShopPopupController>()!.DataContext!.ViewModelInstance!;
        Assert.Equal(("Lane", "Pies", "Pie"), (market.ActiveSection!.Id, market.ActiveSubSection!.Id, market.Products.Single().Id));
        Assert.InRange(market.SectionEndTime - game.Clock.GetUtcNow().ToUnixTimeMilliseconds(), 59 * 60_000, 60 * 60_000);

        game.Wait(TimeSpan.FromHours(1));
        game.TouchUntil("Journey", "StoryState");
        OpenTheMarket();
        game.Touch("Buy");
        LookAtIt();
        game.Touch("Confirm");
        Wait();
        Assert.Equal(2, Amount("Dust"));
    }

    /// <summary>It is made once, shows itself at the next look at the map, and hangs there until it is taken or its time is over.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ADefeatBringsAnOfferForADay(bool isLate)
    {
        game.Enter();
        game.OpenMission(1, chapter: 2);
        game.Quit();
        game.Start().Enter();
        foreach (var _ in new[] { 1, 2 })
            game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ =>
                game.Player.EventRuleBrokerModel.EnterGameEventEntries([new(GameEvent.CombatEnded, 1, "Story", "Defeat")])));
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Journey", "StoryState");
        game.Until(() => PopupController.IsPopupOpen("ShopSituationalOffer"));
        LookAtIt();
        game.Touch("Cancel");
        Wait();

        if (isLate)
        {
            game.Wait(TimeSpan.FromHours(23));
            game.Play(1);
            game.Touch("Offer");
            Wait();
            game.Wait(TimeSpan.FromHours(1));
            game.Touch("Take");
            game.Until(() => PopupController.IsPopupOpen("MessagePopup"));
            Wait();
            game.GoBack();
            Assert.Null(World.FindObject("Offer"));
        }
        else
        {
            game.Touch("Offer");
            Wait();
            Take("Take");
        }
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Journey", "StoryState");
        Assert.Null(World.FindObject("Offer"));
        Assert.Equal(isLate ? (0, 0) : (1, 1), (Amount("Hamper_Coins"), Amount("Hamper_Xp")));
    }

    [Fact]
    public void AnOfferThatCostsSomethingStaysUntilItIsPaid()
    {
        game.Enter();
        game.OpenMission(1, chapter: 2);
        game.Quit();
        game.Start().Enter();
        var pipeline = game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>();
        pipeline.ExecuteCommand(new TutorialSetItemAmountCommand(game.Player.MainInventory, "Diamonds", 200));
        pipeline.ExecuteCommand(new Script(_ => game.Player.EventRuleBrokerModel.EnterGameEventEntries([new(GameEvent.GachaPull, 1, "Mega")])));
        game.TouchUntil("Heroes", "RosterState");
        game.TouchUntil("Journey", "StoryState");
        game.Until(() => PopupController.IsPopupOpen("ShopSituationalOffer"));
        LookAtIt();
        game.Touch("Buy");
        game.Until(() => PopupController.IsPopupOpen("ShopConfirmation"));
        Wait();
        game.GoBack();
        Wait();
        Assert.Equal((true, 200), (PopupController.IsPopupOpen("ShopSituationalOffer"), Amount("Diamonds")));

        game.Touch("Buy");
        game.Until(() => PopupController.IsPopupOpen("ShopConfirmation"));
        LookAtIt();
        Take("Confirm");
        Assert.Equal((60, 16), (Amount("Diamonds"), Amount("EquipmentUpgradeToken")));
        Assert.False(PopupController.IsAnyPopupOpen);
        Assert.Null(World.FindObject("Offer"));
    }

    /// <summary>Behind the plus at the diamonds.</summary>
    [Fact]
    public void TheHandfulOfDiamondsIsTakenOnceADay()
    {
        game.Enter();
        game.OpenMission(5);
        game.Play(1);
        var before = Amount("Diamonds");
        game.Touch("More");
        game.Until(() => PopupController.IsPopupOpen("Shop"));
        Wait();
        Take("TakeGift");
        Assert.Equal(before + 10, Amount("Diamonds"));
        Assert.Null(World.FindObject("TakeGift"));
        // What costs money is sold nowhere on this machine.
        Assert.Null(World.FindObject("Buy"));
    }

    IEnumerable<string> Clothes => game.Player.MainInventory.Entries.Where(item => item.ItemType == ItemType.Equipment).Select(item => item.DefinitionId).Order();

    IEnumerable<string> LookAtTheTrunk()
    {
        var market = World.Find<ShopPopupController>()!;
        market.SelectShopSection(new() { ShopSectionId = "Month" });
        market.PurchaseShopProduct(new() { ShopProductId = "Month_Trunk" });
        game.Until(() => PopupController.IsPopupOpen("ShopConfirmation"));
        LookAtIt();
        return [.. ((ShopProductViewModel)World.Find<ShopConfirmationPopupController>()!.DataContext!.ViewModelInstance!).Items.Select(item => item.DefinitionId).Order()];
    }

    void GoToTheMarket(long coins = 0, long diamonds = 0, int chapter = 1)
    {
        game.Enter();
        game.OpenMission(5, chapter);
        // Each player is offered other things, and luck must not decide a test.
        game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new Script(_ => ((SeedModel)game.Player.Seed).Initialize(4711)));
        foreach (var (id, amount) in new[] { ("Coins", coins), ("Diamonds", diamonds) })
            game.Bootstrapper.IocContainer.GetRequiredSingleton<ICommandPipeline>().ExecuteCommand(new TutorialSetItemAmountCommand(game.Player.MainInventory, id, amount));
        game.Play(1);
        OpenTheMarket();
    }

    void OpenTheMarket()
    {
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

    /// <summary>Nobody means what has come up under the finger.</summary>
    void LookAtIt() => game.Play(1);

    void Wait()
    {
        game.Play(.2f);
        game.Until(() => !PopupController.TransitionActive);
        game.Play(.5);
    }

    long Amount(string id) => game.Player.MainInventory.GetAmountWithDefinitionId(id);
}
