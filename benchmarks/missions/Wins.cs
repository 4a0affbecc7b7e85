namespace Corvel.Benchmarks;

/// <summary>
/// How many of 100 fights are won by a hand that swaps whatever matches, by whoever makes the best-looking match, by the automatic
/// player's arrows, and by a head that looks before each move; and how long the head's fights are.
/// </summary>
sealed record Wins(double Hand, double Match, double Arrows, double Head, int UsualTurns, int LongTurns)
{
    /// <summary>A head thinks for long: it plays one battle where others play so many.</summary>
    const int BattlesPerThought = 4;

    /// <param name="teams">They take turns.</param>
    public static Wins Measure(Arena arena, BattleLevelInstance level, IReadOnlyList<ICharacterItem[]> teams, int battles, int threads)
    {
        var arrows = AutoBattlerSettings.Read(arena.Settings);
        var heads = Play(battles / BattlesPerThought, seed => new CarefulPlayer(() => Begin(seed).Start(), level).Play());
        var turns = heads.Select(battle => battle.Turns).Order().ToArray();
        return new(
            Count(Play(battles, seed => Begin(seed).PlayBlindly())), Count(Play(battles, seed => Begin(seed).Play())),
            Count(Play(battles, seed => Begin(seed, arrows).Play())), Count(heads), turns[turns.Length / 2], turns[turns.Length * 19 / 20]);

        MissionBattle Begin(int seed, AutoBattlerSettings weights = default) => new(arena, level, teams[seed % teams.Count], seed, weights: weights);

        MissionBattle[] Play(int times, Func<int, MissionBattle> play) =>
            [.. Enumerable.Range(1, Math.Max(times, 1)).AsParallel().WithDegreeOfParallelism(threads).Select(play)];
    }

    public override string ToString() => $"hand {Hand:F0} arrows {Arrows:F0} head {Head:F0}";

    static double Count(MissionBattle[] battles) => 100.0 * battles.Count(battle => battle.IsWon) / battles.Length;
}
