/*
 * Checks what the single effects do to fighters, gems and temporary effects, and how groups of
 * effects choose their targets and follow one another. Most tests put the groups into the
 * activated ability of the hero R100, let it act once and compare health, mana or the receipts in
 * the queue. Gem effects are also executed directly, with a context built by hand. Fighters start
 * with 1000 health, and the hero's attack is 100, which the expected numbers rely on.
 */
namespace Corvel.Model.Tests.Battle;

using static Corvel.Tests.AbilityBattle;

public sealed class EffectTests
{
    const string Red = "Hero_R100";

    static readonly EffectGroupDefinition s_heal =
        Group(TargetSelectorId.TargetSelf, EffectId.Healing, "HealingMultiplier: 0.1");

    static AbilityBattle Run(params EffectGroupDefinition[] groups)
    {
        var battle = new AbilityBattle("R100 G50", 3, (Red, SlotId.Activated, Does(groups)));
        battle.Act();
        return battle;
    }

    /// <summary>
    /// An attack of 100 times 1.5 takes 150 from 1000. Three stacks of Hide add 3 × 0.25 = 0.75 to
    /// the multiplier, so 225 is taken and 775 remains. In the last case the stacks are looked up
    /// on the target, which has none, and the bonus is zero.
    /// </summary>
    [Theory]
    [InlineData(EffectId.Damage, "SourceAttackMultiplier: 1.5", 850)]
    [InlineData(EffectId.DamageWithTempEffectStackBonus,
        "SourceAttackMultiplier: 1.5, BonusSubjectIsSource: true, BonusTemporaryEffectId: 'Hide', BonusAttackMultiplier: 0.25", 775)]
    [InlineData(EffectId.DamageWithTempEffectStackBonus,
        "SourceAttackMultiplier: 1.5, BonusSubjectIsSource: false, BonusTemporaryEffectId: 'Hide', BonusAttackMultiplier: 0.25", 850)]
    public void DamageGrowsWithTheAbilityAndWithStacks(EffectId effect, string arguments, int health)
    {
        var battle = new AbilityBattle(
            "R100", 1, (Red, SlotId.Activated, Does(Group(TargetSelectorId.LowestHealthEnemy, effect, arguments))));
        // Hide sits on the hero alone, which is what separates the case that counts the source's
        // stacks from the one that counts the target's.
        battle.Add(TemporaryEffectId.Hide, battle.Hero, "3");
        battle.Act();
        Assert.Equal(health, battle.Enemy.CurrentHealth);
    }

    [Fact]
    public void OnlyTheFirstOfManyIsMarkedAsTheFirstTarget()
    {
        var battle = Run(Group(TargetSelectorId.RandomNonduplicateEnemy, EffectId.Damage, "SourceAttackMultiplier: 1", count: 3));
        Assert.Equal(
            [true, false, false],
            QueueRecorder.Entries<EntityAttackResult>(battle.Queue).Select(result => result.IsFirstDamageTarget));
    }

    /// <summary>
    /// The ally starts at 5 of 10. A quarter is 2.5, which rounds up to 3 when added but to -2 when
    /// taken, hence 8 and 3. One hundredth would round to nothing, so at least 1 is moved in the
    /// given direction.
    /// </summary>
    [Theory]
    [InlineData("0.25", 8)] // 2.5 is rounded up
    [InlineData("-0.25", 3)]
    [InlineData("0.01", 6)]
    [InlineData("-0.01", 4)]
    public void ManaAlwaysMoves(string multiplier, int mana)
    {
        var battle = new AbilityBattle("R100 G50", 1, (Red, SlotId.Activated, Does(
            Group(TargetSelectorId.RandomNonduplicateAlly, EffectId.AlterMana, $"MaxManaMultiplier: {multiplier}"))));
        // Starts the ally in the middle, so that a change in either direction stays visible and is
        // not cut off at empty or full.
        battle.Team.Models[1].AlterMana(5, alteredByEffect: false);
        battle.Act();
        Assert.Equal(mana, battle.Team.Models[1].CurrentMana);
    }

    [Fact]
    public void NothingHappensToTheDead()
    {
        // With dead set, the group looks for its targets among the defeated enemies instead of the
        // living.
        var dead = (EffectId effect, string arguments) =>
            Group(TargetSelectorId.RandomNonduplicateEnemy, effect, arguments, dead: true);
        var battle = new AbilityBattle("R100", 2, (Red, SlotId.Activated, Does(
            dead(EffectId.DefeatEntity, ""),
            dead(EffectId.Damage, "SourceAttackMultiplier: 1"),
            dead(EffectId.Healing, "HealingMultiplier: 1"),
            dead(EffectId.AlterMana, "MaxManaMultiplier: 1"),
            dead(EffectId.AddTemporaryEffect, "TemporaryEffectId: 'Hide', Arg1: '1'"),
            dead(EffectId.AlterTemporaryEffect, "TemporaryEffectId: 'Hide', Arg1: '1'"),
            dead(EffectId.RemoveMultipleTemporaryEffects, "SelectionCriteria: 0, MaxNumberToRemove: 1"),
            dead(EffectId.AlterActionTimer, "AbsoluteActionTimerAlteration: 1"))));
        battle.Enemies.Models[1].DefeatEntity();
        // Takes the defeated enemy off the field before the hero acts, so the groups meet one that
        // has already been removed.
        battle.Enemies.ReapCorpses();

        battle.Act();

        // Eight groups run, but only DefeatEntity leaves a receipt, and the List`1 entry follows
        // from it. The other seven pass over the dead without a report.
        Assert.Equal(
            [nameof(ManaAlterationReceipt), "CharacterBattleModel", nameof(DefeatEntityReceipt), "List`1"], battle.Reports);
    }

    [Theory]
    [InlineData("Source.IsCharacter && Source.Faction == FactionColor.R && !PreviousEffectTarget.NotNull", true, false, false)]
    [InlineData("PreviousEffectTarget.IsEnemy && PreviousEffectTarget.Faction == FactionColor.G", false, true, false)]
    [InlineData("PreviousEffectTarget.IsGem && PreviousEffectTarget.Faction == FactionColor.L", false, false, true)]
    [InlineData("PreviousEffectTarget.IsActivated", false, false, true)]
    [InlineData("PreviousEffectTarget.HasTag(\"Cursed\")", false, true, false)]
    public void AGroupSeesWhatTheGroupsBeforeItTargeted(string condition, bool atFirst, bool afterEnemy, bool afterGem)
    {
        // Serves as a probe: the hero defeats itself exactly when the condition holds, so its
        // death reveals the result.
        var asked = Group(TargetSelectorId.TargetSelf, EffectId.DefeatEntity, condition: condition);
        var curse = Group(TargetSelectorId.LowestHealthEnemy, EffectId.AlterTag, "Operation: 'AddTag', TagData: 'Cursed'");
        // Activates a random gem, which the next group then finds as its previous target and turns
        // to colour L.
        var activate = Group(TargetSelectorId.RandomGem, EffectId.ActivateGem);
        var recolour = Group(TargetSelectorId.PreviousEffectTargetedGem, EffectId.ChangeGemColor, "TargetColor: 'L'",
            condition: "PreviousEffectTarget.NotNull == True && PreviousEffectTarget.IsGem == True");

        // The three runs put the probe first, after an enemy was targeted, and after a gem was. A
        // new target replaces the earlier one entirely: after the gem, the enemy's tag "Cursed" is
        // no longer seen, while the gem shows its new colour and is still activated.
        Assert.Equal(atFirst, !Run(asked).Hero.IsAlive);
        Assert.Equal(afterEnemy, !Run(curse, asked).Hero.IsAlive);
        Assert.Equal(afterGem, !Run(curse, activate, recolour, asked).Hero.IsAlive);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 3)]
    public void AGroupStopsWhenItsOwnerDies(bool outlivesOwner, int hits)
    {
        var battle = new AbilityBattle("R100", 3, (Red, SlotId.Activated, Does(Group(
            TargetSelectorId.RandomNonduplicateEnemy, EffectId.Damage, "SourceAttackMultiplier: 1", count: 3,
            outlivesOwner: outlivesOwner))));
        // Leaves the hero 1 health, so the thorns answering the first hit kill it. The group then
        // stops after one of its three hits, unless it may outlive its owner.
        battle.Hero.ReceiveTrueDamage(999);
        foreach (var wolf in battle.Enemies.Models)
            battle.Add(TemporaryEffectId.Thorns, wolf, "1");

        battle.Act();

        Assert.Equal(hits, QueueRecorder.Entries<EntityAttackResult>(battle.Queue).Count());
    }

    /// <summary>
    /// Only three enemies are present, but RandomEnemy may draw the same one repeatedly, so the
    /// limit applies to the number of draws and not to the number of enemies.
    /// </summary>
    [Theory]
    [InlineData(100, false)]
    [InlineData(101, true)]
    public void AGroupHasNoMoreThanAHundredTargets(int count, bool isTooMuch) => Assert.Equal(
        isTooMuch ? "Drew 101 targets, not sure if that's fine. If yes - up the limit in the code." : null,
        Record.Exception(() => Run(Group(
            TargetSelectorId.RandomEnemy, EffectId.AlterMana, "MaxManaMultiplier: 1", count: count)))?.Message);

    [Theory]
    [InlineData(Red, TargetSelectorId.RandomCharacter, EffectId.SummonEnemy, "Can't create character effect with id SummonEnemy")]
    [InlineData(Red, TargetSelectorId.RandomEnemy, EffectId.RaiseCharacter, "Can't create enemy effect with id RaiseCharacter")]
    [InlineData(Red, TargetSelectorId.RandomGem, EffectId.Damage, "Can't create gem grid effect with id Damage")]
    [InlineData("Bell", TargetSelectorId.TargetSelf, EffectId.DefeatEntity,
        "Type of EnvironmentAbilityOwner is not recognized as a valid source for a TargetSelf selector.")]
    public void AnAbilityWithAnEffectThatSuitsNoTargetIsRefused(string owner, TargetSelectorId selector, EffectId effect, string message)
    {
        // Heroes are registered while the battle is being built, the relic only by the call to
        // RegisterEntity. Both steps stand inside the lambda, so a refusal in either one is
        // caught.
        var error = Assert.Throws<ArgumentException>(() => new AbilityBattle("R100", 1,
                (owner, SlotId.Reactive1, Answers(TriggerId.PlayerTurnStarted, null, Group(selector, effect))))
            .Abilities.RegisterEntity(new EnvironmentAbilityOwner(new EnvironmentAbilityDefinition("Bell")), null));
        Assert.Equal(message, error.Message);
    }

    [Fact]
    public void ChangesOfTemporaryEffectsAreAnnouncedOneByOne()
    {
        const string added = "TemporaryEffectEvent.Added && TemporaryEffectEvent.Hide";
        const string removed = "TemporaryEffectEvent.Removed && TemporaryEffectEvent.IsPositive";
        // Every group targets the hero itself, so the same hero causes the changes and reacts to
        // them.
        var self = (EffectId effect, string arguments) => Group(TargetSelectorId.TargetSelf, effect, arguments);
        var battle = new AbilityBattle("R100", 1,
            (Red, SlotId.Activated, Does(
                self(EffectId.AddTemporaryEffect, "TemporaryEffectId: 'Hide', Arg1: '2'"),
                self(EffectId.AddTemporaryEffect, "TemporaryEffectId: 'Bravery', Arg1: '2'"),
                self(EffectId.AlterTemporaryEffect, "TemporaryEffectId: 'Hide', Arg1: '-1'"),
                self(EffectId.AlterTemporaryEffect, "TemporaryEffectId: 'Hide', Arg1: '-1'"),
                self(EffectId.RemoveSpecificTemporaryEffect, "TemporaryEffectId: 'Hide'"),
                self(EffectId.RemoveMultipleTemporaryEffects, "SelectionCriteria: 'Positive', MaxNumberToRemove: 5"))),
            (Red, SlotId.Reactive1, Answers(TriggerId.TemporaryEffectChanged, added, s_heal)),
            (Red, SlotId.Reactive2, Answers(TriggerId.TemporaryEffectChanged, removed, s_heal)));
        var reactions = new List<string>();
        battle.Abilities.OnAbilityTriggered += (_, info) => reactions.Add(info.Ability!.AbilityId);

        battle.Act();

        // Adding Hide sets off Reactive1; adding Bravery does not match its rule. Hide goes from 2
        // to 1 unannounced as a removal, then from 1 to 0, which sets off Reactive2. Removing the
        // absent Hide does nothing, and removing Bravery sets off Reactive2 again. The activated
        // ability comes last, as its event is raised after its groups and their reactions.
        Assert.Equal(["Hero_R100_Reactive1", "Hero_R100_Reactive2", "Hero_R100_Reactive2", "Hero_R100_Activated"], reactions);
        Assert.Empty(battle.Hero.TemporaryEffectController.ActiveEffects);
    }

    [Fact]
    public void AFallenHeroComesBackAndReactsAgain()
    {
        var battle = new AbilityBattle("R100 G50", 1,
            (Red, SlotId.Activated, Does(Group(
                TargetSelectorId.LowestHealthCharacter, EffectId.RaiseCharacter, "ResultingHealthNormalized: 0.5", dead: true))),
            ("Hero_G50", SlotId.Reactive1, Answers(TriggerId.PlayerTurnStarted, null, s_heal)));
        var fallen = battle.Team.Models[1];
        fallen.DefeatEntity();
        // A defeated hero has to be unregistered explicitly here, as no ability has run that would
        // clear up afterwards.
        battle.Team.UnregisterDeadCharacters();
        Assert.False(battle.Abilities.TriggerReaction(TriggerId.PlayerTurnStarted, null, null));

        battle.Act();

        // Half of the full 1000 is restored, and the reaction below shows that raising the hero
        // also registered it again.
        Assert.Equal(500, fallen.CurrentHealth);
        Assert.True(battle.Abilities.TriggerReaction(TriggerId.PlayerTurnStarted, null, null));
    }

    [Fact]
    public void EffectsOnGemsReportEveryCellOnce()
    {
        List<GridIndex> cells = [new(0, 0), new(4, 6)];
        var battle = new AbilityBattle("R100", 1, ("Bomb", SlotId.Reactive1, Answers(
            TriggerId.PlayerTurnStarted, null, Group(TargetSelectorId.RandomEnemy, EffectId.DefeatEntity))));
        var context = new AbilityContext("Test", new AbilitySystemContext(
            battle.Queue, battle.Context, battle.AbilityFilters, battle.Gems, default, null));
        // Makes the first cell an ability owner in advance, so that the later effect finds one
        // cell taken and one free.
        battle.Gems.TryCreateAndRegisterGemAbilityOwner(cells[0], "Bomb", out _);

        // The order matters for the final state: empowering comes second and clears the crack.
        new EmpowerOrCrackGemEffect(EffectId.CrackGem, battle.Hero, battle.Gems).Execute(cells, context);
        new EmpowerOrCrackGemEffect(EffectId.EmpowerGem, battle.Hero, battle.Gems).Execute(cells, context);
        new CreateGemAbilityOwnerEffect(battle.Hero, battle.Gems, new CreateGemAbilityOwnerEffectDefinition("Bomb")).Execute(cells, context);

        var results = QueueRecorder.Entries<GemChangeResult>(battle.Queue).ToList();
        // The first two effects change both cells; the third skips the cell that already has an
        // owner and reports only the other.
        Assert.Equal([cells, cells, [cells[1]]], results.Select(result => result.ChangedGems.Keys));
        Assert.All(cells, cell => Assert.True(battle.Gems.Grid.GetTileAt(cell) is { IsEmpowered: true, IsCracked: false, IsAbilityOwner: true }));
        // The same cell given twice is refused rather than activated twice.
        Assert.Throws<ArgumentException>(
            () => new ActivateGemEffect(battle.Hero, battle.Gems.Grid).Execute([cells[0], cells[0]], context));
    }

    /// <summary>
    /// With one wolf there is room, and summoning takes two random draws. With seven, the enemy is
    /// still drawn but not placed, so the count stops at 1.
    /// </summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(7, 1)] // no room, but the enemy is drawn all the same
    public void ASummonNeedsRoom(int wolves, int draws)
    {
        var battle = new AbilityBattle("R100", wolves,
            (Red, SlotId.Activated, Does(Group(TargetSelectorId.LowestHealthEnemy, EffectId.SummonEnemy,
                "TargetLevelMultiplier: 1, InitialAttackTimer: 1, SummonTags: 'Tall'"))),
            (Red, SlotId.Reactive1, Answers(
                TriggerId.EnemySummoned, "ActingEntity.IsCharacter && ReactionSource.IsEnemy", s_heal)));

        battle.Act();

        Assert.Equal(draws, battle.Random.Draws);
        // The number of summons is one less than the draws: 2 - 1 = 1 with room and 1 - 1 = 0
        // without. Each summon is answered by one heal, so the same figure holds for the healing
        // below.
        Assert.Equal(draws - 1, QueueRecorder.Entries<SummonEnemyResult>(battle.Queue).Count(result => result.SourceLocalID == battle.Hero.LocalId));
        Assert.Equal(draws - 1, QueueRecorder.Entries<HealingHistory>(battle.Queue).Count());
    }

    /// <summary>
    /// The first case gives 7 × 0.5 + 1 = 4.5, which becomes 5. The second gives 1 × 0.1 = 0.1,
    /// which becomes level 1 and not 0.
    /// </summary>
    [Theory]
    [InlineData(7, "0.5", 1, 5)]
    [InlineData(1, "0.1", 0, 1)]
    public void SummonsFollowTheLevelOfTheTarget(int level, string multiplier, int offset, int expected) =>
        Assert.Equal(expected, SummonEnemyHelper.GetSummonLevel(
            level, new SummonEnemyEffectDefinition(new FixedPoint(multiplier), offset, true, false, 1, "Wolf")));
}
