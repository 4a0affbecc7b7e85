/*
 * Tests the selectors that pick characters and enemies: by stats and colour, at random, by weight,
 * by rule, by event and by position. Most tests draw from a Battlefield and compare the indexes in
 * the order drawn. Where chance is involved they count the random numbers taken instead, since
 * that count shows how many entries were shuffled. The later tests step through InitDrawLoop and
 * TryDrawTarget by hand to check how executions stay apart and when they are refused.
 */
namespace Corvel.Model.Tests.Battle;

using static Battlefield;

public sealed class EntitySelectorTests
{
    readonly Battlefield field = new();

    /// <summary>
    /// Equal values keep team order: characters 0 and 4 are both at full health, and 2 and 4 both
    /// attack with 100. Admitting the dead puts character 3 ahead of 1 as the lowest. The colour
    /// selector ignores the count, giving two targets for a count of 1.
    /// </summary>
    [Theory]
    [InlineData(TargetSelectorId.LowestHealthCharacter, 2, false, "1 2")]
    [InlineData(TargetSelectorId.LowestHealthCharacter, 2, true, "3 1")]
    [InlineData(TargetSelectorId.HighestHealthCharacter, 2, false, "0 4")]
    [InlineData(TargetSelectorId.HighestAttackCharacter, 3, false, "2 4 0")]
    [InlineData(TargetSelectorId.AllCharactersWithSourceColor, 1, false, "0 2")]
    [InlineData(TargetSelectorId.TargetSelf, 1, false, "0")]
    public void CharactersAreChosenByStatsAndColour(TargetSelectorId id, int count, bool dead, string expected) =>
        Assert.Equal(expected, field.DrawCharacters(field.Team[0], Group(id, count, dead: dead)));

    /// <summary>
    /// The owner is enemy 3, which is dead, yet TargetSelf still finds it without the dead being
    /// admitted. The colour selector takes its colour G but leaves the owner itself out.
    /// </summary>
    [Theory]
    [InlineData(TargetSelectorId.LowestHealthEnemy, 9, false, "1 0 2")]
    [InlineData(TargetSelectorId.HighestHealthEnemy, 1, false, "2")]
    [InlineData(TargetSelectorId.HighestAttackEnemy, 9, true, "0 1 2 3")]
    [InlineData(TargetSelectorId.AllEnemiesWithSourceColor, 1, false, "0 2")]
    [InlineData(TargetSelectorId.TargetSelf, 1, false, "3")]
    public void EnemiesAreChosenByStatsAndColour(TargetSelectorId id, int count, bool dead, string expected) =>
        Assert.Equal(expected, field.DrawEnemies(field.Enemies[3], Group(id, count, dead: dead)));

    /// <summary>The numbers drawn are part of the rules: every later chance in the battle depends on them.</summary>
    [Theory]
    [InlineData(TargetSelectorId.RandomCharacter, 3, 3 * 3, 3, true)]
    [InlineData(TargetSelectorId.RandomNonduplicateCharacter, 9, 3 + 2 + 1, 4, false)]
    [InlineData(TargetSelectorId.RandomAlly, 1, 2, 1, false)]
    [InlineData(TargetSelectorId.RandomNonduplicateAlly, 1, 3, 1, false)]
    [InlineData(TargetSelectorId.RandomNonduplicateAlly, 9, 3 + 2 + 1, 3, false)]
    [InlineData(TargetSelectorId.WeightedRandomCharacter, 2, 3 + 6, 2, true)]
    [InlineData(TargetSelectorId.WeightedRandomNonduplicateCharacter, 2, 3 + 5, 2, false)]
    public void RandomSelectorsShuffleWhoeverCanBeDrawn(
        TargetSelectorId id, int count, int randomNumbers, int targets, bool repeats)
    {
        // Shuffling n entries takes n - 1 numbers, so the four living characters cost 3. Without
        // repeats the pool shrinks, giving 3 + 2 + 1. With weights, the three passed over count
        // twice on the second draw: 3 * 2 + 1 = 7 entries cost 6, or 5 when the one already drawn
        // is left out.
        var owner = field.Team[0];
        var drawn = field.Draw(field.Characters(owner, Group(id, count)));

        Assert.Equal(randomNumbers, field.Random.Draws);
        Assert.Equal(targets, drawn.Count);
        Assert.All(drawn, character => Assert.True(character.IsAlive));
        // Selectors that may repeat are not required to do so, which is why the distinct count
        // matters for the others alone.
        Assert.True(repeats || drawn.Distinct().Count() == targets);
        if (id is TargetSelectorId.RandomAlly or TargetSelectorId.RandomNonduplicateAlly)
            Assert.DoesNotContain(owner, drawn);
    }

    [Fact]
    public void EnemiesPreferWhomTheyPassedOverInTheirTurn()
    {
        var target = field.Draw(field.Characters(field.Enemies[0], Group(TargetSelectorId.WeightedRandomCharacter))).Single();

        // The drawn character stays at weight 1, the other living ones rise to 2, and the dead one
        // must have no entry. HasWeight is asked first so that a missing entry reads as 0.
        Assert.Equal(
            field.Team.Select(character => character == target ? 1 : character.IsAlive ? 2 : 0),
            field.Team.Select(character => field.Weights.HasWeight(character) ? field.Weights.GetOrAddWeight(character) : 0));
    }

    /// <summary>Only a distraction or a team in hiding forces the choice; a rule that nobody satisfies does not.</summary>
    [Theory]
    [InlineData(TemporaryEffectId.Distract, "IsAlive", 3 + 3)]
    [InlineData(TemporaryEffectId.Armor, "IsAlive", 3 + 6)]
    [InlineData(TemporaryEffectId.Armor, "CurrentHealth > 5000", 3 + 6)]
    public void AForcedChoiceLeavesTheWeightsAlone(TemporaryEffectId effect, string firstRule, int randomNumbers)
    {
        // Under Distract the second draw again costs 3, so four entries of weight 1 were shuffled.
        // Armor forces nothing, and the second draw costs 6 for seven entries. When nobody has
        // more than 5000 health, the rule IsAlive takes over and the weights still grow.
        new FakeAbilitySystem(SlotId.Activated).Add(effect, field.Team[0], "2");
        field.DrawCharacters(
            field.Enemies[0], Group(TargetSelectorId.WeightedRandomCharacter, 2, rules: [firstRule, "IsAlive"]));
        Assert.Equal(randomNumbers, field.Random.Draws);
    }

    /// <summary>
    /// Enemy 0 alone carries Armor. It therefore passes the second rule, which enemy 1 fails
    /// although it is wounded too, and drops out of the last one through TemporaryEffectCount.
    /// </summary>
    [Theory]
    [InlineData("CurrentHealth > 5000", "")]
    [InlineData("CurrentHealth < MaxHealth && HasTemporaryEffect.Armor", "0")]
    [InlineData("Faction == FactionColor.G && !HasTag(\"Boss\")", "0 2")]
    [InlineData("CanAttack && ActionTimer == 3 && !IntendsToUseAbility && TemporaryEffectCount == 0", "1 2")]
    public void RulesReadTheCandidates(string rule, string expected)
    {
        new FakeAbilitySystem(SlotId.Activated).Add(TemporaryEffectId.Armor, field.Enemies[0], "2");
        Assert.Equal(expected, field.DrawEnemies(field.Team[0], Group(TargetSelectorId.HighestAttackEnemy, 9, rules: [rule])));
    }

    /// <summary>
    /// Hiding moves an enemy to the end of the order and does not remove it, while distracting
    /// moves it to the front. For an owner on the enemy side the order stays 0 1 2.
    /// </summary>
    [Theory]
    [InlineData(TemporaryEffectId.Hide, 0, "1 2 0")]
    [InlineData(TemporaryEffectId.Distract, 2, "2 0 1")]
    public void OnlyRivalsMindWhoHidesOrDistracts(TemporaryEffectId effect, int enemy, string forRivals)
    {
        new FakeAbilitySystem(SlotId.Activated).Add(effect, field.Enemies[enemy], "2");
        var group = Group(TargetSelectorId.HighestAttackEnemy, 9);
        Assert.Equal(forRivals, field.DrawEnemies(field.Team[0], group));
        Assert.Equal("0 1 2", field.DrawEnemies(field.Enemies[1], group));
    }

    /// <summary>Abilities re-enter: a reaction can draw from the same selector between two draws.</summary>
    [Fact]
    public void ExecutionsDoNotDisturbEachOther()
    {
        // Id 100 stays clear of the ids that Battlefield counts up from 1, so the full draw in
        // between runs as a separate execution. Execution 100 must then go on with enemy 0, its
        // second lowest.
        var selector = field.EnemiesOf(field.Team[0], Group(TargetSelectorId.LowestHealthEnemy, 2));
        selector.InitDrawLoop(Stub.Of<IAbilityContext>(("ExecutionId", 100L)));
        selector.TryDrawTarget(100, out var first);
        Assert.Equal(2, field.Draw(selector).Count);
        selector.TryDrawTarget(100, out var second);
        Assert.Equal([field.Enemies[1], field.Enemies[0]], [first!, second!]);

        // The first call past the last target returns false and ends the execution, so asking once
        // more is an error.
        Assert.False(selector.TryDrawTarget(100, out _));
        Assert.Throws<InvalidOperationException>(() => selector.TryDrawTarget(100, out _));
    }

    [Fact]
    public void EachDrawSeesWhatTheLastTargetWentThrough()
    {
        var selector = field.EnemiesOf(field.Team[0], Group(TargetSelectorId.LowestHealthEnemy, 2));
        selector.InitDrawLoop(Stub.Of<IAbilityContext>(("ExecutionId", 1L)));
        selector.TryDrawTarget(1, out _);
        // Enemy 2 falls from 1000 to 100 and is now below enemy 0 with 500. An order fixed in
        // InitDrawLoop would still give enemy 0.
        field.Enemies[2].ReceiveTrueDamage(900);
        selector.TryDrawTarget(1, out var second);
        Assert.Same(field.Enemies[2], second);
    }

    [Theory]
    [InlineData(TargetSelectorId.ActingEnemy, 1, "1")]
    [InlineData(TargetSelectorId.ActingEnemy, 3, "")]
    [InlineData(TargetSelectorId.ActionSubjectEnemy, 2, "2")]
    [InlineData(TargetSelectorId.PreviousEffectTargetedEnemy, 0, "0")]
    [InlineData(TargetSelectorId.ManuallySelectedEnemy, 1, "1")]
    public void TheEventOrThePlayerPointsAtTheTarget(TargetSelectorId id, int enemy, string expected) =>
        Assert.Equal(expected, field.DrawEnemies(field.Team[0], Group(id), PointAt(field.Enemies[enemy], enemy)));

    /// <summary>
    /// The enemy is a new one that was never in the list. The draw comes back empty, without an
    /// exception.
    /// </summary>
    [Fact]
    public void WhoLeftTheBattlefieldIsNoTarget() =>
        Assert.Equal("", field.DrawEnemies(field.Team[0], Group(TargetSelectorId.ActingEnemy), PointAt(Fighters.Enemy(), 0)));

    [Theory]
    [InlineData(TargetSelectorId.ActingEnemy)]
    [InlineData(TargetSelectorId.ActionSubjectEnemy)]
    [InlineData(TargetSelectorId.PreviousEffectTargetedEnemy)]
    public void AnEventOfTheOtherSideIsRefusedBeforeAnyDraw(TargetSelectorId id)
    {
        var selector = field.EnemiesOf(field.Team[0], Group(id));
        // The context is kept in a variable because both calls need the same id. The refused
        // InitDrawLoop leaves no execution open, so TryDrawTarget throws as well.
        var context = PointAt(field.Team[0], 0);
        Assert.Throws<InvalidOperationException>(() => selector.InitDrawLoop(context));
        Assert.Throws<InvalidOperationException>(() => selector.TryDrawTarget(context.ExecutionId, out _));
    }

    [Theory]
    [InlineData(0, 2, "All", 3, "0")]
    [InlineData(4, 6, "All", 9, "1 2 3")]
    [InlineData(4, 6, "Center", 9, "2 1 3")]
    [InlineData(4, 6, "Center", 1, "2")]
    [InlineData(0, 14, "All", 1, "0")]
    public void EnemiesAimAtTheCharactersBelowThem(int column, int width, string selection, int count, string expected)
    {
        // Character 3 has to live again, or the slot below columns 4 to 9 could not be expected
        // among 1 2 3. Center starts from the middle one and works outward, and the count cuts the
        // list off after that.
        field.Team[3].DoRaiseCharacter(1);
        var enemy = Fighters.Enemy(column: column, width: width);
        Assert.Equal(expected, field.DrawCharacters(
            enemy, Group(TargetSelectorId.CharactersUnderEnemy, count, $"{{ SelectionType: '{selection}' }}")));
    }

    /// <summary>
    /// Slots follow the order of the columns given, so "3 1" yields "1 0". Column 3 touches two
    /// slots in a team of four and falls into the gap in a team of two. A slot touched by several
    /// columns is named once.
    /// </summary>
    [Theory]
    [InlineData(5, "0 6", "0 4")]
    [InlineData(4, "3", "1 2")]
    [InlineData(3, "3 1", "1 0")]
    [InlineData(2, "3", "")]
    [InlineData(1, "2 3 4", "0")]
    [InlineData(0, "3", "")]
    public void SmallTeamsStandFartherApart(int teamSize, string columns, string slots) =>
        Assert.Equal(slots, string.Join(' ', TargetSelectorsHelper.GetCharactersSlotsUnderColumns(
            [.. columns.Split(' ').Select(int.Parse)], teamSize)));

    /// <summary>
    /// Fills in all the members the pointing selectors read, so one context serves each of their
    /// ids. The manual selection holds an index into the list, which must match the entity.
    /// </summary>
    IAbilityContext PointAt(IBattleEntity entity, int index) => field.Context(
        ("TriggerContext", new TriggerContext([entity], entity)),
        ("PreviousBattleEntityTarget", entity),
        ("SelectedTargets", new ManualTargetSelection(index)));
}
