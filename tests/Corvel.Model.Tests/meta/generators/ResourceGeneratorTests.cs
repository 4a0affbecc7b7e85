/*
 * Tests a generator that fills with goods over time, through commands sent to a player session
 * with small made-up content. The tests move the session's clock by hand, claim or upgrade, and
 * read the result as amounts in the inventory. Where kept progress or a clock set back matters,
 * the session is saved and opened again. Amounts add up within a test, starting from 100 gold, so
 * an extra claim shifts the later figures.
 */
namespace Corvel.Model.Tests.Meta;

public sealed class ResourceGeneratorTests
{
    const long Minute = 60_000;
    const long Hour = 60 * Minute;

    /// <summary>The bakery makes 100 gold an hour and a gem in four, and holds eight hours' worth.</summary>
    PlayerSession session = new(content: CreateContent());

    [Fact]
    public void ANewGeneratorIsFullAndFillsAgain()
    {
        // A new generator counts as full: eight hours give 800 gold on top of the first 100, and
        // two gems.
        Claim();
        Assert.Equal((900, 2), (Amount("Gold"), Amount("Gem")));
        Refuses("Resource Generator claim is on cooldown", Claim);

        session.Services.Time += Minute - 1;
        Refuses("Resource Generator claim is on cooldown", Claim);
        // The cooldown is over when exactly 60 seconds have passed, and these hold one whole coin
        // of 36.
        session.Services.Time += 1;
        Claim();
        Assert.Equal((901, 2), (Amount("Gold"), Amount("Gem")));

        // Ten hours pay no more than the eight it can hold.
        session.Services.Time += 10 * Hour;
        Claim();
        Assert.Equal((1701, 4), (Amount("Gold"), Amount("Gem")));
    }

    [Fact]
    public void ProgressTowardsTheNextPieceIsKept()
    {
        Claim();
        // A coin takes 36 seconds, and 8 have passed since the last. 28 of these 92 count for the third, also after a reload.
        session.Services.Time += 92_000;
        Claim();
        Assert.Equal(902, Amount("Gold"));
        session = session.Restart();
        // The 28 seconds kept and these 80 make 108, three coins. Without the rest there would be
        // two, and 904 in all.
        session.Services.Time += 80_000;
        Claim();
        Assert.Equal(905, Amount("Gold"));
    }

    /// <summary>Whoever has set the clock ahead and back again must not wait until it is that late.</summary>
    [Fact]
    public void AClockThatRanAheadIsForgotten()
    {
        session.Services.Time += 8760 * Hour;
        Claim();
        // With no time given the session opens at its default start, a year before the last claim.
        // One hour from there pays 100 gold.
        session = new(session.Save(), CreateContent());
        session.Services.Time += Hour;
        Claim();
        Assert.Equal((1000, 2), (Amount("Gold"), Amount("Gem")));
    }

    [Fact]
    public void AnUpgradeIsPaidOnceAndMakesMore()
    {
        Refuses("You do not have 'Flour' item to upgrade resource generator", Upgrade);
        session.Give("Flour", 6);
        Claim();
        // The price stands in the row of the level being left: level 1 takes 5 of the 6 flour,
        // level 2 asks for 6.
        Upgrade();
        Refuses("Can't afford to upgrade resource generator: 'Bakery' price 6.000 you have 1", Upgrade);
        Assert.Equal((1, 2), (Amount("Flour"), session.Player.ResourceGenerator.GetGenerator("Bakery")!.Level));

        session.Services.Time += Hour;
        Claim();
        Assert.Equal(1100, Amount("Gold"));

        session.Give("Flour", 5);
        Upgrade();
        Refuses("Trying to upgrade resource generator 'Bakery' Level 3 but next level was not defined", Upgrade);
    }

    [Fact]
    public void LootComesOpenedAndDiffersFromClaimToClaim()
    {
        session.Give("Flour", 11);
        Upgrade();
        Upgrade();
        var found = new HashSet<long>();
        for (var i = 0; i < 10; i++)
        {
            session.Services.Time += 8 * Hour;
            var before = Amount("Apron");
            Claim();
            found.Add(Amount("Apron") - before);
        }
        Assert.Equal(0, Amount("Basket"));
        // The draws are not pinned; two different gains among ten claims are enough.
        Assert.True(found.Count > 1);
    }

    long Amount(string id) => session.Inventory.GetAmountWithDefinitionId(id);

    void Claim() => session.Send(
        new ClaimResourceGeneratorRewardsCommand(session.Player, "Bakery", session.Player.EventRuleBrokerModel));

    void Upgrade() => session.Send(new UpgradeResourceGeneratorCommand(session.Player, "Bakery"));

    /// <summary>
    /// Searches the whole exception text, so a reason given by an inner exception is found too.
    /// </summary>
    static void Refuses(string reason, Action command) => Assert.Contains(reason, Assert.ThrowsAny<Exception>(command).ToString());

    static FakeContent CreateContent() => new FakeContent().WithGameData("""
        'CurrencyDefinition': [{'Id': 'Gold'}, {'Id': 'Gem'}, {'Id': 'Flour'}],
        'ResourceGeneratorDefinition': [
          {'Id': 'B1', 'Name': 'Bakery', 'Level': 1, 'DurationInMinutes': 480, 'ClaimDelayInSeconds': 60, 'UpgradeCostItem': 'Flour', 'UpgradeCostAmount': 5, 'GeneratorRewards0': 'Currency{Gold(100)}', 'Time0': 1, 'GeneratorRewards1': 'Currency{Gem(1)}', 'Time1': 4},
          {'Id': 'B2', 'Name': 'Bakery', 'Level': 2, 'DurationInMinutes': 480, 'UpgradeCostItem': 'Flour', 'UpgradeCostAmount': 6, 'GeneratorRewards0': 'Currency{Gold(200)}', 'Time0': 1},
          {'Id': 'B3', 'Name': 'Bakery', 'Level': 3, 'DurationInMinutes': 480, 'GeneratorRewards0': 'LootDrop{Basket(1)}', 'Time0': 1}]
        """);
}
