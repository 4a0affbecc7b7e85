/*
 * Checks a table that lends a seated hero the level of the fifth best hero, and the seats
 * themselves: their rest, their price and their limit. The constructor builds a roster with known
 * levels and refreshes the table, and the tests then act through Seat, Leave, Skip and Unlock,
 * which send one command each. Gold is followed throughout, starting at 100, because seating a
 * levelled hero pays some back while skipping a rest and unlocking a seat cost some.
 */
namespace Corvel.Model.Tests.Meta;

using Corvel.Model.Inventory.SupportCommands;

public sealed class GamingTableTests
{
    const long Day = 86_400_000;

    readonly PlayerSession session = new(content: CreateContent());
    readonly InventoryItem weak;
    readonly InventoryItem strong;

    public GamingTableTests()
    {
        // With the two of a new player there are eight heroes; the weakest of the five best has level 6.
        strong = Hero(level: 9);
        foreach (var level in new[] { 8, 8, 7, 6 })
            Hero(level);
        weak = Hero(level: 4);
        // The levels were set directly and not by a command, so the table has to be told to work
        // out the level it lends.
        session.Run(context => Table.RefreshEffectiveLevel(session.Inventory, context.ContentManager.GetCharacterUpgradeProvider()));
    }

    GamingTableModel Table => session.Player.GamingTable;

    long Gold => session.Inventory.GetAmountWithDefinitionId("Gold");

    [Fact]
    public void AWeakHeroBorrowsTheLevelOfTheFifthBest()
    {
        Seat(weak);
        // Seating the hero of level 4 brings 40 gold.
        Assert.Equal((6, 140), (weak.Level, Gold));

        // Weak shows level 6 as well and has to be left out. The list is fixed before the levels
        // change. Afterwards the five best are 9, 8, 8, 7 and 7, so the table lends 7.
        foreach (var hero in session.Inventory.Characters.Cast<InventoryItem>().Where(hero => hero.Level == 6 && hero != weak).ToList())
            session.Send(new LevelUpCharacterCommand(session.Inventory, session.Player, hero, session.Player.EventRuleBrokerModel));
        Assert.Equal(7, weak.Level);

        Leave(0);
        // He goes back to level 1 and not to the 4 he was paid for. The 10 gold missing from 140
        // went into the other hero's level.
        Assert.Equal((1, 130), (weak.Level, Gold));
    }

    /// <summary>Only heroes of level 1 are left to be the fifth best.</summary>
    [Theory]
    [InlineData("pays for a promotion")]
    [InlineData("is let go")]
    [InlineData("is taken away")]
    public void WhoeverLeavesTheRosterLendsNoLevelAnyMore(string way)
    {
        // Once the fifth has gone, the heroes not at the table have levels 9, 8, 8, 7, 1 and 1.
        Seat(weak);
        var fifth = session.Inventory.Characters.Cast<InventoryItem>().Single(hero => hero.Level == 6 && hero != weak);
        // The only scrap exchange in the content is for rarity 2, so the hero is raised before he
        // can be let go.
        if (way == "is let go")
            session.Run(context => fifth.SetRarityAndUpdateCharacterNonSerializedFields(Rarity.Great, context.ContentManager.GetCharacterUpgradeProvider()));
        // The support command picks by level and name, and weak is also a Marta who shows level 6.
        // The hero with a level of his own must be the one to go.
        session.Send(way switch
        {
            "pays for a promotion" => new RarityUpCharacterModelCommand(session.Player, [new RarityUpStep(strong, [fifth])]),
            "is let go" => new ScrapCharactersCommand(session.Inventory, [fifth], session.Player.EventRuleBrokerModel, session.Player, session.Player.Rewards!),
            _ => (ModelCommand)new RemovePlayerItemsSupportCommand(session.Player, "Level:6, Character:Marta", 1),
        });
        Assert.DoesNotContain(fifth, session.Inventory.Characters);
        Assert.Equal(1, weak.Level);
    }

    [Fact]
    public void NobodyIsPaidForTwice()
    {
        Seat(weak);
        Refuses("is already seated", () => Seat(weak));
        Refuses("is one of the 5 best", () => Seat(strong));
        Refuses("Trying to add a non character item", () => Seat(session.Give("Apron")));
        // Just the first seating has paid, and the strong hero keeps his level.
        Assert.Equal((1, 140, 9), (Table.GetFilledSlotCount(), Gold, strong.Level));
    }

    [Fact]
    public void ASeatRestsForADayUnlessThePlayerPays()
    {
        // The two heroes a new player starts with; seating them brings no gold, as they have no
        // levels to pay back.
        var others = session.Inventory.Characters.Cast<InventoryItem>().Where(hero => hero.Level == 1).ToList();
        Seat(weak);
        Seat(others[0]);
        Leave(0);
        // After exactly one day the seat still rests, and the other one is taken.
        session.Services.Time += Day;
        Refuses("No open and available slot index available", () => Seat(others[1]));

        Skip();
        // 100 + 40 for the seated hero - 30 for the skip.
        Assert.Equal(110, Gold);
        Seat(others[1]);
        Leave(0);
        // One millisecond more than a day ends the rest, so there is nothing left to skip and the
        // seat can be used.
        session.Services.Time += Day + 1;
        Refuses("slot was not on cooldown", Skip);
        Seat(others[1]);
    }

    /// <summary>Whoever has set the clock ahead and back again must not wait until it is that late.</summary>
    [Fact]
    public void AClockThatRanAheadIsForgotten()
    {
        Seat(weak);
        // The rest begins a year ahead, but the save is opened at the usual start time. Loading
        // must cut the end back to one day from then.
        session.Services.Time += 365 * Day;
        Leave(0);
        var later = new PlayerSession(session.Save(), CreateContent());
        Assert.Equal(PlayerSession.Start + Day, later.Player.GamingTable.GetSlot(0).GetCooldownEndTime());
    }

    [Fact]
    public void SeatsAreBoughtOneByOne()
    {
        Unlock();
        // Two seats are open from the start; the third costs 60 of the 100 gold.
        Assert.Equal((3, 40), (Table.GetUnlockedSlotCount(), Gold));
        Refuses("Can't afford the unlock slot payment", Unlock);
        // Makes 40 into exactly the 100 that the fourth and last seat costs.
        session.Give("Gold", 60);
        Unlock();
        Refuses("no more slots were available", Unlock);
        Assert.Equal((4, 0), (Table.GetUnlockedSlotCount(), Gold));
        // Seats are counted from 0, so 4 is the first number past the end.
        Refuses("Tried to get slot from 4 while unlocked slot count is 4", () => Leave(4));
    }

    InventoryItem Hero(int level)
    {
        var hero = session.Give("Marta");
        // Set without a level-up command, so it costs no gold and the sums in the tests start from
        // 100.
        session.Run(context => hero.SetLevelAndUpdateCharacterNonSerializedFields(level, context.ContentManager.GetCharacterUpgradeProvider()));
        return hero;
    }

    void Seat(InventoryItem hero) => session.Send(new GamingTableAddToSlotCommand(session.Inventory, Table, hero));

    void Leave(int slot) => session.Send(new GamingTableRemoveFromSlotCommand(Table, slot));

    /// <summary>
    /// Works on the first seat, so a test has to empty that one before it skips.
    /// </summary>
    void Skip() => session.Send(new GamingTableSkipCooldownCommand(Table, session.Inventory, 0));

    void Unlock() => session.Send(new GamingTableUnlockSlotCommand(Table, session.Inventory));

    static void Refuses(string reason, Action command) => Assert.Contains(reason, Assert.ThrowsAny<Exception>(command).ToString());

    /// <summary>
    /// The first two seats have no price and are open from the start; the other two are bought in
    /// this order.
    /// </summary>
    static FakeContent CreateContent() => new FakeContent()
        .WithConfig("GamingTable.SlotCooldownSkipPrice", "Currency{Gold(-30)}")
        .WithGameData("""
            'GamingTableSlotDefinition': [
              {'Id': '1'}, {'Id': '2'}, {'Id': '3', 'UnlockPrice': 'Currency{Gold(-60)}'}, {'Id': '4', 'UnlockPrice': 'Currency{Gold(-100)}'}],
            'ScrapExchangeDefinition': [{'Id': 'Cool', 'TargetRarity': 2, 'TargetTier': 1, 'ScrapRewardsRaw': 'Currency{Gem(7)}', 'RarityCanBeScrapped': true}]
            """);
}
