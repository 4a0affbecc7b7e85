/*
 * Tests a team of characters through ability use, death and revival, and through the tags that
 * describe it. The Team helper connects the team to a fake ability system, whose registrations,
 * reactive effects and animation queue the tests then inspect. The test framework creates a new
 * instance for each test case, so neither the fake nor its queue carries anything over.
 */
namespace Corvel.Model.Tests.Battle;

public sealed class BattleTeamTests
{
    readonly FakeAbilitySystem abilities = new(SlotId.Activated) { AnimationQueue = QueueRecorder.Create() };

    BattleTeam Team(string characters)
    {
        var team = Fighters.Team(characters);
        team.AttachAbilities(abilities);
        return team;
    }

    /// <summary>
    /// The cases are no target at all, index 2 beyond the two enemies, index 1 for the fallen one,
    /// and a board position where an enemy is wanted.
    /// </summary>
    public static TheoryData<ManualTargetSelection> ImpossibleTargets =>
        [default, new ManualTargetSelection(2), new ManualTargetSelection(1), new ManualTargetSelection(new GridIndex(0, 0))];

    [Theory]
    [MemberData(nameof(ImpossibleTargets))]
    public void AnImpossibleTargetCostsNoMana(ManualTargetSelection target)
    {
        var fallen = Fighters.Enemy();
        fallen.DefeatEntity();
        var enemies = Stub.Of<IReadOnlyEnemyGrid>(("Models", new[] { Fighters.Enemy(), fallen }));
        // The real validation runs inside the fake, so a bad target fails at the point where the
        // ability system would refuse it.
        abilities.TargetCheck = selection => selection.ThrowIfInvalid(ManualSelectorType.Enemy, enemies, Boards.Parse("RGB"));
        var team = Team("R100");
        team.Models[0].AlterMana(10, alteredByEffect: false);

        Assert.ThrowsAny<Exception>(() => team.ExecuteCharacterAbility(0, target));
        Assert.True(team.Models[0].IsFullMana);

        // The same full mana now pays for a valid target, which shows that the refused attempt
        // left the character able to act.
        team.ExecuteCharacterAbility(0, new ManualTargetSelection(0));
        Assert.Equal(0, team.Models[0].CurrentMana);
        Assert.Equal(
            [nameof(ManaAlterationReceipt), nameof(CharacterBattleModel)], QueueRecorder.Kinds(abilities.AnimationQueue));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACharacterComesBackWithItsAbilitiesAndThornsOnce(bool lostItsAbilities)
    {
        var team = Team("R100 G100");
        var hero = team.Models[0];
        abilities.Add(TemporaryEffectId.Thorns, hero, "2");
        hero.DefeatEntity();
        // Unregistering takes the abilities away before the revival, so raising must register them
        // again. In the other case they are still there, and raising must not add them a second
        // time.
        if (lostItsAbilities) team.UnregisterDeadCharacters();

        team.DoRaiseCharacter(hero.LocalId, 0.5);

        Assert.Equal(500, hero.CurrentHealth);
        Assert.Single(abilities.Registered, hero);
        Assert.Single(abilities.ReactiveEffects);
    }

    [Fact]
    public void ACharacterComesBackWithoutTheEffectsThatRanOutAsItDied()
    {
        var team = Team("R100");
        var hero = team.Models[0];
        abilities.Add(TemporaryEffectId.Bravery, hero, "1");
        abilities.Add(TemporaryEffectId.Poison, hero, "20");
        // This one update both ends Bravery, which had one turn left, and kills the hero by
        // poison. Revival must therefore drop the bonus, giving 100 attack instead of 150, while
        // the unfinished poison stays.
        abilities.Update(hero, TemporaryEffectsUpdatePhase.UpdateAfterAlliesPhase);
        Assert.False(hero.IsAlive);

        team.DoRaiseCharacter(hero.LocalId, 1);

        Assert.Equal(100, hero.CurrentAttack);
        Assert.Equal(TemporaryEffectId.Poison, Assert.Single(hero.TemporaryEffectController.ActiveEffects).Id);
    }

    [Fact]
    public void TheSmallestHealthStillMeansAlive()
    {
        var giant = Fighters.Character("R100", maxHealth: 1_000_000);
        giant.ReceiveTrueDamage(999_999);
        // One health of 1,000,000 is a share of 0.000001. The result is expected to be the
        // smallest positive fixed-point value, because zero would read as dead.
        Assert.Equal(FixedPoint.CreateWithInternalValue(1), giant.GetNormalizedHealth());
    }

    [Fact]
    public void TheTeamIsDescribedToTasks()
    {
        var team = Team("R100 R90 G80 B70 L60 D50");
        // Superset lets the team have further tags. Two characters of faction R yield both the x1
        // and the x2 tag, so a task asking for one is also met by two.
        Assert.Superset(new HashSet<string> { "Hero_R90", "Good", "Faction_R_x1", "Faction_R_x2", "Faction_Rainbow", "All_Alive" }, team.GetBattleTags());

        team.Models[5].DefeatEntity();
        Assert.DoesNotContain("All_Alive", team.GetBattleTags());
    }
}
