/*
 * Checks two payments against the shipped numbers: the refund for a hero who goes back from level
 * 20, and the coins that the basic generator pays after a wait. xUnit makes a new instance for
 * each test, so the two do not share a session. Claim measures a payment as the difference in
 * coins around its two commands.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>What players get back for levels, and from the wireless, with the numbers that they meet.</summary>
public sealed class ShippedPayTests
{
    readonly PlayerSession session = new(content: ShippedContent.Load());

    [Fact]
    public void WhoStartsOverAtLevel20GivesBackWhatTheLevelsHadCost()
    {
        var hero = session.Give("Hero_SibAshdown");
        session.Run(context => hero.SetLevelAndUpdateCharacterNonSerializedFields(20, context.ContentManager.GetCharacterUpgradeProvider()));
        session.Send(new ResetCharacterLevelCommand(hero, session.Inventory, session.Player.Rewards!, session.Player.GamingTable!));

        Assert.Equal(1, hero.Level);
        // Order sorts the pairs by id first, so the expected entries must stand in the order of
        // their names.
        Assert.Equal([("Coins", 4_104), ("Dust", 30), ("Xp", 1_026)], session.Player.Rewards!.Entries.Select(item => (item.DefinitionId, item.Amount)).Order());
    }

    [Fact]
    public void TheWirelessHoldsEightHoursAndWantsAMinuteBetweenTwoVisits()
    {
        session.Run(_ => session.Player.StoryProgressModel.DefaultDifficultyProgress.CurrentMissionNumber = 5);
        Assert.Equal(800, Claim());
        // One millisecond short of a minute, so the claim must still be refused.
        session.Services.Time += 59_999;
        Assert.ThrowsAny<Exception>(() => Claim());
        // Ten hours pay the same 800 as the first claim, which is how the cap shows.
        session.Services.Time += (long)TimeSpan.FromHours(10).TotalMilliseconds;
        Assert.Equal(800, Claim());
    }

    long Claim()
    {
        var before = Coins;
        session.Send(new ClaimResourceGeneratorRewardsCommand(session.Player, session.Content.GetConfigProvider().GetBasicGeneratorName(), session.Player.EventRuleBrokerModel));
        session.Send(new ClaimGenericRewardsCommand(session.Player));
        return Coins - before;
    }

    long Coins => session.Inventory.GetAmountWithDefinitionId("Coins");
}
