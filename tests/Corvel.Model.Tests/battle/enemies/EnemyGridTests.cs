/*
 * Checks the enemy side of a battle: waves that start and end, the turn of the enemies, summoning,
 * the removal of the dead and the enraged mode. EnemyBoards builds grids from text such as
 * G100@3,0, meaning colour, health, row and column, with a semicolon between waves. Tests steer
 * the fight through callbacks on FakeAbilitySystem, which run in the middle of EnemyTurn or of a
 * wave's start and may change the grid.
 */
namespace Corvel.Model.Tests.Battle;

public sealed class EnemyGridTests
{
    readonly FakeAbilitySystem abilities = new(SlotId.Basic, SlotId.Activated) { AnimationQueue = QueueRecorder.Create() };
    readonly BattleTeam team = Fighters.Team("R80");

    /// <summary>
    /// Attaching registers the team with the same ability system, which is why its character
    /// appears among the registered owners below.
    /// </summary>
    public EnemyGridTests() => team.AttachAbilities(abilities);

    [Fact]
    public void AWaveEndsWithTheLastOfItsObjectives()
    {
        // The lower-case g marks an enemy that is no objective: the wave is cleared while it is
        // still alive, and it leaves the board too.
        var grid = EnemyBoards.Start("G100@3,0 g50@3,4; R80@3,6", abilities);
        grid.Models[0].DefeatEntity();
        Assert.True(grid.TryClearCurrentWave());
        Assert.Equal(("R80@3,6", 1, false), (EnemyBoards.Show(grid), grid.CurrentWaveIndex, grid.Halted));
        Assert.Equal([team.Models[0], grid.Models[0]], abilities.Registered);
        Assert.Single(QueueRecorder.Entries<IReadOnlyList<EntityRemovedReceipt>>(abilities.AnimationQueue).Single());

        grid.Models[0].DefeatEntity();
        Assert.True(grid.TryClearCurrentWave());
        // No wave is left after the second, so clearing it halts the grid instead of starting
        // another.
        Assert.True(grid.Halted);
    }

    [Fact]
    public void AbilitiesMaySweepTheBoardAfterTheLastWave()
    {
        var grid = EnemyBoards.Start("G100@3,0", abilities);
        // Set after Start, because the callback uses the grid and should hear only the triggers of
        // the turn. The first trigger kills the last enemy; later ones may still reap and must
        // find nothing.
        abilities.Reaction = trigger =>
        {
            if (trigger == TriggerId.EnemyTurnStarted)
                grid.Models[0].DefeatEntity();
            else
                Assert.Empty(grid.ReapCorpses());
        };
        var turn = grid.EnemyTurn(team);
        Assert.True(grid.Halted);
        // A turn that ends the battle at its very start is not counted and reports no execution.
        Assert.Equal((0, default), (grid.TurnCountAtCurrentWave, turn.TurnExecution));
    }

    [Fact]
    public void EnemiesWithFullManaActFirstAndTheSummonedWait()
    {
        var acted = new List<string>();
        var grid = EnemyBoards.Start("G100@3,0 R100@3,4 B100@3,8", abilities);
        foreach (var enemy in grid.Models)
            enemy.InitializeActionTimer(1);
        // Mana makes the second and third enemy ready for their activated ability, so R acts
        // before G although G stands first.
        grid.Models[1].InitializeHealthAndMana(100, 10);
        grid.Models[2].InitializeHealthAndMana(100, 10);
        abilities.Ability = (enemy, slot) =>
        {
            acted.Add($"{enemy.Faction} {slot}");
            // R summons L and kills B in the middle of the turn. B no longer acts despite its
            // mana, and L waits although its timer is also 1.
            if (enemy == grid.Models[1])
            {
                grid.SummonEnemy(EnemyBoards.Definition("L100@1,0")).BattleModel.InitializeActionTimer(1);
                grid.Models[2].DefeatEntity();
            }
        };
        var turn = grid.EnemyTurn(team);
        Assert.Equal(["R Activated", "G Basic"], acted);
        Assert.Equal((1, 1), (turn.TurnExecution.ExecutedEnemyAbilities!.Count, turn.TurnExecution.ExecutedEnemyTurns!.Count));
        Assert.Equal("G100@3,0 R100@3,4 L100@1,0", EnemyBoards.Show(grid));
    }

    [Fact]
    public void NobodyHitsATeamThatIsDownAlready()
    {
        var grid = EnemyBoards.Start("G100@3,0 R100@3,4", abilities);
        foreach (var enemy in grid.Models)
            enemy.InitializeActionTimer(1);
        var attacks = 0;
        // The team has a single character, so the first attack brings it down and the second enemy
        // must not strike. The turn still counts, but a further one is refused.
        abilities.Ability = (_, _) =>
        {
            attacks++;
            team.Models[0].DefeatEntity();
        };
        grid.EnemyTurn(team);
        Assert.Equal((1, 1), (attacks, grid.TurnCountAtCurrentWave));
        Assert.Equal("Battle team is dead", Assert.Throws<ArgumentException>(() => grid.EnemyTurn(team)).Message);
    }

    [Theory]
    [InlineData("WaveNumber == 0 && !IsBossWave", true)]
    [InlineData("AnyWaveEnemy.HasTag(\"enemy_WOLF\")", true)]
    [InlineData("AnyWaveEnemy.HasTag(\"Bear\")", false)]
    public void ReactionsSeeTheWaveThatStarts(string condition, bool holds)
    {
        // The listener must be set before Start, since the trigger fires while the first wave
        // begins. One entry in Heard means that the condition was evaluated once.
        abilities.Listener = condition;
        EnemyBoards.Start("G100@3,0", abilities);
        Assert.Equal([holds], abilities.Heard);
    }

    [Fact]
    public void TheDeadLeaveFromTheEndOfTheBoard()
    {
        var left = new List<string>();
        var grid = new EnemyGrid(EnemyBoards.Builder("G100@3,0 R100@3,4 B100@3,8"), null, null, (id, _) => left.Add(id))
            .AttachDependencies(abilities);
        grid.StartFirstWave();
        // The models are kept in variables because reaping shifts the positions in the list.
        var (first, last) = (grid.Models[0], grid.Models[2]);
        first.DefeatEntity();
        last.DefeatEntity();
        Assert.Equal([last.LocalId, first.LocalId], grid.ReapCorpses().Select(receipt => receipt.EntityId));
        Assert.Equal([last.LocalId, first.LocalId], left);
        // Models and bounding boxes are parallel lists, so a removal has to take the same position
        // out of both.
        Assert.Equal(grid.Models.Select(enemy => enemy.BoundingBox), grid.BoundingBoxGrid.BoundingBoxes);
    }

    [Fact]
    public void AnEnragedBattleNeverRunsOutOfWaves()
    {
        var pool = new EnrageModel(3, fromSummonedSourceDamageMultiplier: 2, logger: null);
        var grid = new EnemyGrid(EnemyBoards.Builder("G100@3,0 g100@3,4; G100@3,0"), pool, null, null)
            .AttachDependencies(abilities);
        grid.StartFirstWave();
        // The summoned enemy has 40 health, so only 40 of the 50 count, doubled to 80 by the
        // multiplier for summoned ones. With the 20 dealt next the pool reaches 100.
        grid.SummonEnemy(EnemyBoards.Definition("b40@1,0")).BattleModel.ReceiveTrueDamage(50);
        grid.Models[0].ReceiveTrueDamage(20);
        Assert.Equal((100, "G130@3,0 G150@3,4 B0@1,0"), ((int)pool.TotalDamage, EnemyBoards.Show(grid)));

        grid.Models[0].DefeatEntity();
        Assert.False(grid.TryClearCurrentWave());
        // The board is empty and a second wave was defined, yet the index stays at 0 and the grid
        // is not halted: in this mode a cleared board does not end or advance the wave.
        Assert.Equal((0, 0, false), (grid.Models.Count, grid.CurrentWaveIndex, grid.Halted));
    }
}
