/*
 * Checks values that are computed for a hero level instead of being stored per level. A record
 * covers a range of levels with a base and a step, and the provider finds the range and counts
 * steps from its MinLevel. Most examples use level 243, three steps above 240.
 */
namespace Corvel.Model.Tests.Content;

public sealed class BrenmoorHeroProviderTests
{
    readonly BrenmoorHeroProvider heroes = new(ContentReader.Read<BrenmoorHeroesDataContainer>("""
        {'BrenmoorHeroesCharacterLevelDefinition': [
            {'Id': '1', 'MinLevel': 240, 'MaxLevel': 249, 'CoinsDiff': -50, 'BaseCost': 'Currency{Coins(-100),Dust(-1),Salt(-7)}',
             'AttackMultiplierBase': 2, 'AttackMultiplierDiff': 1.5, 'HealthMultiplierBase': 3, 'HealthMultiplierDiff': 1},
            {'Id': '2', 'MinLevel': 250, 'MaxLevel': 260, 'BaseCost': ''}, {'Id': '3', 'MinLevel': 260, 'MaxLevel': 270, 'BaseCost': ''}],
         'BrenmoorHeroesPortalDynamicDifficultyDefinition': [
            {'Id': '1', 'MinLevel': 240, 'MaxLevel': 249, 'GlobalEnemyLevelOffsetDiff': 0.5, 'GlobalEnemyLevelOffsetBase': 10, 'CharacterLevelDiff': 2, 'CharacterLevelBase': 5}],
         'BrenmoorHeroesAdventureDynamicDifficultyDefinition': [
            {'Id': '1', 'MinLevel': 240, 'MaxLevel': 249, 'GlobalEnemyLevelOffsetDiff': -0.5, 'GlobalEnemyLevelOffsetBase': 10}]}
        """));

    /// <summary>
    /// Coins are -100 + 3 * -50 = -250. RawCost names Coins, Xp and Dust, with Xp at 0, and leaves
    /// out Salt; the cumulative list appends Salt and drops the signs when absolute amounts are
    /// asked for.
    /// </summary>
    [Fact]
    public void EachLevelAddsToTheCost()
    {
        Assert.Equal("Currency{Coins(-250),Xp(0),Dust(-1)}", heroes.CreateLevelDefinition(243).RawCost);
        Assert.Equal(
            [("Coins", 250L), ("Xp", 0L), ("Dust", 1L), ("Salt", 7L)],
            heroes.GetCumulativeLevelUpCosts(243, absoluteAmounts: true).Select(cost => (cost.DefinitionId, cost.ItemAmount)));
    }

    /// <summary>
    /// Growth is multiplied, not added, and the first step is free: level 241 still has 10 * 2 =
    /// 20. Level 243 has two paying steps, so 10 * 2 * 1.5 * 1.5 = 45. Great doubles that here.
    /// </summary>
    [Theory]
    [InlineData(240, Rarity.Good, 20)]
    [InlineData(241, Rarity.Good, 20)]
    [InlineData(243, Rarity.Good, 45)]
    [InlineData(243, Rarity.Great, 90)]
    public void HeroesGrowFromTheSecondStepOn(int level, Rarity rarity, int attack) =>
        Assert.Equal(attack, heroes.GetTotalAttack(10, level, rarity, 2));

    [Fact]
    public void HalfALevelOfEnemiesIsNone()
    {
        var portal = heroes.CreatePortalDynamicDifficultyDefinition(243);
        // The offset grows by 3 * 0.5 = 1.5, cut to 1, giving 11. The character level is 5 + 3 * 2
        // = 11.
        Assert.Equal(("243", 11, 11), (portal.Id, portal.GlobalEnemyLevelOffset, portal.CharacterLevelBase));
        // The growth of -1.5 is cut toward zero to -1 before it is added, giving 9; rounding the
        // sum of 8.5 down would give 8.
        Assert.Equal(9, heroes.CreateAdventureDynamicDifficultyDefinition(243).GlobalEnemyLevelOffset);
    }

    /// <summary>
    /// Both ends of a range belong to it: 239 lies in none, while 260 lies in two.
    /// </summary>
    [Theory]
    [InlineData(239)]
    [InlineData(260)]
    public void ALevelNeedsExactlyOneRange(int level) =>
        Assert.Throws<InvalidOperationException>(() => heroes.GetTotalHealth(new FixedPoint(1), level, Rarity.Good, 1));
}
