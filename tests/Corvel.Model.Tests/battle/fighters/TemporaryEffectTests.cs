/*
 * Tests the life of temporary effects: adding them, counting them down, what they do on the way,
 * and their removal. An effect counts down when its owner is updated with the phase that the
 * effect belongs to, so the tests drive time by calling Update with one phase or the other.
 * Results are read from the owner's stats and from the receipts that the fake ability system
 * leaves in its animation queue.
 */
namespace Corvel.Model.Tests.Battle;

public sealed class TemporaryEffectTests
{
    const TemporaryEffectsUpdatePhase AfterAllies = TemporaryEffectsUpdatePhase.UpdateAfterAlliesPhase;
    const TemporaryEffectsUpdatePhase AfterRivals = TemporaryEffectsUpdatePhase.UpdateAfterRivalsPhase;

    readonly FakeAbilitySystem abilities = new(SlotId.Activated) { AnimationQueue = QueueRecorder.Create() };

    static string Active(params IBattleEntity[] entities) => string.Join(
        ' ', entities.SelectMany(entity => entity.TemporaryEffectController!.ActiveEffects).Select(effect => effect.Id));

    IEnumerable<T> Reports<T>() => QueueRecorder.Entries<T>(abilities.AnimationQueue);

    [Fact]
    public void EffectsLastForTwoTurnsOfTheSideThatTheyCountBy()
    {
        var hero = Fighters.Character("R100");
        var enemy = Fighters.Enemy();
        abilities.Add(TemporaryEffectId.Bravery, hero, "2");
        abilities.Add(TemporaryEffectId.Armor, hero, "2");
        abilities.Add(TemporaryEffectId.Vulnerability, enemy, "2");
        abilities.Add(TemporaryEffectId.Poison, enemy, "2");
        Assert.Equal(150, hero.CurrentAttack);

        List<string> activeAfterTurns = [];
        // Each pass is one full turn with two half-turns. Bravery and Poison count in the phase
        // after allies, Armor and Vulnerability in the phase after rivals. In the second pass the
        // first half therefore ends Bravery and Vulnerability, and the second half ends Armor and
        // Poison.
        for (var turn = 1; turn <= 2; turn++)
        {
            abilities.Update(hero, AfterAllies);
            abilities.Update(enemy, AfterRivals);
            activeAfterTurns.Add(Active(hero, enemy));
            abilities.Update(hero, AfterRivals);
            abilities.Update(enemy, AfterAllies);
            activeAfterTurns.Add(Active(hero, enemy));
        }
        Assert.Equal(
            ["Bravery Armor Vulnerability Poison", "Bravery Armor Vulnerability Poison", "Armor Poison", ""], activeAfterTurns);
        Assert.Equal(100, hero.CurrentAttack);
        // An effect that runs out by itself must not be reported as taken off by force.
        Assert.All(Reports<TemporaryEffectRemovedReceipt>(), receipt => Assert.False(receipt.ForceRemoved));
    }

    [Theory]
    [InlineData(TemporaryEffectId.Poison, "3", null, "3 2 1 0")]
    [InlineData(TemporaryEffectId.Vulnerability, "2", "true", "2 2 1 0")]
    [InlineData(TemporaryEffectId.Vulnerability, "2", null, "2 1 0")]
    public void TheScreenSeesEffectsCountDown(TemporaryEffectId id, string updates, string? delayed, string counts)
    {
        var enemy = Fighters.Enemy();
        abilities.Add(id, enemy, updates, delayed);
        // The phase has to be the effect's own, since in the other one it would not count down and
        // the loop would not end.
        while (Active(enemy).Length > 0)
            abilities.Update(enemy, id.UpdatePhase());
        Assert.Equal(counts, string.Join(' ', Reports<TemporaryEffectDisplayReceipt>().Select(receipt => receipt.DisplayValue)));
    }

    [Fact]
    public void PoisonAndRegenerationWeakenAsTheyWearOff()
    {
        var enemy = Fighters.Enemy();
        abilities.Add(TemporaryEffectId.Poison, enemy, "3");
        for (var turn = 0; turn < 3; turn++)
            abilities.Update(enemy, AfterAllies);
        // The strength follows the updates left: 25%, 18.75% and 12.5% of 1000 health, with 187.5
        // reported as 188.
        Assert.Equal([250, 188, 125], Reports<PoisonDamageResult>().Select(result => (int)result.TrueDamageHistory.DamageDealt));

        abilities.Listener = "ReactionSource.HealingAmount";
        abilities.Add(TemporaryEffectId.Regen, enemy, "2");
        abilities.Update(enemy, AfterAllies);
        // Poison left 1000 - 250 - 188 - 125 = 437, and the first regeneration step adds 250.
        // Listeners hear that healing as the share 0.25, not as 250.
        Assert.Equal(687, enemy.CurrentHealth);
        Assert.Equal([new FixedPoint(0.25)], abilities.Heard);
    }

    [Theory]
    [InlineData("", 875)]
    [InlineData("Large", 937)]
    [InlineData("Boss Large", 969)]
    public void PoisonSparesBosses(string tags, int health)
    {
        var enemy = Fighters.Enemy();
        foreach (var tag in tags.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            enemy.EntityTagController.AddTag(tag);
        abilities.Add(TemporaryEffectId.Poison, enemy, "1");
        abilities.Update(enemy, AfterAllies);
        Assert.Equal(health, enemy.CurrentHealth);
    }

    [Fact]
    public void ThornsHurtTheLivingAmongTheAttackersAndWearOff()
    {
        var hero = Fighters.Character("R100");
        var fallen = Fighters.Enemy();
        fallen.DefeatEntity();
        abilities.Add(TemporaryEffectId.Thorns, hero, "1");

        var hit = new ExpressionEvaluator()
            .SetVariable("ReactionSource.ReceivedDamage", new FixedPoint(30)).SetVariable("TriggeredByGems", false);
        var attackers = abilities.Context(Fighters.Enemy(), fallen, Fighters.Enemy());
        var thorns = Assert.Single(abilities.ReactiveEffects).Effect;
        thorns.ExecuteReaction(TriggerId.EntityDamaged, hit, attackers);
        thorns.ExecuteReaction(TriggerId.EntityDamaged, hit, attackers);

        // The reaction ran twice, yet there is a single report. It holds two entries, as many as
        // there are living attackers, and none for the fallen one.
        Assert.Equal([17, 17], Assert.Single(Reports<ThornsDamageResult>()).ThornsDamages.Select(history => (int)history.DamageDealt));
        abilities.Update(hero, AfterRivals);
        Assert.Empty(abilities.ReactiveEffects);
    }

    [Fact]
    public void FuryRepeatsTheBasicAbilityUntilItIsTakenOff()
    {
        var enemy = Fighters.Enemy();
        abilities.Add(TemporaryEffectId.Fury, enemy, "2");
        abilities.Add(TemporaryEffectId.Fury, enemy, "1");
        // Fury stacks: 2 and 1 make 3 extra repetitions on top of the normal one. Taking 3 away
        // brings the effect to zero, which removes it altogether.
        Assert.Equal(4, enemy.BasicAbilityRepetitionCount);

        Assert.True(enemy.TemporaryEffectController.AlterEffect(
            new AlterTemporaryEffectDefinition(TemporaryEffectId.Fury, "-3"), abilities.Context()));
        Assert.Equal((1, ""), (enemy.BasicAbilityRepetitionCount, Active(enemy)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnEffectThatRanOutIsNotRemovedTwice(bool reactionKillsOwner)
    {
        var enemy = Fighters.Enemy();
        abilities.Add(TemporaryEffectId.Bravery, enemy, "1");
        abilities.Add(TemporaryEffectId.Weakness, enemy, "1");
        abilities.Reaction = _ =>
        {
            // Clearing the hook first keeps the reaction from setting itself off again through the
            // removal or death that it causes.
            abilities.Reaction = null;
            if (reactionKillsOwner)
                enemy.DefeatEntity();
            else
                enemy.TemporaryEffectController.TryRemoveEffect(abilities.Context(), TemporaryEffectId.Weakness);
        };
        abilities.Update(enemy, AfterAllies);
        // Both effects run out in the same update, and the reaction interferes while that update
        // is still going on. Removing Weakness early must still give one receipt per effect, not a
        // third. When the owner dies, the remaining effect gets no receipt.
        Assert.Equal(reactionKillsOwner ? 1 : 2, Reports<TemporaryEffectRemovedReceipt>().Count());
    }
}
