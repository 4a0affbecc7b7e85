/*
 * Checks the health pool that enraging enemies share. CreatePool links fake enemies and has the
 * pool sum their healths level by level; Hit and Heal then change the pool and turn each result
 * into a short text to compare. Emptying the pool raises the enrage level, which the pool hands on
 * to the linked enemies.
 */
namespace Corvel.Tests.Battle;

public class EnrageModelTests
{
    [Fact]
    public void Damage_empties_one_pool_after_the_other_and_healing_fills_the_present_one()
    {
        // The pool sums both enemies per level: 100 + 50 = 150, then 225, then 300. Level 3 lies
        // past the lists and shows 300 again, the sum of the last entries.
        var pool = CreatePool(maxEnragesPerDamage: 3, [100, 150, 200], [50, 75, 100]);

        Assert.Equal("150 -> 70/150 level 0", Hit(pool, 80));
        Assert.Equal("70 -> 100", Heal(pool, 30));
        // One hit may raise the level by at most maxEnragesPerDamage, here 3, and this one goes
        // from level 0 straight to a full pool at level 3.
        Assert.Equal("100 -> 300/300 level 3", Hit(pool, 500));
        Assert.Equal("300 -> 250/300 level 3", Hit(pool, 50));
        // Healing stops at the maximum of the present level, so only 50 of the 100 count.
        Assert.Equal("250 -> 300", Heal(pool, 100));
        // The hits add up to 80 + 500 + 50 = 630, and healing gave back 30 + 50 = 80, which leaves
        // 550.
        Assert.Equal(550, pool.TotalDamage);
    }

    /// <summary>
    /// A hit of 200 empties the 150 and takes the other 50 from the next 225. A hit of exactly 150
    /// already raises the level and leaves the new pool full.
    /// </summary>
    [Theory]
    [InlineData(200, "150 -> 175/225 level 1")]
    [InlineData(150, "150 -> 225/225 level 1")]
    public void What_is_left_of_a_hit_goes_into_the_next_pool(int damage, string expected) =>
        Assert.Equal(expected, Hit(CreatePool(3, [100, 150, 200], [50, 75, 100]), damage));

    [Fact]
    public void Every_enemy_follows_the_level_and_the_last_one_cannot_leave()
    {
        var pool = CreatePool(3, [100, 150, 200], [50, 75, 100]);
        Hit(pool, 200);
        Assert.All(pool.EnragingEnemies, enemy => Assert.Equal(1, enemy.EnrageLevel));

        pool.RemoveEntity(pool.EnragingEnemies.First());
        Assert.Throws<InvalidOperationException>(() => pool.RemoveEntity(pool.EnragingEnemies.First()));
    }

    [Fact]
    public void ABattlePreparedAgainMeetsTheEnemyAsItWasAtFirst()
    {
        var pool = CreatePool(maxEnragesPerDamage: 3, [100, 150, 200]);
        Hit(pool, 120);

        // Init drops the linked enemies along with level and damage, so they have to be linked
        // again before the next hit.
        pool.Init(battleTeamAverageLevel: 7);
        Link(pool, [100, 150, 200]);
        Assert.Equal((0, 0, 1), (pool.CurrentEnragingLevel, (int)pool.TotalDamage, pool.EnragingEnemies.Count()));
        Assert.Equal("100 -> 90/100 level 0", Hit(pool, 10));
    }

    static EnrageModel CreatePool(int maxEnragesPerDamage, params int[][] healths)
    {
        var pool = new EnrageModel(maxEnragesPerDamage, 0.5, null);
        Link(pool, healths);
        return pool;
    }

    static void Link(EnrageModel pool, params int[][] healths)
    {
        foreach (var ofEnemy in healths)
            pool.LinkEnragingEnemy(new FakeEnragingEnemy([.. ofEnemy.Select(health => new FixedPoint(health))]));
        // Must follow the linking, because the sums are taken over the enemies linked so far.
        pool.CalculateHealths();
    }

    static string Hit(EnrageModel pool, int damage)
    {
        var hit = pool.ReceiveDamage(damage);
        return $"{(int)hit.StartingLevelHealth} -> {(int)hit.ResultingLevelHealth}/{(int)hit.ResultingLevelMaxHealth} "
            + $"level {hit.ResultingLevel}";
    }

    static string Heal(EnrageModel pool, int amount)
    {
        var heal = pool.ReceiveHealing(amount);
        return $"{(int)heal.StartingHealth} -> {(int)heal.ResultingHealth}";
    }

    sealed class FakeEnragingEnemy(IReadOnlyCollection<FixedPoint> healths) : IEnragingBattleEntity
    {
        public string LocalId => "boss";

        public int EnrageLevel { get; private set; }

        public int StatsLevel => EnrageLevel;

        public IReadOnlyCollection<FixedPoint> HealthsAtAnyLevel => healths;

        public IReadOnlyCollection<FixedPoint> AttacksAtAnyLevel => [];

        public FixedPoint GetHealthAtBattleLevel => throw new NotSupportedException();

        public FixedPoint GetAttackAtBattleLevel => throw new NotSupportedException();

        public void CalculateStatsForAllLevels(IEnemyProvider enemyProvider, FixedPoint enragingHealthMultiplier) =>
            throw new NotSupportedException();

        public void UpdateStatsToEnrageLevel(int newLevel) => EnrageLevel = newLevel;
    }
}
