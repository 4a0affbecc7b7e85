/*
 * Checks how matched gems turn into projectiles and what those do to the enemies in their way.
 * Launch finds the matches on a board written as text and has projectiles built from them; Fly
 * sends these against an enemy grid, whose enemies really lose health. Both use the same team and
 * damage filters. xUnit builds a new instance for each test case, so mana, random draws and
 * recorded reactions start afresh.
 */
namespace Corvel.Model.Tests.Battle;

public sealed class ProjectileTests
{
    readonly CountingRandom random = new(1);
    readonly BattleTeam team = Fighters.Team("R100 G100");
    readonly FakeAbilitySystem abilities = new(SlotId.Basic, SlotId.Activated) { AnimationQueue = QueueRecorder.Create() };
    readonly DamageFilterCollection filters = new();

    public ProjectileTests()
    {
        filters.Add(new FactionFilter(Fighters.Multipliers));
        filters.Add(new CloneDamageFilter());
        filters.Add(new CriticalityFilter());
    }

    /// <summary>Sends up what matches on the board, which is as wide as half the enemies' board.</summary>
    GemProjectileCascade Launch(string board)
    {
        // The collector fills the list and the merge then changes it in place, so that lines
        // sharing a gem become one match: the corner tested below yields a single 3x3 projectile.
        var matches = new List<MatchMetadata>();
        LineMatchCollector.CollectMatches(Boards.Parse(board), matches);
        OverlappingMatchProcessor.MergeOverlappingMatches(matches);
        return new GemProjectileCreator(team, 7, Fighters.Multipliers, filters).CreateCascade(
            new GemCascade(matches, [], default), 1, new EnvironmentContext(1, 1, 1, 0, 1, isBossWave: false, random));
    }

    ProjectileCascadeResult Fly(EnemyGrid grid, string board, bool wide = false) =>
        new ProjectileCascadeResolver(grid, team, filters, abilities.AnimationQueue, abilities, wide)
            .SimulateProjectileCascade(Launch(board));

    /// <summary>Each hit as the step in which it happened and what it left of the enemy.</summary>
    static string Hits(ProjectileCascadeResult result) => string.Join(' ', result.ProjectileSimulationSteps.SelectMany(
        (step, number) => step.GetGemAttackHistories().Select(hit => $"{number + 1}:{(int)hit.ResultingHealth}")));

    [Theory]
    [InlineData("three gems fly alone", "RRRGGBB", "Default 1x1 0, Default 1x1 0, Default 1x1 0")]
    [InlineData("a big match leaves its number to the next", "RRRGGBB BBBBBGL LLLGGBB",
        "Default 1x1 0, Default 1x1 0, Default 1x1 0, Sweeping 1x7 1, Default 1x1 1, Default 1x1 1, Default 1x1 1")]
    [InlineData("an upright line", "RGGBBLL RGGLLBB RBBGGLL RLLGGBB", "Piercing 4x1 0")]
    [InlineData("a corner", "RRRBBLL RGGLLBB RBBGGLL", "Piercing 3x3 0")]
    public void TheShapeOfAMatchDecidesHowItFlies(string why, string board, string expected)
    {
        var projectiles = Launch(board).GemProjectiles.Select(projectile =>
            $"{projectile.ProjectileType} {projectile.BoundingBox.Rows}x{projectile.BoundingBox.Columns} {projectile.MatchIndex}");
        Assert.Equal($"{why}: {expected}", $"{why}: {string.Join(", ", projectiles)}");
    }

    [Fact]
    public void APiercingProjectileKnowsWhereItsColumnsRise()
    {
        // Column numbers count from the left edge of the box, here board column 2. Box column 0
        // has its only gem in row 2, while box column 2 is filled from row 0. Columns with one gem
        // are small, the one with three is not, and index 3 lies outside the box.
        var corner = Assert.IsType<PiercingGemProjectile>(Assert.Single(Launch("GGBBRLL GGLLRBB BBRRRLL").GemProjectiles));
        Assert.Equal((2, 2), (corner.BoundingBox.Min.Column, corner.GetColumnVfxStartingIndex(0).Row));
        Assert.Equal(new GridIndex(0, 4), corner.GetColumnVfxStartingIndex(2));
        Assert.Equal([true, true, false, false], Enumerable.Range(0, 4).Select(corner.IsSmallProjectile));
    }

    /// <summary>
    /// A gem in column c reaches enemy columns 2c and 2c+1, and an enemy fills its own column and
    /// the next. In the second case the gem in column 2 covers 4 and 5 and hits both enemies; the
    /// gem in column 3 covers 6 and 7 and hits the right one again, down to 800. Row 3 is met in
    /// step 1, row 1 in step 3.
    /// </summary>
    [Theory]
    [InlineData("whoever is hit shields the one behind", "RRRGGBB", "G1000@3,1 G1000@2,0", "1:900 1:800")]
    [InlineData("a gem hits both who stand side by side over it", "GGRRRBB", "G1000@3,3 G1000@3,5", "1:900 1:900 1:800")]
    [InlineData("all miss", "RRRGGBB", "G1000@3,8", "")]
    [InlineData("a sweep spares who hides behind another", "RRRRGBB", "G1000@3,0 G1000@1,0 G1000@1,3", "1:900 3:900")]
    [InlineData("a piercing line goes through", "RGGBBLL RGGLLBB RBBGGLL RLLGGBB", "G1000@3,0 G1000@1,0", "1:900 3:900")]
    public void ProjectilesHitWhatIsInTheirWay(string why, string board, string wave, string hits) =>
        Assert.Equal($"{why}: {hits}", $"{why}: {Hits(Fly(EnemyBoards.Start(wave), board))}");

    /// <summary>Enemies stand over every column: 0, 2, 4 and so on.</summary>
    [Theory]
    [InlineData("RGGBBLL RGGLLBB RBBGGLL RLLGGBB", false, 1)]
    [InlineData("RGGBBLL RGGLLBB RBBGGLL RLLGGBB", true, 2)]
    [InlineData("GGBRBLL GGLRLBB BBGRGLL LLGRGBB", false, 1)]
    [InlineData("GGBRBLL GGLRLBB BBGRGLL LLGRGBB", true, 3)]
    public void PiercingProjectilesCanTouchTheNeighbours(string board, bool wide, int hits)
    {
        var grid = EnemyBoards.Start("G1000@3,0 G1000@3,2 G1000@3,4 G1000@3,6 G1000@3,8 G1000@3,10 G1000@3,12");
        // The first step is enough, as all enemies stand in row 3. A line in column 0 has one
        // neighbouring column, so a wide one hits 2; in column 3 it has two and hits 3.
        Assert.Equal(hits, Fly(grid, board, wide).ProjectileSimulationSteps[0].GetGemAttackHistories().Count());
    }

    [Fact]
    public void AProjectileGivesManaOnceAndLessWhenItMissed()
    {
        var pierced = Fly(EnemyBoards.Start("G1000@3,0 G1000@1,0"), "RGGBBLL RGGLLBB RBBGGLL RLLGGBB");
        Assert.Equal([10], Mana(pierced));
        Assert.Equal([true], pierced.ProjectileSimulationSteps[^1].GemProjectileStepResults.Select(result => result.IsProjectileFinished));
        Assert.Equal(8, pierced.ProjectileSimulationSteps.Count);

        // Takes back the 10 mana of the first flight, so that the three misses start from the same
        // amount; each of them gives 1.
        team.Models[0].AlterMana(-10, alteredByEffect: false);
        Assert.Equal([1, 1, 1], Mana(Fly(EnemyBoards.Start("G1000@3,8"), "RRRGGBB")));

        static IEnumerable<int> Mana(ProjectileCascadeResult result) => result.ProjectileSimulationSteps
            .SelectMany(step => step.GetAllManaAlterationReceipts()).Select(receipt => receipt.ManaDifference);
    }

    /// <summary>The second gem of the step finds a dead enemy; its hit still draws and still counts for the reaction.</summary>
    [Fact]
    public void AbilitiesAnswerTheDamageOfARowOnceForEachEnemy()
    {
        var grid = EnemyBoards.Start("G100@3,1 G1000@3,4", abilities);
        abilities.Listener = "ReactionSource.ReceivedDamage";
        var result = Fly(grid, "RRRGGBB");
        Assert.Equal("1:0 1:0 1:900", Hits(result));
        // The gems in columns 0 and 1 both hit the first enemy, which makes one reaction to 200;
        // the third gem makes one to 100.
        Assert.Equal(["200.000", "100.000"], abilities.Heard.Select(damage => damage!.ToString()));
        Assert.Equal(3, random.Draws);
        Assert.Equal("G900@3,4", EnemyBoards.Show(grid));
        Assert.Equal(1, Assert.Single(result.ProjectileSimulationSteps).StepResultQueueRange.Length);
    }

    [Fact]
    public void GemsInFlightPassThroughWhoeverIsSummoned()
    {
        abilities.Listener = "true";
        var grid = EnemyBoards.Start("G100@3,0 G1000@1,0", abilities);
        abilities.Reaction = _ =>
        {
            // Keeps a repeated reaction from summoning a second B. The newcomer stands in row 2,
            // which the line would meet in step 2, yet it keeps its 500 health.
            if (grid.Models.All(enemy => enemy.Faction != FactionColor.B))
                grid.SummonEnemy(EnemyBoards.Definition("B500@2,0"));
        };
        Assert.Equal("1:0 3:900", Hits(Fly(grid, "RGGBBLL RGGLLBB RBBGGLL RLLGGBB")));
        Assert.Equal("G900@1,0 B500@2,0", EnemyBoards.Show(grid));
    }
}
