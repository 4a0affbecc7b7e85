/*
 * Checks gem damage from the team's attack to the health an enemy loses. Launch creates the damage
 * of the characters, attaches the facts of the cascade and runs the shared filters for the phases
 * up to Environment; ReceiveDamage then finishes the calculation for one target with that target's
 * own filters. The filter collection and the random source are shared within a test, so filters
 * added before Launch take part and draws add up.
 */
namespace Corvel.Model.Tests.Battle;

public sealed class GemDamageTests
{
    readonly CountingRandom random = new(1);
    readonly DamageFilterCollection filters = new();

    public GemDamageTests()
    {
        filters.Add(new FactionFilter(Fighters.Multipliers));
        filters.Add(new CloneDamageFilter());
        filters.Add(new CriticalityFilter());
        filters.Add(new CascadeDamageFilter(Fighters.Multipliers));
        filters.Add(new SpecialMatchDamageFilter(Fighters.Multipliers));
        filters.Add(new EmpoweredAndCrackedGemsDamageFilter(Fighters.Multipliers));
        filters.Add(new FactionAdvantageFilter(Fighters.Multipliers));
    }

    /// <summary>The damage of one gem of a match of three.</summary>
    IDamageComposite Launch(string team, FactionColor gem, int cascade, int empoweredGems = 0)
    {
        var environment = new EnvironmentContext(cascade, 1, 1, 1, 1, isBossWave: false, random);
        var damage = Fighters.Team(team).CreateDamageForEachCharacter(environment, filters);
        var projectile = Stub.Of<IAttackEntity>(("Faction", gem));
        foreach (var entry in damage.DamageEntries)
        {
            // This must precede Apply, because filters and relic conditions read the match, for
            // instance MatchedGems == 3.
            entry.AttackContext.SetGemCascadeInfo(
                projectile, ProjectileType.Default, MatchType.Horizontal, matchedGems: 3, empoweredGems, crackedGems: 0);
        }
        // The pipeline stops before the phases that depend on a target, so one launched damage can
        // be given to several enemies.
        return filters.Apply(damage, DamagePipelinePhase.GemProjectileCreation, DamagePipelinePhase.Environment);
    }

    /// <summary>
    /// Two R characters stand behind the first gem and cost two draws. In the second row nobody has
    /// colour L, yet the gem still does damage. In the third, one empowered gem lifts 100 to 150.
    /// </summary>
    [Theory]
    [InlineData("R80 G50 R100", FactionColor.R, 2, 0, FactionColor.G, 263, 2)]
    [InlineData("R100 G50 B60", FactionColor.L, 1, 0, FactionColor.D, 38, 1)]
    [InlineData("R100 G50 B60", FactionColor.R, 1, 1, FactionColor.R, 150, 1)]
    public void TheTeamStandsBehindAGem(
        string team, FactionColor gem, int cascade, int empoweredGems, FactionColor enemy, int damage, int draws)
    {
        var history = Fighters.Enemy(enemy).ReceiveDamage(Launch(team, gem, cascade, empoweredGems), filters, 0);
        // These enemies start with 1000 health, so the remainder must match the damage exactly.
        Assert.Equal((damage, 1000 - damage, draws), ((int)history.AppliedDamage.TotalDamage, (int)history.ResultingHealth, random.Draws));
    }

    [Fact]
    public void DodgesAndShieldsOfOneTargetDoNotHelpTheNext()
    {
        var guarded = Fighters.Enemy();
        // The shield is added first, but the receipts below list the dodge before it, so the order
        // of adding does not decide the order of use.
        guarded.AddDamageFilter(new ShieldDamageFilter(50));
        guarded.AddDamageFilter(new DodgeDamageFilter(1));
        var damage = Launch("R80 G50 R100", FactionColor.R, cascade: 2);

        var first = guarded.ReceiveDamage(damage, filters, 0).AppliedDamage;
        Assert.Equal(25, first.TotalDamage);
        Assert.Equal(
            [new(TemporaryEffectId.Dodge, 0, -1), new FilterApplicationReceipt(TemporaryEffectId.Shield, 0, 50)],
            first.AppliedDamageFilters!);
        // The same damage object is received three times. An untouched enemy and the guarded one,
        // whose dodge and shield are spent by then, both take the full 263, so receiving must not
        // alter the object.
        Assert.Equal(263, Fighters.Enemy().ReceiveDamage(damage, filters, 0).AppliedDamage.TotalDamage);
        Assert.Equal(263, guarded.ReceiveDamage(damage, filters, 0).AppliedDamage.TotalDamage);
    }

    /// <summary>
    /// Equal entries do not simply keep their order: A1 B1 C2 becomes C2 B1 A1, where a stable sort
    /// would give C2 A1 B1. Replacing the algorithm would change these results and let devices
    /// disagree.
    /// </summary>
    [Theory]
    [InlineData("A1 B1", "A1 B1")]
    [InlineData("A1 B1 C2", "C2 B1 A1")]
    [InlineData("A1 B2 C2", "B2 C2 A1")]
    [InlineData("A1 B1 C2 D1", "C2 A1 B1 D1")]
    public void EqualEntriesKeepTheOrderThatDevicesAgreeOn(string entries, string sorted)
    {
        var list = entries.Split(' ').ToList();
        PrioritySort.SortHighestFirst(list, Comparer<string>.Create((x, y) => x[1] - y[1]));
        Assert.Equal(sorted, string.Join(' ', list));
    }

    /// <summary>
    /// The plain damage here is 100. An empty condition always holds and gives 100 + 50; the second
    /// asks for cascade 2 while this is cascade 1, so nothing changes; the third replaces the
    /// damage with 7.
    /// </summary>
    [Theory]
    [InlineData("", "BaseDamage + 50", 150)]
    [InlineData("CascadeNumber == 2", "BaseDamage * 3", 100)]
    [InlineData("SourceFaction == FactionColor.R && MatchedGems == 3", "7", 7)]
    public void RelicsOverwriteDamage(string condition, string expression, int damage)
    {
        filters.Add(new DamageStatExpressionFilter(condition, DamageStat.BaseDamage, expression));
        var history = Fighters.Enemy(FactionColor.R).ReceiveDamage(Launch("R100", FactionColor.R, cascade: 1), filters, 0);
        Assert.Equal(damage, history.AppliedDamage.TotalDamage);
    }

    /// <summary>
    /// A condition has to yield true or false, and 1 + 1 is a number. The constructor finds this
    /// out, so no damage has to be dealt first.
    /// </summary>
    [Fact]
    public void ARelicWithABrokenRuleStopsTheBattleBeforeItBegins() =>
        Assert.Throws<InvalidOperationException>(() => new DamageStatExpressionFilter("1 + 1", DamageStat.BaseDamage, "7"));
}
