/*
 * Tests how an enemy takes its turns, gains and spends mana, is restored from saved state, and
 * grows through enrage levels. A regular turn counts the action timer down and may trigger the
 * basic ability, while a separate ability turn spends the mana. Register must come before such
 * turns, as it connects the enemy to the fake ability system that records or replaces what its
 * abilities do.
 */
namespace Corvel.Model.Tests.Battle;

public sealed class EnemyTests
{
    static readonly BoundingBox Box = new(0, 0, 1, 2);

    readonly FakeAbilitySystem abilities =
        new(SlotId.Basic, SlotId.Activated) { AnimationQueue = QueueRecorder.Create() };

    EnemyBattleModel Register(EnemyBattleModel enemy)
    {
        enemy.RegisterAbilities(abilities, new SelectionWeights<IBattleEntity>());
        return enemy;
    }

    [Fact]
    public void AnEnemyAttacksWhenItsTimerRunsDownAndThenUsesItsAbility()
    {
        var used = new List<SlotId>();
        abilities.Ability = (_, slot) => used.Add(slot);
        var enemy = Register(new EnemyBattleModel(Fighters.EnemyDefinition(initialTimer: 2), Box, Fighters.Multipliers, false));

        enemy.ResolveRegularTurn(0);
        Assert.Empty(used);
        enemy.ResolveRegularTurn(0);
        Assert.Equal([SlotId.Basic], used);
        // The timer goes from 2 to 1 to 0, the attack happens, and 3 is added for the next round.
        // The reset is reported as an alteration like the two countdown steps.
        Assert.Equal(
            [-1, -1, 3],
            QueueRecorder.Entries<ActionTimerAlterationReceipt>(abilities.AnimationQueue).Select(receipt => receipt.ActionTimerDifference));

        // The attack has filled the mana, but the activated ability waits for its own turn, which
        // then empties it.
        Assert.True(enemy.IntendsToUseAbility);
        enemy.ResolveAbilityTurn(0);
        Assert.Equal([SlotId.Basic, SlotId.Activated], used);
        Assert.Equal((false, 0), (enemy.IntendsToUseAbility, enemy.CurrentMana));
    }

    [Fact]
    public void ManaFromThePlayersTurnDoesNotLetAnEnemyActAtOnce()
    {
        var enemy = Register(Fighters.Enemy());
        // Mana that arrives through an effect fills the bar without raising the intention. The
        // next regular turn raises it, so the player gets a turn to respond.
        enemy.AlterMana(10, alteredByEffect: true);
        Assert.False(enemy.IntendsToUseAbility);
        enemy.ResolveRegularTurn(0);
        Assert.True(enemy.IntendsToUseAbility);
    }

    [Fact]
    public void ManaFromThePlayersTurnDoesNotLetAnEnemyActAtOnceAfterAnAbilityThatFailed()
    {
        var enemy = Register(Fighters.Enemy());
        enemy.AlterMana(10, alteredByEffect: true);
        enemy.ResolveRegularTurn(0);
        // The failure is installed after the regular turn, so it can strike just the ability turn.
        // The intention has to be cleared even when the ability throws, or the mana added next
        // would find it still set.
        abilities.Ability = (_, _) => throw new FormatException();
        Assert.Throws<FormatException>(() => enemy.ResolveAbilityTurn(0));
        enemy.AlterMana(10, alteredByEffect: true);
        Assert.False(enemy.IntendsToUseAbility);
    }

    [Fact]
    public void AnEnemyThatDiesOfItsOwnAttackStopsThere()
    {
        abilities.Ability = (enemy, _) => enemy.DefeatEntity();
        var enemy = Register(new EnemyBattleModel(Fighters.EnemyDefinition(initialTimer: 1), Box, Fighters.Multipliers, false));
        var killed = 0;
        enemy.OnEnemyKilled += _ => killed++;
        enemy.ResolveRegularTurn(0);
        // The timer stays at 0 instead of being reset and no mana is gained, since nothing after
        // the fatal attack may run. The kill is announced once.
        Assert.Equal((1, 0, 0), (killed, enemy.ActionTimer, enemy.CurrentMana));
    }

    [Fact]
    public void EffectsNeverMakeAnEnemyAttackAtOnce()
    {
        var enemy = Fighters.Enemy();
        enemy.AlterActionTimer(-5);
        // A reduction by an effect stops at 1. The last step to 0 is left to the enemy's own turn.
        Assert.Equal(1, enemy.ActionTimer);
    }

    [Fact]
    public void ASavedEnemyComesBackWithNoMoreThanItsMaximumHealth()
    {
        var state = new EnemyBattleModelState("Enemy_Wolf-1", 1500, 10, 2, "Enemy_Wolf", 0, 0, 1, Rarity.Good, true, false);
        var enemy = new EnemyBattleModel(Fighters.EnemyDefinition(maxHealth: 1000), Box, Fighters.Multipliers, state);
        Assert.Equal(("Enemy_Wolf-1", 2, true), (enemy.LocalId, enemy.ActionTimer, enemy.IntendsToUseAbility));
        // The saved 1500 health is cut to the maximum of 1000, and 100 damage proves it by leaving
        // 900.
        Assert.Equal(900, enemy.ReceiveTrueDamage(100).ResultingHealth);
    }

    [Fact]
    public void AnAbilityWithoutTheMeansToUseItIsAnErrorOfTheContent()
    {
        var enemy = new EnemyBattleModel(Fighters.EnemyDefinition(actionTimer: 0), Box, Fighters.Multipliers, false);
        // Construction accepts an action timer of 0. The error comes at registration, when the
        // basic ability turns out to have no timer to trigger it.
        Assert.Contains("not be able to attack", Assert.Throws<InvalidOperationException>(() => Register(enemy)).Message);
    }

    [Fact]
    public void EnragedEnemiesGrowInsteadOfDying()
    {
        var pool = new EnrageModel(3, fromSummonedSourceDamageMultiplier: 2, logger: null);
        var levels = Stub.Of<IEnemyProvider>(
            ("GetEnragingEnemyHealthsAtEachLevel", new FixedPoint[] { 150, 225, 300 }),
            ("GetTotalAttacksAtEachLevel", new FixedPoint[] { 10, 20, 30 }));
        var enemy = new EnragingEnemyBattleModel(pool, Fighters.EnemyDefinition(), Box, Fighters.Multipliers, false);
        enemy.CalculateStatsForAllLevels(levels, 1);
        // The levels must be calculated and the enemy linked before the pool works out its healths
        // from them.
        pool.LinkEnragingEnemy(enemy);
        pool.CalculateHealths();

        // Of the 200 damage, 150 uses up the first level and the other 50 carries into the second,
        // leaving 175 of 225. CurrentHealth reports the 225 of the new level, and the 175 is found
        // in the enraging history.
        var history = enemy.ReceiveTrueDamage(200);
        Assert.True(enemy.IsAlive);
        Assert.Equal((1, 225, 20, 2), (enemy.EnrageLevel, (int)enemy.CurrentHealth, (int)enemy.CurrentAttack, enemy.GetAttackContextLevel()));
        Assert.Equal((225, 175), ((int)history.ResultingHealth, (int)history.EnragingHistory.ResultingLevelHealth));

        var summon = new EnrageBattleSummonEnemyBattleModel(Fighters.EnemyDefinition(maxHealth: 10), Box, Fighters.Multipliers, pool);
        summon.ReceiveTrueDamage(50);
        // The 50 damage counts just for the 10 health that the summon had. Doubled by the
        // multiplier that makes 20, which brings the pool from 200 to 220.
        Assert.Equal((false, 220), (summon.IsAlive, (int)pool.TotalDamage));
    }
}
