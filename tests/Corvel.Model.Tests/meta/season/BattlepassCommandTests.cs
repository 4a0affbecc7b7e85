/*
 * Checks how battlepass rewards are claimed, unlocked, posted when missed and cleared when a
 * season or pass ends. Progress is simply the amount of the followed currency in the inventory, so
 * tests give gems or points to reach milestones. They then move the session's clock and call
 * Follow, which sends the commands that end, set up and restart passes; moving the clock alone
 * changes nothing.
 */
namespace Corvel.Model.Tests.Meta;

using Corvel.Model.Ged.Shop;
using Corvel.Model.Shop;

/// <summary>A monthly season of two milestones for gems, whose golden side asks for two days in a row.</summary>
public sealed class BattlepassCommandTests
{
    const long Day = 24 * 60 * 60_000;

    PlayerSession session = new(content: CreateContent());

    /// <summary>
    /// Follow runs first so that the season is set up before the 150 gems arrive. That is just
    /// enough for First (150) and short of Second (200).
    /// </summary>
    public BattlepassCommandTests()
    {
        Follow();
        session.Give("Gem", 150);
    }

    [Fact]
    public void ARewardIsPaidOnceAndOnlyToThoseWhoHaveReachedIt()
    {
        Claim("First");
        Assert.Equal(105, Amount("Gold"));
        session = new(session.Save(), CreateContent());
        Refuses("Tried to claim reward of type Free in milestone First but it is already claimed.", () => Claim("First"));
        Refuses("Trying to claim milestone with id: Second that hasn't been reached yet.", () => Claim("Second"));
        Refuses("Tried to claim reward of type Premium in milestone First but premium rewards aren't unlocked.", () => Claim("First", BattlepassMilestoneRewardType.Premium));
        Refuses("Tried to open Milestone Over but Battlepass Last isn't available.", () => Claim("Over"));
        Assert.Equal(105, Amount("Gold"));
    }

    [Fact]
    public void ARewardThatTheInventoryRefusesStaysUnclaimed()
    {
        // 150 + 50 gems reach Second, whose reward takes 900 gold from a player with 100. The
        // claim has to fail as a whole, or the milestone would count as claimed with nothing paid.
        session.Give("Gem", 50);
        Refuses("The inventory refuses the reward.", () => Claim("Second"));
        Assert.False(session.Player.BattlepassModel.IsMilestoneRewardClaimed("Season", "Second.Reward.Free"));
    }

    [Fact]
    public void DaysInARowOpenTheGoldenSideUntilTheSeasonEnds()
    {
        LogIn();
        Refuses("Tried to unlock premium rewards for battlepass Season without achieving regularity.", Unlock);
        Wait(Day);
        LogIn();
        Unlock();
        Claim("First", BattlepassMilestoneRewardType.Premium);
        Assert.Equal(7, Amount("Points"));

        // Thirty days carry the clock past the monthly reset, which shuts the premium side; a
        // single login afterwards is again too few.
        Wait(30 * Day);
        Follow();
        Assert.False(session.Player.BattlepassModel.IsPremiumRewardUnlocked("Season"));
        LogIn();
        Refuses("without achieving regularity", Unlock);
    }

    /// <summary>What lay there comes by post, once, and the next season begins with nothing.</summary>
    [Fact]
    public void ASeasonStartsOverWithItsMonth()
    {
        var reset = session.Player.BattlepassModel.GetResetTimestamp("Season");
        // Stops one millisecond before the reset, where the gems are still 150. The Wait(2) below
        // lands one past it, hence reset + 1 in the letter's id.
        Wait(reset - 1 - session.Services.Time);
        Follow();
        Assert.Equal(150, Amount("Gem"));

        Wait(2);
        Follow();
        Follow();
        var letter = session.Player.Inbox.Items!.Single();
        // With 150 gems just First was reached, and its premium side was locked, so the letter
        // holds its free 5 gold alone. Single also proves that the repeated Follow sent no second
        // letter.
        Assert.Equal(($"Battlepass.Season.MissedRewards.{reset + 1}", "Currency{Gold(5)}", "Battlepass.MissedRewards.Season.Title", "Tam"),
            (letter.Id, letter.Rewards, letter.Title, letter.ShortDescription));
        Assert.Equal(0, Amount("Gem"));
        Assert.True(session.Player.BattlepassModel.GetResetTimestamp("Season") > reset);
    }

    [Fact]
    public void APassThatIsOverLeavesNothingButItsLetter()
    {
        // Last ended long before the session began, so its data is written straight into the
        // model; one point then reaches its milestone Over.
        session.Run(_ => session.Player.BattlepassModel.SetRegularityStartTimestamp("Last", 5));
        session.Give("Points", 1);
        Follow();
        Assert.Equal("Currency{Gold(9)}", session.Player.Inbox.Items!.Single().Rewards);
        Assert.Equal((false, 0), (session.Player.BattlepassModel.ContainsBattlepassData("Last"), Amount("Points")));
    }

    /// <summary>Whoever has set the clock ahead and back again must not wait for the next season for years.</summary>
    [Fact]
    public void AClockThatRanAheadIsForgotten()
    {
        var reset = session.Player.BattlepassModel.GetResetTimestamp("Season");
        Wait(4000 * Day);
        Follow();
        // The trip ahead has emptied the gems. Back in the present, Follow must restore the
        // earlier reset time yet keep the 10 gems given since: treating the correction as another
        // new season would wipe them.
        Wait(-4000 * Day);
        session.Give("Gem", 10);
        Follow();
        Assert.Equal((reset, 10), (session.Player.BattlepassModel.GetResetTimestamp("Season"), Amount("Gem")));
    }

    static IContentManager CreateContent()
    {
        var shop = ContentReader.Read<ShopDataContainer>("""
            {
              'BattlepassDefinition': [
                {'Id': 'Season', 'CurrencyToFollow': 'Gem', 'RecurringType': 'Monthly', 'RequiredRegularityInDays': 2, 'MissedRewardsShortDescriptionLocalizationId': 'Tam'},
                {'Id': 'Last', 'CurrencyToFollow': 'Points', 'EndDate': 10}],
              'BattlepassMilestoneDefinition': [
                {'Id': 'Second', 'BattlepassDefinitionId': 'Season', 'RequiredCurrencyAmount': 200, 'FreeReward': 'Currency{Gold(-900)}'},
                {'Id': 'First', 'BattlepassDefinitionId': 'Season', 'RequiredCurrencyAmount': 150, 'FreeReward': 'Currency{Gold(5)}', 'PremiumReward': 'Currency{Points(7)}'},
                {'Id': 'Over', 'BattlepassDefinitionId': 'Last', 'RequiredCurrencyAmount': 1, 'FreeReward': 'Currency{Gold(9)}'}]
            }
            """);
        shop.Initialize();
        return new FakeContent().With("JsonShopData", shop);
    }

    static void Refuses(string message, Action act) => Assert.Contains(message, Assert.ThrowsAny<Exception>(act).GetBaseException().Message);

    long Amount(string id) => session.Inventory.GetAmountWithDefinitionId(id);

    void Wait(long time) => session.Services.Time += time;

    void LogIn() => session.Send(new SendDailyLoginEventCommand(session.Player.EventRuleBrokerModel, session.Player.LoginModel));

    void Unlock() => session.Send(new UnlockBattlepassPremiumRewardsCommand(session.Player.BattlepassModel, session.Player.LoginModel, "Season"));

    void Claim(string milestone, BattlepassMilestoneRewardType side = BattlepassMilestoneRewardType.Free) =>
        session.Send(new ClaimBattlepassMilestoneRewardCommand(session.Player.BattlepassModel, session.Inventory, session.Player.AvailabilityResolver, milestone, side));

    /// <summary>What happens at each start of the game.</summary>
    void Follow()
    {
        // Expired passes go first, then available ones are set up, then seasons whose time has
        // come start over. The player is read anew at each call because a test may have replaced
        // the session.
        var player = session.Player;
        session.Send(new CleanExpiredBattlepassesCommand(player.BattlepassModel, player.MainInventory, player.Inbox));
        session.Send(new InitializeBattlePassesCommand(player.BattlepassModel, player.AvailabilityResolver));
        session.Send(new ResetRecurringBattlepassesCommand(player.BattlepassModel, player.MainInventory, player.AvailabilityResolver, player.Inbox));
    }
}
