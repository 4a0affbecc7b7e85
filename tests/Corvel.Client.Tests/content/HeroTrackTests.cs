/*
 * Checks how a roster enters the shared level track, what it gets back, what a common level costs
 * and what happens to heroes who come later. The constructor empties the inventory, so each test
 * decides through Add exactly who counts, and then initializes the track. Enter brings the story
 * far enough and sends the command that starts the track. Purse reads three currencies, and the
 * tests compare its values before and after.
 */
namespace Corvel.Client.Tests.Content;

/// <summary>The road that the whole roster climbs together, with the levels and prices that players meet.</summary>
public sealed class HeroTrackTests
{
    const int Top = 60;

    readonly PlayerSession session = new(content: ShippedContent.Load());

    BrenmoorHeroModel Track => session.Player.BrenmoorHeroModel!;

    public HeroTrackTests()
    {
        session.Run(context =>
        {
            // The loop removes heroes from the collection it goes through, so it walks over a
            // copy. Each hero leaves the battle teams before the inventory, and no team is left
            // pointing at somebody who is gone.
            foreach (var hero in session.Inventory.Characters.ToList())
            {
                session.Player.TeamSelection.RemoveFromAllBattleTeams((InventoryItem)hero);
                session.Inventory.Remove((InventoryItem)hero);
            }
        });
        session.Run(new InitializeBrenmoorHeroModelCommand(session.Player));
    }

    /// <summary>Whoever is looked at first is paid for and lifted, and pushes the eldest of the others out of the five best.</summary>
    [Theory]
    [InlineData(true, 49_928, 12_482, 310)]
    [InlineData(false, 18_304, 4_576, 100)]
    public void TheLevelsOfAllButTheBestFiveComeBack(bool isWeakestFirst, int coins, int xp, int dust)
    {
        if (isWeakestFirst) Add("Hero_MartaKiln", Rarity.UltraPlus2, 45);
        for (var i = 0; i < 5; i++) Add("Hero_IsoldeCombe", Rarity.Ultra, Top);
        if (!isWeakestFirst) Add("Hero_MartaKiln", Rarity.UltraPlus2, 45);
        var before = Purse();

        Enter();

        var after = Purse();
        Assert.Equal((coins, xp, dust), (after.Coins - before.Coins, after.Xp - before.Xp, after.Dust - before.Dust));
        // All six stand at 60 afterwards, including Marta, who came with 45.
        Assert.All(session.Inventory.Characters, hero => Assert.True(hero is { Level: Top, IsOnBrenmoorHero: true }));
        Assert.Equal(Top, Track.CurrentRosterLevel);
    }

    [Fact]
    public void TheRosterPaysOnceAndRisesTogetherWithWhoeverComesLater()
    {
        for (var i = 0; i < 5; i++) Add("Hero_IsoldeCombe", Rarity.Ultra, Top);
        Enter();
        // Without money the level is refused, and the same command passes once the currencies are
        // given.
        Assert.ThrowsAny<Exception>(() => session.Send(new LevelUpBrenmoorHeroRosterCommand(session.Player)));
        foreach (var currency in (string[])["Coins", "Xp", "Dust"]) session.Give(currency, 100_000);
        var before = Purse();

        session.Send(new LevelUpBrenmoorHeroRosterCommand(session.Player));
        // The late hero comes after the roster has paid for level 61 and has to stand there at
        // once.
        var late = session.Give("Hero_BramTolliver");

        Assert.All(session.Inventory.Characters, hero => Assert.Equal(Top + 1, hero.Level));
        Assert.True(late.IsOnBrenmoorHero);
        var price = session.Player.CreateCharacterUpgradeProvider(session.Content).FindLevelDefinition(Top + 1)!.Cost;
        // Costs are stored as negative amounts, hence the minus sign. The purse is read after the
        // late hero came, so the equality also shows that he cost no coins.
        Assert.Equal(-price.Single(cost => cost.DefinitionId == "Coins").ItemAmount, before.Coins - Purse().Coins);
        Assert.False(ResetCharacterLevelCommand.CharacterIsValidForReset(late));
        Assert.ThrowsAny<Exception>(() => session.Run(context => session.Player.GamingTable.Seat(late, session.Inventory, context)));
    }

    [Fact]
    public void ALoadedRosterGoesOnWhereItWas()
    {
        for (var i = 0; i < 5; i++) Add("Hero_IsoldeCombe", Rarity.Ultra, Top);
        Enter();

        var later = new PlayerSession(session.Save(), session.Content);
        // The track's dependencies are set up again after loading and before the new hero is
        // given, who then has to get level 60 from it.
        later.Run(new InitializeBrenmoorHeroDependenciesCommand(later.Player));

        Assert.Equal(Top, later.Give("Hero_BramTolliver").Level);
    }

    [Fact]
    public void WhoIsNotThereYetStaysAsTheyAre()
    {
        // Four heroes stand at 60 and the fifth at 59, so a single missing level refuses the whole
        // roster.
        for (var i = 0; i < 4; i++) Add("Hero_IsoldeCombe", Rarity.Ultra, Top);
        Add("Hero_MartaKiln", Rarity.UltraPlus, Top - 1);

        Assert.ThrowsAny<Exception>(Enter);
        Assert.Equal(LevelUpTrack.Default, Track.LevelUpTrack);
    }

    [Fact]
    public void TheGatePaysMoreTheHigherTheRosterClimbs()
    {
        var heroTrack = session.Content.GetBrenmoorHeroesProvider();
        // The first entry is the portal's own pay at 60, followed by the track's pay for each
        // level up to the highest. Both ends count: a highest level of 62 would give 62 - 60 + 1 =
        // 3 levels.
        long[] pay =
        [
            Coins(session.Content.GetPortalProvider().GetDynamicDifficultyDefinition(Top)),
            .. Enumerable.Range(Top, Track.MaxLevel - Top + 1).Select(level => Coins(heroTrack.CreatePortalDynamicDifficultyDefinition(level))),
        ];
        // A sorted copy equals the list when no pay is lower than the one before. Equal neighbours
        // are allowed.
        Assert.Equal(pay.Order(), pay);

        static long Coins(PortalDynamicDifficultyDefinition difficulty) =>
            InventoryParser.ParseToItemDefinitions(difficulty.RewardBase!, allowProperties: false).Single(item => item.DefinitionId == "Coins").ItemAmount;
    }

    void Enter()
    {
        // Story progress is written straight into the model, because entering the track is tested
        // here and not the story. It must be set before the command is sent.
        var story = session.Player.StoryProgressModel.DefaultDifficultyProgress;
        (story.CurrentChapterNumber, story.CurrentMissionNumber, story.ChapterIsCompleted) = (5, 8, true);
        session.Send(new EnterBrenmoorHeroLevelUpTrackCommand(session.Player));
    }

    void Add(string id, Rarity rarity, int level)
    {
        // Rarity and level are set directly on the hero and cost nothing. Tests read the purse
        // after adding, so what Give does to it does not count.
        var hero = session.Give(id);
        session.Run(context =>
        {
            var provider = context.ContentManager.GetCharacterUpgradeProvider();
            hero.SetRarityAndUpdateCharacterNonSerializedFields(rarity, provider);
            hero.SetLevelAndUpdateCharacterNonSerializedFields(level, provider);
        });
    }

    (long Coins, long Xp, long Dust) Purse() => (Amount("Coins"), Amount("Xp"), Amount("Dust"));

    long Amount(string id) => session.Inventory.GetAmountWithDefinitionId(id);
}
