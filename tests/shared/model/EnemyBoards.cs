namespace Corvel.Tests;

/// <summary>
/// Writes waves of enemies as texts. "G100@3,4" is a green enemy with 100 health at row 3 and column 4, two columns wide;
/// a small letter makes it a bystander, and a semicolon begins the next wave. The board has 4 rows and 14 columns.
/// </summary>
static class EnemyBoards
{
    public static BattleLevelInstance Level(string waves) => new(
        waves.Split(';', StringSplitOptions.TrimEntries).Select(wave => wave.Split(' ').Select(Definition)),
        BattleLevelDefinition.DefaultRows, BattleLevelDefinition.DefaultColumns, "Mission", null);

    public static EnemyInstanceDefinition Definition(string enemy)
    {
        var numbers = enemy[1..].Split('@', ',').Select(int.Parse).ToArray();
        return Fighters.EnemyDefinition(
            Enum.Parse<FactionColor>(enemy[..1], ignoreCase: true), numbers[0], row: numbers[1], column: numbers[2],
            objective: char.IsUpper(enemy[0]));
    }

    public static EnemyGridBuilder Builder(string waves, EnemyGridState? state = null) => new(
        Level(waves), Fighters.Multipliers, new DamageFilterCollection(), Provider, Settings, state, null);

    /// <summary>A board whose first wave has begun.</summary>
    public static EnemyGrid Start(string waves, FakeAbilitySystem? abilities = null)
    {
        var grid = new EnemyGrid(Builder(waves), null, null, null)
            .AttachDependencies(abilities ?? new FakeAbilitySystem(SlotId.Basic, SlotId.Activated));
        grid.StartFirstWave();
        return grid;
    }

    /// <summary>The enemies on the board, in its order.</summary>
    public static string Show(IReadOnlyEnemyGrid grid) => string.Join(' ', grid.Models.Select(
        enemy => $"{enemy.Faction}{(int)enemy.CurrentHealth}@{enemy.RowPosition},{enemy.ColumnPosition}"));

    static BattleSettings Settings { get; } = new BattleSettings()
        .With("K3V.EnrageBattles.EnragingEnemyHealthMultiplier", new FixedPoint(1))
        .With("K3V.EnrageBattles.AllowSummonsToAddEnragingDamage", true);

    static IEnemyProvider Provider { get; } = Stub.Of<IEnemyProvider>(
        ("GetDefinition", new EnemyDefinition
        {
            Id = "Enemy_Wolf", Faction = FactionColor.D, Health = 100, Attack = 100, Width = 2, Height = 1, MaxMana = 0,
            ActionTimer = 3, BasicAbilityName = "Bite", VariantName = "",
        }),
        ("GetTotalHealth", new FixedPoint(100)),
        ("GetTotalAttack", new FixedPoint(100)),
        ("GetEnragingEnemyHealthsAtEachLevel", new FixedPoint[] { 150, 225, 300 }),
        ("GetTotalAttacksAtEachLevel", new FixedPoint[] { 10, 20, 30 }));
}
