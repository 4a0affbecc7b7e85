/*
 * Checks the figures and lookups that the character and enemy providers derive from their tables:
 * stats by level and rarity, costs, tags, tiers and release dates, and the limits on an item's
 * level and rarity. Each test has BattleContent or a short JSON text build a provider with just
 * the rows it needs. The helper Ox joins an enemy record with a place on the board to get finished
 * stats, and Item stands for a hero owned by a player.
 */
namespace Corvel.Model.Tests.Content;

public sealed class StatTests
{
    /// <summary>
    /// The highest levels 20, 30 and 40 rise with the rarity, which the tests of level limits rely
    /// on. Good names no multipliers and leaves a stat unchanged.
    /// </summary>
    const string Rarities = """
        {'Id': 'Good', 'Rarity': 'Good', 'MaxLevel': 20},
        {'Id': 'Great', 'Rarity': 'Great', 'MaxLevel': 30, 'AttackMultiplier': 1.35, 'HealthMultiplier': 1.35},
        {'Id': 'GreatPlus', 'Rarity': 'GreatPlus', 'MaxLevel': 40, 'AttackMultiplier': 1.3, 'HealthMultiplier': 1.3}
        """;

    const string FromLevel51 = """
        {'Id': '1', 'MinLevel': 51, 'MaxLevel': 60, 'AttackMultiplierBase': 2, 'AttackMultiplierDiff': 1.1,
         'HealthMultiplierBase': 3, 'HealthMultiplierDiff': 1}
        """;

    [Fact]
    public void StatsGrowWithEveryLevelAndRarityToTheLastDigit()
    {
        var characters = BattleContent.Characters(levels: 10, "1.07", Rarities);

        // 37 is multiplied by 1.07 for each of the levels 2 to 10 and then by the rarity factors.
        // Comparing the raw Value instead of a rounded text reveals a change in rounding or in the
        // order of the multiplications.
        Assert.Equal(7822796, characters.GetTotalAttack(37, 10, Rarity.GreatPlus).Value);
        Assert.Equal(7822796, characters.GetTotalHealth(37, 10, Rarity.GreatPlus).Value);
        // Level 1 and Good give back the base value, although the row of level 1 also carries
        // 1.07.
        Assert.Equal(37, characters.GetTotalAttack(37, 1, Rarity.Good));
    }

    /// <summary>
    /// A level factor may be 1 but not less, and must stay below 3: 2.999 passes and 3.0 does not.
    /// A base value of 0 is refused as well.
    /// </summary>
    [Theory]
    [InlineData("3.0", 100, "Attack level multiplier 3.000 value is invalid")]
    [InlineData("0.99", 100, "Attack level multiplier 0.990 value is invalid")]
    [InlineData("2.999", 100, null)]
    [InlineData("1", 0, "Invalid base attack value 0.000")]
    public void FactorsOutsideTheirRangeAreErrorsOfContent(string factor, int attack, string? message)
    {
        var characters = BattleContent.Characters(levels: 2, factor, Rarities);
        Assert.Equal(message, Record.Exception(() => characters.GetTotalAttack(attack, 2, Rarity.Good))?.Message);
    }

    [Fact]
    public void ALevelWithoutARecordHasNoStats()
    {
        var characters = BattleContent.Characters(levels: 2, "1", Rarities);

        // The rows stand from level 2 down to 1, so finding "2" for level 2 shows that position in
        // the document does not count.
        Assert.Null(characters.FindLevelDefinition(0));
        Assert.Equal("2", characters.FindLevelDefinition(2)!.Id);
        Assert.Null(characters.FindLevelDefinition(3));
        Assert.Throws<ArgumentOutOfRangeException>(() => characters.GetTotalAttack(1, 3, Rarity.Good));
    }

    /// <summary>
    /// Level 50 still uses the table and gives 10. From 51 on the extension's base 2 gives 20, and
    /// 52 gives the same. Level 53 applies 1.1 once, and Great adds its 1.2: 10 * 2 * 1.1 * 1.2 =
    /// 26.4.
    /// </summary>
    [Theory]
    [InlineData(51, Rarity.Good, "20.000")]
    [InlineData(52, Rarity.Good, "20.000")]
    [InlineData(53, Rarity.Great, "26.400")]
    [InlineData(50, Rarity.Good, "10.000")]
    public void AboveTheLevelTableEnemiesFollowTheExtension(int level, Rarity rarity, string attack)
    {
        var enemies = BattleContent.Enemies(levels: 50, "1", FromLevel51);
        Assert.Equal(attack, Ox(enemies, level, rarity).MaxAttack.ToString());
    }

    /// <summary>
    /// Level 55 lies in two extensions and level 61 in none, for the range ends at 60. Both throw
    /// instead of choosing a value.
    /// </summary>
    [Theory]
    [InlineData(FromLevel51 + "," + FromLevel51, 55)]
    [InlineData(FromLevel51, 61)]
    public void ALevelNeedsExactlyOneExtension(string extensions, int level)
    {
        var enemies = BattleContent.Enemies(levels: 50, "1", extensions);
        Assert.Throws<InvalidOperationException>(() => Ox(enemies, level, Rarity.Good));
    }

    [Fact]
    public void EnragingEnemiesHaveTheirHealthAtEachLevel()
    {
        var enemies = BattleContent.Enemies(levels: 3, "1.5");

        // The base 10 is doubled by the second argument and then grows by 1.5 per level: 20, 30,
        // 45. The list starts at level 1 although the rows are stored from the top down.
        Assert.Equal([20, 30, 45], enemies.GetEnragingEnemyHealthsAtEachLevel(10, 2, Rarity.Good));
        Assert.Equal([10, 15, 22.5], enemies.GetTotalAttacksAtEachLevel(10, Rarity.Good));
        Assert.Throws<ArgumentException>(() => enemies.GetEnragingEnemyHealthsAtEachLevel(10, 0, Rarity.Good));
    }

    [Fact]
    public void EnemiesAreFoundByAllTheirTags()
    {
        var enemies = BattleContent.Enemies(levels: 1, "1");

        // Ox has both tags and Hen only Slow, so one shared tag is not enough. An empty set asks
        // for nothing and therefore returns everyone.
        Assert.Equal(["Enemy_Ox"], Ids(enemies.GetDefinitionsWithTags(new HashSet<string> { "Slow", "Big" })));
        Assert.Equal(["Enemy_Ox", "Enemy_Hen"], Ids(enemies.GetDefinitionsWithTags(new HashSet<string>())));
    }

    [Fact]
    public void HeroesAreFoundByTierAndRelease()
    {
        var characters = BattleContent.Characters(levels: 1, "1", Rarities);

        Assert.Equal(["Hero_A", "Hero_C"], characters.FindDefinitionIdsWithTier(Tier.Cool));
        Assert.Empty(characters.FindDefinitionIdsWithTier(Tier.Awesome));
        // Hero_B is released at 2000 and still missing at exactly that time; 2001 is the first to
        // include it. Heroes without a release record count as released, and an id in the second
        // argument is let in early.
        Assert.Equal(["Hero_A", "Hero_C"], Ids(characters.GetReleasedCharacters(2000, [])));
        Assert.Equal(3, characters.GetReleasedCharacters(2001, []).Count);
        Assert.Equal(3, characters.GetReleasedCharacters(0, ["Hero_B"]).Count);
    }

    [Fact]
    public void TheCostsOfAllLevelsAddUpByItem()
    {
        var characters = new CharacterProvider(ContentReader.Read<CharacterContainer>("""
            {'CharacterLevelDefinition': [{'Id': '1', 'RawCost': ''}, {'Id': '2', 'RawCost': 'Currency{Coins(-10)}'},
                                          {'Id': '3', 'RawCost': 'Currency{Coins(-20),Dust(-1)}'}]}
            """));

        // Costs are written as negative amounts. Up to level 3 the coins add up to -10 - 20, shown
        // as 30 because absolute amounts are asked for; GetLevelUpCosts keeps the sign.
        Assert.Equal(
            [("Coins", 30), ("Dust", 1)],
            characters.GetCumulativeLevelUpCosts(3, absoluteAmounts: true).Select(cost => (cost.DefinitionId, cost.ItemAmount)));
        Assert.Equal(-10, Assert.Single(characters.GetLevelUpCosts(2)).ItemAmount);
        Assert.Throws<ArgumentOutOfRangeException>(() => characters.GetLevelUpCosts(4));
    }

    [Fact]
    public void TheRarityForALevelIsTheOneThatReachesFurthest()
    {
        var characters = BattleContent.Characters(levels: 1, "1", Rarities);

        // Good ends at 20, while Great and GreatPlus both allow level 25; GreatPlus wins because
        // it reaches 40. No rarity reaches 45, hence null.
        Assert.Equal(Rarity.GreatPlus, characters.FindMaxRarityForLevel(25)!.Rarity);
        Assert.Null(characters.FindMaxRarityForLevel(45));
    }

    [Fact]
    public void ADocumentWithTwoRecordsOfOneIdIsRefused()
    {
        // Reading accepts the two equal ids; the provider's constructor is what refuses them.
        var twins = ContentReader.Read<EnemyContainer>($"{{'EnemyDefinition': [{BattleContent.Ox}, {BattleContent.Ox}]}}");
        Assert.Throws<ArgumentException>(() => new EnemyProvider(twins));
    }

    /// <summary>
    /// Tier Cool runs from Great to RadPlus, both ends included. RadPlus passes although Rarities
    /// has no row for it, so the tier record alone sets the limit.
    /// </summary>
    [Theory]
    [InlineData(Rarity.Good, "Trying to set rarity of Hero_A to Good which is below starting rarity Great of tier Cool")]
    [InlineData(Rarity.UltraPlus, "Trying to set rarity of Hero_A to UltraPlus which is past max rarity RadPlus of tier Cool")]
    [InlineData(Rarity.None, "Trying to set rarity of Hero_A below minimum value")]
    [InlineData(Rarity.RadPlus, null)]
    public void ATierLimitsTheRaritiesOfItsHeroes(Rarity rarity, string? message)
    {
        var characters = BattleContent.Characters(levels: 1, "1", Rarities);
        var isInRange = LevelAndRarityValidation.IsCharacterRarityInRange(new Item(Rarity.Great), rarity, characters, out var error);
        Assert.Equal((message is null, message), (isInRange, error));
    }

    /// <summary>
    /// Great allows the levels 1 to 30. Level 30 passes although the level table has a single row,
    /// so only the rarity's MaxLevel counts here.
    /// </summary>
    [Theory]
    [InlineData(0, "Trying to set level of Hero_A to 0 for rarity Great")]
    [InlineData(30, null)]
    [InlineData(31, "Trying to set level of Hero_A to 31 which is past max level 30 of rarity Great")]
    public void ARarityLimitsTheLevel(int level, string? message)
    {
        var characters = BattleContent.Characters(levels: 1, "1", Rarities);
        var isInRange = LevelAndRarityValidation.IsCharacterLevelInRange(new Item(Rarity.Great), level, characters, out var error);
        Assert.Equal((message is null, message), (isInRange, error));
    }

    static EnemyInstanceDefinition Ox(EnemyProvider enemies, int level, Rarity rarity) => new(
        enemies.GetDefinition("Enemy_Ox"), new EnemyLayoutDefinition("Enemy_Ox", 0, 0, level, rarity, true, 0, 0), enemies);

    static IEnumerable<string> Ids(IEnumerable<IGameDataEntry> records) => records.Select(record => record.Id);

    /// <summary>
    /// The id has to be Hero_A, which BattleContent places in the tier Cool that the expected
    /// messages name.
    /// </summary>
    sealed record Item(Rarity Rarity) : IValidLevelAndRarity
    {
        public string DefinitionId => "Hero_A";

        public ItemType ItemType => ItemType.Character;
    }
}
