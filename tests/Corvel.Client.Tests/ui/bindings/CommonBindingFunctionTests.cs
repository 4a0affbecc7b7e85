/*
 * Checks the text, card and parsing helpers of CommonBindingFunctions without a screen. Create
 * builds a fresh instance for a test and injects stubs with fixed answers, so an expected number
 * can be traced to the stub or the formula behind it. The flag given to Create switches between
 * the ordinary level count and the hero track, on which several helpers answer differently.
 */
namespace Corvel.Client.Tests.UI.Bindings;

using System.Runtime.CompilerServices;

public sealed class CommonBindingFunctionTests
{
    /// <summary>
    /// The pipeline stub reports this as its time, so ages in milliseconds are counted back from it
    /// and no real clock takes part.
    /// </summary>
    const long Now = 1_700_000_000_000;

    /// <summary>
    /// The stubbed levels differ on purpose: 12 from the level resolver, 6 from the hero manager. A
    /// result thereby tells which service was asked.
    /// </summary>
    static CommonBindingFunctions Create(bool onHeroTrack = false)
    {
        // The fake texts show one argument after the key, which is why expectations read like
        // "LastLoginTime.Days 3".
        var texts = new FakeTexts(shownArguments: 1);
        var functions = new CommonBindingFunctions();
        // Inject comes last because it fills the functions from what has been registered before.
        // ShopDataContainer is made without running its constructor, so its fields hold zero or
        // null.
        new IocContainer()
            .RegisterSingleton(new PlayerModel())
            .RegisterSingleton(Stub.Of<IBrenmoorHeroManager>(("IsOnBrenmoorHeroLevelUpTrack", onHeroTrack), ("MinLevel", 25), ("GetCurrentBrenmoorHeroLevel", 6)))
            .RegisterSingleton(Stub.Of<ICharacterLevelResolver>(("GetCharacterLevel", 12)))
            .RegisterSingleton(new MetricPrefixFormatter(texts))
            .RegisterSingleton(Stub.Of<ICommandPipeline>(("Time", Now), ("ContentManager", Stub.Of<IContentManager>())))
            .RegisterSingleton<ILocalizationProvider>(texts)
            .RegisterSingleton((ShopDataContainer)RuntimeHelpers.GetUninitializedObject(typeof(ShopDataContainer)))
            .RegisterSingleton(Stub.Of<IAvailabilityResolverModel>())
            .RegisterSingleton(Stub.Of<ICharacterUpgradeProvider>(("GetDefinition", new CharacterDefinition { Id = "Wick", PortraitName = "Wick", ArtAssetId = "Wick", Tier = Tier.Mega, Faction = FactionColor.L })))
            .RegisterSingleton(Stub.Of<IEventDataProvider>())
            .Inject(functions);
        return functions;
    }

    /// <summary>
    /// Hours have a floor of one, so 30 minutes reads as 1. Days are cut, not rounded: 6 days and
    /// 23 hours is still 6. From 168 hours on the week text is used, without a number.
    /// </summary>
    [Theory]
    [InlineData(0, 30, "LastLoginTime.Hours 1")]
    [InlineData(5, 0, "LastLoginTime.Hours 5")]
    [InlineData(3 * 24 + 5, 0, "LastLoginTime.Days 3")]
    [InlineData(6 * 24 + 23, 0, "LastLoginTime.Days 6")]
    [InlineData(7 * 24, 0, "LastLoginTime.Week")]
    public void TheLastVisitIsToldInItsLargestUnit(int hours, int minutes, string expected) =>
        Assert.Equal(expected, Create().GetLastLoginTime(Now - (hours * 60L + minutes) * 60_000));

    /// <summary>
    /// Upper bounds belong to the lower stage: .25 is still stage 1 and .2501 is stage 2. A
    /// negative progress matches no lower stage and ends at 4.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(.25, 1)]
    [InlineData(.2501, 2)]
    [InlineData(.75, 3)]
    [InlineData(1, 4)]
    [InlineData(-.1, 4)]
    public void APileGrowsInFourStages(double progress, int stage) =>
        Assert.Equal($"UI_Story/ResourceGenerationPileStage_0{stage}", Create().GetResourceGeneratorPileIconPath(new FixedPoint(progress)));

    [Fact]
    public void LevelsCountFromOneOnTheHeroTrack()
    {
        // Off the track the level passes through unchanged. On it, 30 with a MinLevel of 25 gives
        // 30 - 25 + 1 = 6, which is also the manager's stubbed answer; a level given as text works
        // too. 24 lies below MinLevel and throws.
        Assert.Equal("30", Create().GetCharacterLevelAsString(30));
        Assert.Equal("6", Create(onHeroTrack: true).GetCharacterLevelAsString("30"));
        Assert.Throws<InvalidOperationException>(() => Create(onHeroTrack: true).GetCharacterLevelAsString(24));
    }

    [Fact]
    public void OnlyCharactersHaveCards()
    {
        var functions = Create(onHeroTrack: true);
        var hero = Stub.Of<ICharacterItem>(("ItemType", ItemType.Character), ("DefinitionId", "Wick"), ("Level", 3), ("Rarity", Rarity.Rad), ("DisplayNameKey", "Wick.Name"), ("RosterNameKey", "Wick"));

        // The item's own Level 3 is not used: the card takes 12 from the resolver, and the new
        // card below takes 6 from the hero manager. A null card turns into default, so the
        // comparison fails with a readable message.
        Assert.Equal((12, "", Rarity.Rad, FactionColor.L), functions.ToCharacterCard(hero) is { } card ? (card.Level, card.DisplayNameKey, card.Rarity, card.Faction) : default);
        // The name comes from RosterNameKey; DisplayNameKey would have given "Wick.Name".
        Assert.Equal("Wick", functions.ToCharacterCardWithName(hero)!.DisplayNameKey);
        Assert.Equal((6, true), functions.ToNewCharacterCard(hero) is { } won ? (won.Level, won.IsBrenmoorHeroCharacter) : default);
        Assert.Null(functions.ToCharacterCard(Stub.Of<ICharacterItem>(("ItemType", ItemType.Currency))));
        // The cast gives null a type, since ToCharacterCard also takes a
        // PlayerDiscoverableCharacter.
        Assert.Null(functions.ToCharacterCard((IInventoryItem?)null));
    }

    /// <summary>
    /// The resolver's 12 is used just when the flag is set and the level reaches MinLevel. 24 is
    /// below 25 and stays as it is.
    /// </summary>
    [Theory]
    [InlineData(false, 30, 30)]
    [InlineData(true, 30, 12)]
    [InlineData(true, 24, 24)]
    public void AnotherPlayersHeroCountsLevelsAsTheTrackDoesOnceItIsOnIt(bool onHeroTrack, int level, int expected) =>
        Assert.Equal(expected, Create(onHeroTrack).ToCharacterCard(new PlayerDiscoverableCharacter { DefinitionId = "Wick", Level = level })!.Level);

    /// <summary>The service keeps what the player owns as well: only commands change it.</summary>
    [Fact]
    public void RewardsThatAreShownAsOneStayTwo()
    {
        var rewards = new InventoryItemCollection();
        // The amount doubles as RefId, so the two stacks of the same coins have different ids.
        foreach (var amount in new[] { 160, 40 }) rewards.Add(CreateCoins(refId: amount), amount);

        var shown = Create().MergeCollectionItems(rewards);

        Assert.Equal([200], shown.Entries.Select(item => item.Amount));
        // Merging must work on copies: the source still has two entries with their amounts, and
        // their Mergeable flag is still false.
        Assert.Equal([(160, false), (40, false)], rewards.Entries.Select(item => (item.Amount, item.Mergeable)));

        static InventoryItem CreateCoins(int refId)
        {
            var item = new InventoryItem { RefId = refId };
            item.InitWithParams("Coins", ItemType.Currency, Stub.Of<IContentManager>());
            return item;
        }
    }

    [Fact]
    public void WhatCannotBeReadIsNothing()
    {
        var functions = Create();
        // Unreadable or null text gives the type's zero value instead of an exception.
        Assert.Equal((0, 0f, false, 12), (functions.ParseInt("lamp"), functions.ParseFloat(null), functions.ParseBool("perhaps"), functions.ParseInt("12")));
        Assert.Equal((true, true, false), (functions.IsNullOrEmpty(null), functions.IsNullOrEmpty(new List<int>()), functions.IsNullOrEmpty(new[] { 1 })));
    }
}
