/*
 * Checks how the ability system runs abilities and the reactions they set off. Each test builds a
 * small AbilityBattle from fighters and ability definitions, lets a hero act or raises a trigger
 * directly, and then reads the battle's queue. The queue holds the receipts in the order they were
 * reported, so comparing it shows what happened and also what was nested in what. A reaction that
 * had an effect stands between two TriggerId entries, the first followed by the owner's id if an
 * ability reacted.
 */
namespace Corvel.Model.Tests.Battle;

using static Corvel.Tests.AbilityBattle;

public sealed class AbilitySystemTests
{
    const string Red = "Hero_R100";
    const string Green = "Hero_G50";

    static readonly AbilityEffects s_hit =
        Does(Group(TargetSelectorId.LowestHealthEnemy, EffectId.Damage, "SourceAttackMultiplier: 1"));

    static readonly EffectGroupDefinition s_healYourself =
        Group(TargetSelectorId.TargetSelf, EffectId.Healing, "HealingMultiplier: 0.1");

    /// <summary>Shows who reacts, and changes nothing that others react to.</summary>
    static readonly EffectGroupDefinition s_gainMana =
        Group(TargetSelectorId.TargetSelf, EffectId.AlterMana, "MaxManaMultiplier: 0.1");

    /// <summary>
    /// Strings in the queue are the local ids of those who reacted. An id is a name, a hyphen and a
    /// GUID, so the part before the first hyphen is the name, such as Hero_R100.
    /// </summary>
    static IEnumerable<string> WhoReacted(AbilityBattle battle) => QueueRecorder.Entries<string>(battle.Queue)
        .Select(id => id[..id.IndexOf('-')]);

    [Fact]
    public void ThornsAnswerAnAbilityWithinItsReactionScope()
    {
        var battle = new AbilityBattle("R100", 1, (Red, SlotId.Activated, s_hit));
        battle.Add(TemporaryEffectId.Thorns, battle.Enemy, "2");

        battle.Act();

        // The hero's attack of 100 takes the enemy from 1000 to 900, and the thorns cost the hero
        // 50 in return.
        Assert.Equal(900, battle.Enemy.CurrentHealth);
        Assert.Equal(950, battle.Hero.CurrentHealth);
        Assert.Equal(
            [
                nameof(ManaAlterationReceipt), "CharacterBattleModel", nameof(EntityAttackResult), nameof(TriggerId),
                nameof(ThornsDamageResult), nameof(TemporaryEffectDisplayReceipt), nameof(TriggerId),
            ],
            battle.Reports);
        // The enemy began with 2 thorns, and answering one hit uses up one of them.
        Assert.Equal(1, QueueRecorder.Entries<TemporaryEffectDisplayReceipt>(battle.Queue).Last().DisplayValue);
    }

    /// <summary>
    /// Higher priority goes first: 10, then the two with 5, then -3. Between the equal ones the
    /// team's order decides, as heroes are registered in that order, so R100 precedes L70.
    /// </summary>
    [Fact]
    public void ReactionsRunByPriorityAndThenByRegistration()
    {
        var battle = new AbilityBattle(
            "R100 G50 B60 L70", 1,
            (Red, SlotId.Reactive1, Answers(TriggerId.PlayerTurnStarted, null, 5, false, s_gainMana)),
            (Green, SlotId.Reactive1, Answers(TriggerId.PlayerTurnStarted, null, -3, false, s_gainMana)),
            ("Hero_B60", SlotId.Reactive1, Answers(TriggerId.PlayerTurnStarted, null, 10, false, s_gainMana)),
            ("Hero_L70", SlotId.Reactive1, Answers(TriggerId.PlayerTurnStarted, null, 5, false, s_gainMana)));

        Assert.True(battle.Abilities.TriggerReaction(TriggerId.PlayerTurnStarted, null, null));

        Assert.Equal(["Hero_B60", Red, "Hero_L70", Green], WhoReacted(battle));
    }

    /// <summary>
    /// Both abilities belong to the same hero, so the slot is what tells them apart; the one in
    /// Reactive1 waits for another trigger and must not be named.
    /// </summary>
    [Fact]
    public void TheHabitThatActedIsTheOneReported()
    {
        var battle = new AbilityBattle(
            "R100", 1,
            (Red, SlotId.Reactive1, Answers(TriggerId.PlayerTurnEnded, null, s_gainMana)),
            (Red, SlotId.Reactive2, Answers(TriggerId.PlayerTurnStarted, null, s_gainMana)));
        battle.Abilities.TriggerReaction(TriggerId.PlayerTurnStarted, null, null);
        Assert.Equal([SlotId.Reactive2], QueueRecorder.Entries<SlotId>(battle.Queue));
    }

    /// <summary>
    /// The acting hero is both owner and source of the reaction here. That makes the comparison of
    /// ids true and IsEnemy false, and a missing condition counts as true.
    /// </summary>
    [Theory]
    [InlineData(null, true, 1)]
    [InlineData("Source.LocalId == ReactionSource.LocalId", true, 1)]
    [InlineData("ReactionSource.IsEnemy", false, 0)]
    [InlineData("ReactionSource.Faction == FactionColor.R && !ReactionSource.HasTag(\"Baker\")", true, 1)]
    public void AReactionNeedsItsConditionAndLeavesATraceOnlyIfItDidSomething(string? condition, bool reacts, int traces)
    {
        // Once the enemies are removed this group finds no target, so its ability triggers without
        // doing anything.
        var nobody = Group(TargetSelectorId.LowestHealthEnemy, EffectId.DefeatEntity);
        foreach (var (group, expected) in new[] { (s_gainMana, traces), (nobody, 0) })
        {
            var battle = new AbilityBattle("R100", 1, (Red, SlotId.Reactive1, Answers(TriggerId.ActivatedAbilityExecuted, condition, group)));
            battle.Enemies.RemoveAllEnemies();
            var triggered = 0;
            // The acting hero's own ability raises this event too; counting only events without a
            // system context leaves the reactions.
            battle.Abilities.OnAbilityTriggered += (_, info) => triggered += info.AbilitySystemContext is null ? 1 : 0;

            battle.Act();

            Assert.Equal(reacts ? 1 : 0, triggered);
            // A reaction that did something leaves two entries, one opening and one closing. One
            // without a target leaves none, although the event was still raised.
            Assert.Equal(expected * 2, battle.Reports.Count(report => report == nameof(TriggerId)));
        }
    }

    /// <summary>
    /// Red damages the enemy, so the enemy is the reaction source and Green, the owner, is not.
    /// Comparing the two ids rules Green out only where it is a required part of the whole
    /// condition. Under || another part may still hold, and ! turns the result round, so those
    /// rules must be evaluated.
    /// </summary>
    [Theory]
    [InlineData("Source.LocalId == ReactionSource.LocalId", false)]
    [InlineData("(ReactionSource.LocalId == Source.LocalId) && (ReactionSource.IsAlive) && (TriggeredByGems == False)", false)]
    [InlineData("(Source.LocalId == ReactionSource.LocalId) || ReactionSource.IsEnemy", true)]
    [InlineData("(Source.LocalId == ReactionSource.LocalId && ReactionSource.IsEnemy) || (1 == 1)", true)]
    [InlineData("!(Source.LocalId == ReactionSource.LocalId)", true)]
    public void DamageToOthersIsAnsweredUnlessTheRuleIsOnlyForItsOwner(string condition, bool reacts)
    {
        var battle = new AbilityBattle(
            "R100 G50", 1, (Red, SlotId.Activated, s_hit), (Green, SlotId.Reactive1, Answers(TriggerId.EntityDamaged, condition, s_gainMana)));

        battle.Act();

        Assert.Equal(reacts, WhoReacted(battle).Contains(Green));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheDeadReactOnlyWhereTheirAbilitySaysSo(bool evenIfDead)
    {
        // Two permissions are involved: evenIfDead lets the ability be triggered after its owner's
        // death, and outlivesOwner lets the group go on without a living owner. The hero defeats
        // itself first, so the reaction always meets a dead owner.
        var revenge = Group(TargetSelectorId.LowestHealthEnemy, EffectId.DefeatEntity, outlivesOwner: true);
        var battle = new AbilityBattle(
            "R100 G50", 1,
            (Red, SlotId.Activated, Does(Group(TargetSelectorId.TargetSelf, EffectId.DefeatEntity))),
            (Red, SlotId.Reactive1, Answers(TriggerId.ActivatedAbilityExecuted, null, 0, evenIfDead, revenge)));

        battle.Act();

        // The dead hero is no longer registered in either case, so a late reaction does not bring
        // it back into the registry.
        Assert.False(battle.Abilities.AbilityRegistry.IsEntityRegistered(battle.Hero));
        Assert.Equal(evenIfDead, battle.Reports.Contains(nameof(TriggerId)));
    }

    [Fact]
    public void OnlyTheOutermostOperationRemovesTheDead()
    {
        var defeat = Group(TargetSelectorId.LowestHealthEnemy, EffectId.DefeatEntity);
        var battle = new AbilityBattle(
            "R100", 3,
            (Red, SlotId.Activated, Does(defeat)),
            (Red, SlotId.Reactive1, Answers(TriggerId.ActivatedAbilityExecuted, null, s_gainMana)),
            (Red, SlotId.Reactive2, Answers(TriggerId.PlayerTurnStarted, null, defeat)));

        battle.Act();
        battle.Abilities.TriggerReaction(TriggerId.PlayerTurnStarted, null, null);
        battle.Abilities.TriggerReactionMidCascade(TriggerId.PlayerTurnStarted, null, null);

        // The List`1 entry marks the removal of the dead.
        const string open = nameof(TriggerId), close = open, who = nameof(String), removed = "List`1";
        // The first row of defeats comes from the ability: its reaction closes before the dead
        // enemy is removed. Raised alone, the reaction is outermost and removes the dead before
        // its own closing entry. Raised in mid-cascade, it removes nobody.
        Assert.Equal(
            [
                nameof(ManaAlterationReceipt), "CharacterBattleModel", nameof(DefeatEntityReceipt),
                open, who, nameof(ManaAlterationReceipt), close, removed,
                open, who, nameof(DefeatEntityReceipt), removed, close,
                open, who, nameof(DefeatEntityReceipt), close,
            ],
            battle.Reports);
        // Three enemies were defeated but only two removed, so the third is still in the list.
        Assert.Single(battle.Enemies.Models);
    }

    /// <summary>
    /// With its only enemy defeated and the last wave cleared, the battle has no opponents left,
    /// yet the trigger must still reach the hero.
    /// </summary>
    [Fact]
    public void AbilitiesStillAnswerTheEndOfTheLastWave()
    {
        var battle = new AbilityBattle("R100", 1, (Red, SlotId.Reactive1, Answers(TriggerId.EnemyTurnEnded, null, s_gainMana)));
        battle.Enemy.DefeatEntity();
        Assert.True(battle.Enemies.TryClearCurrentWave());

        Assert.True(battle.Abilities.TriggerReaction(TriggerId.EnemyTurnEnded, null, null));
    }

    [Fact]
    public void AFailureLeavesNoScopeOpen()
    {
        // The condition gives the number 2 where a bool is required, so the group throws in the
        // middle of running, once inside an ability and once inside a reaction.
        var broken = Group(TargetSelectorId.TargetSelf, EffectId.Healing, "HealingMultiplier: 1", condition: "1 + 1");
        var battle = new AbilityBattle(
            "R100 G50", 1,
            (Red, SlotId.Activated, Does(broken)),
            (Red, SlotId.Reactive1, Answers(TriggerId.PlayerTurnStarted, null, broken)),
            (Red, SlotId.Reactive2, Answers(TriggerId.EntityHealed, null, s_healYourself)));

        Assert.Equal(
            "Expected bool result, but got Int64 instead. Result 2",
            Assert.Throws<InvalidOperationException>(() => battle.Act()).Message);
        Assert.Throws<InvalidOperationException>(
            () => battle.Abilities.TriggerReaction(TriggerId.PlayerTurnStarted, null, null));
        // Reactive2 answers healing with healing, which triggers it again, so the chain ends only
        // at the limit of 100 reactions.
        Assert.Equal(
            "100 reactions. Maybe it's a bit too much?",
            Assert.Throws<InvalidOperationException>(() => battle.Act(hero: 1)).Message);

        // Has no assertion: the call must simply not throw after three operations that were broken
        // off.
        battle.Abilities.UpdateTmpEffects(battle.Hero, TemporaryEffectsUpdatePhase.UpdateAfterAlliesPhase);
    }

    [Fact]
    public void AbilitiesRunOnlyWhereTheyCan()
    {
        var battle = new AbilityBattle("R100 G50", 1);
        var system = battle.Abilities;
        var stranger = Fighters.Character("D10");
        battle.Team.Models[1].DefeatEntity();

        // The slot is checked before the entity: the stranger is unregistered too, yet the message
        // is about the slot.
        Refuses("Cannot directly execute an ability in slot Reactive1.", () => system.ExecuteAbility(stranger, SlotId.Reactive1, default));
        Refuses("Entity wasn't registered " + stranger, () => system.ExecuteAbility(stranger, SlotId.Basic, default));
        Refuses($"Entity {battle.Enemy} has no ability attached for slot Basic.", () => system.ExecuteAbility(battle.Enemy, SlotId.Basic, default));
        Refuses("Entity is dead", () => system.UpdateTmpEffects(battle.Team.Models[1], TemporaryEffectsUpdatePhase.UpdateAfterAlliesPhase));
        Refuses("Entity hasn't been registered yet " + stranger, () => system.UnRegisterEntity(stranger));
        // A hero is registered when the battle is built, so registering it again is refused.
        Assert.Throws<ArgumentException>(() => system.RegisterEntity(battle.Hero, null));

        // Assert.Throws accepts only this exact exception type, so a derived one would fail the
        // test as well.
        static void Refuses(string message, Action action) =>
            Assert.Equal(message, Assert.Throws<InvalidOperationException>(action).Message);
    }

    [Fact]
    public void APickThatCannotBeATargetCostsNoMana()
    {
        var battle = new AbilityBattle(
            "R100", 1, (Red, SlotId.Activated, Does(Group(TargetSelectorId.ManuallySelectedEnemy, EffectId.DefeatEntity))));

        // Indexes start at 0 and there is one enemy, so 1 points past the end. The target must be
        // checked before the mana is spent, otherwise the hero could not pay for the second
        // attempt below.
        Assert.ThrowsAny<Exception>(() => battle.Act(target: new ManualTargetSelection(1)));
        Assert.True(battle.Hero.IsFullMana);

        battle.Act(target: new ManualTargetSelection(0));
        Assert.Empty(battle.Enemies.Models);
    }

    [Fact]
    public void RelicsOfOneKindAllReact()
    {
        var hitAll = Group(TargetSelectorId.RandomNonduplicateEnemy, EffectId.AlterTag, "Operation: 0, TagData: 'Cursed'");
        var battle = new AbilityBattle("R100", 1, ("Bell", SlotId.Reactive1, Answers(TriggerId.PlayerTurnStarted, null, hitAll)));
        // Two relics share one definition, so they can be told apart only by their local ids.
        // "Dust" has no ability in this battle and must not appear among those that reacted.
        var bell = new EnvironmentAbilityDefinition("Bell");
        var relics = new EnvironmentAbilities(Stub.Of<IBattleConfig>(
            ("EnvironmentAbilityDefinitions", new[] { bell, bell, new EnvironmentAbilityDefinition("Dust") })));
        relics.AttachAbilitySystem(battle.Abilities);
        var reacted = new List<string>();
        battle.Abilities.OnAbilityTriggered += (_, info) => reacted.Add(info.Entity!.LocalId);

        battle.Abilities.TriggerReaction(TriggerId.PlayerTurnStarted, null, null);

        // Expects one event per Bell, in the order of the owners.
        Assert.Equal(relics.EnvironmentAbilityOwners.Take(2).Select(owner => owner.LocalId), reacted);
        Assert.True(relics.HasEnvironmentAbilityOwnerWithLocalId(reacted[1]));
        Assert.Contains("Cursed", battle.Enemy.Tags);
    }

    [Fact]
    public void ASpecialGemReactsUntilItLeavesTheBoard()
    {
        var battle = new AbilityBattle("R100", 1, ("Bomb", SlotId.Reactive1, Answers(
            TriggerId.PlayerTurnStarted, null, Group(TargetSelectorId.LowestHealthEnemy, EffectId.AlterMana, "MaxManaMultiplier: 1"))));
        var cell = new GridIndex(3, 1);
        // Creating the owner also registers it with the ability system, which is why the trigger
        // below reaches the bomb.
        Assert.True(battle.Gems.TryCreateAndRegisterGemAbilityOwner(cell, "Bomb", out var bomb));

        battle.Abilities.TriggerReaction(TriggerId.PlayerTurnStarted, null, null);
        // The receipt ties the bomb to its cell and to the enemy it affected.
        Assert.Equal(
            new GemAbilityImpactReceipt(bomb, cell, battle.Enemy.LocalId),
            Assert.Single(QueueRecorder.Entries<GemAbilityImpactReceipt>(battle.Queue)));

        // The swap has to complete a match that includes the bomb's cell (3,1). Matched gems leave
        // the board with the shift, and the last call then unregisters owners whose gems are gone,
        // so the order of these steps matters.
        battle.Gems.SwapGems(new GridIndex(2, 1), new GridIndex(2, 2));
        battle.Gems.DoPostCascadeTileShift(battle.Random, battle.Gems.DoNextCascade(1, null).AllMatchedGemIndices);
        battle.Gems.UnregisterRemovedGemAbilityOwners();
        // False means that nobody reacted, as the bomb was the only one listening for this
        // trigger.
        Assert.False(battle.Abilities.TriggerReaction(TriggerId.PlayerTurnStarted, null, null));
    }
}
