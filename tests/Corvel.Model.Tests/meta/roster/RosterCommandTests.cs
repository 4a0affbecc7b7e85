/*
 * Pins down what the player gets for resetting a hero's level and for scrapping heroes, and when
 * either is refused. xUnit builds a new instance for each test case, so the session starts fresh
 * and its heroes and rewards can't leak from one test into the next. The helpers put heroes into
 * that session, send commands against it and read the payout from the player's rewards, which add
 * up over a test.
 */
namespace Corvel.Model.Tests.Meta;

public sealed class RosterCommandTests
{
    /// <summary>Letting go of a hero who has come all the way brings seven gems.</summary>
    readonly PlayerSession session = new(content: new FakeContent().WithGameData("""
        'ScrapExchangeDefinition': [{'Id': 'Cool', 'TargetRarity': 2, 'TargetTier': 1, 'ScrapRewardsRaw': 'Currency{Gem(7)}', 'RarityCanBeScrapped': true}]
        """));

    [Fact]
    public void ALevelResetGivesThePriceOfTheLevelsBack()
    {
        var hero = Hero(Rarity.Good, level: 4);
        Reset(hero);
        Assert.Equal((1, 40), (hero.Level, Reward("Gold")));
        // A hero at level 1 has no levels to give back, so the second reset throws, and the 40
        // from the first must stay as it was.
        Refuses("Target is level 1", () => Reset(hero));
        Assert.Equal(40, Reward("Gold"));
    }

    [Fact]
    public void HeroesWhoAreDoneCanBeLetGo()
    {
        var (first, second) = (Hero(Rarity.Great, level: 3), Hero(Rarity.Great, level: 1));
        var apron = session.Give("Apron");
        session.Send(new EquipItemCommand(session.Inventory, first, apron, session.Player, EquipmentSlot.Torso));

        // The first hero is named twice on purpose: two heroes at 7 gems make 14, where counting
        // the repeat would make 21.
        Scrap(first, second, first);

        Assert.Equal((2, 14, 40), (session.Inventory.Characters.Count(), Reward("Gem"), Reward("Gold")));
        Assert.False(apron.IsEquipped);
    }

    [Fact]
    public void OneWhoIsNeededKeepsAllOfThem()
    {
        var (done, unfinished, fighting) = (Hero(Rarity.Great), Hero(Rarity.Good), Hero(Rarity.Great));
        // Being in the Story team is what makes this hero unfit; its rarity is the same as that of
        // the hero who may go.
        session.Run(_ =>
        {
            var team = session.Player.TeamSelection.GetBattleTeam("Story");
            team.Clear();
            team.AddItem(fighting.ToRef());
        });

        Refuses("Trying to scrap invalid characters", () => Scrap(done, unfinished));
        Refuses("Trying to scrap invalid characters", () => Scrap(done, fighting));
        Refuses("Trying to scrap invalid characters", () => Scrap());
        // One unfit hero blocks the whole batch: the two the session starts with and the three
        // added here are still there, and nothing was paid.
        Assert.Equal((5, 0), (session.Inventory.Characters.Count(), session.Player.Rewards!.Count));
    }

    InventoryItem Hero(Rarity rarity, int level = 1)
    {
        var hero = session.Give("Marta");
        session.Run(context =>
        {
            var upgrades = context.ContentManager.GetCharacterUpgradeProvider();
            hero.SetRarityAndUpdateCharacterNonSerializedFields(rarity, upgrades);
            hero.SetLevelAndUpdateCharacterNonSerializedFields(level, upgrades);
        });
        return hero;
    }

    long Reward(string id) => session.Player.Rewards!.GetAmountWithDefinitionId(id);

    void Reset(InventoryItem hero) => session.Send(
        new ResetCharacterLevelCommand(hero, session.Inventory, session.Player.Rewards!, session.Player.GamingTable));

    void Scrap(params InventoryItem[] heroes) => session.Send(new ScrapCharactersCommand(
        session.Inventory, heroes, session.Player.EventRuleBrokerModel, session.Player, session.Player.Rewards!));

    static void Refuses(string reason, Action command) => Assert.Contains(reason, Assert.ThrowsAny<Exception>(command).ToString());
}
