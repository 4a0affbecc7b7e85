namespace Corvel.Benchmarks;

/// <summary>How so many battles of one kind ended.</summary>
/// <param name="Alive">Heroes who came home from a victory, on average.</param>
sealed record Trials(int Wins, int MedianTurns, int LongestTurns, double Alive)
{
    /// <param name="play">Prepares the battle of a seed and plays it to its end.</param>
    public static Trials Play(int battles, Func<int, MissionBattle> play)
    {
        var played = Enumerable.Range(1, battles).AsParallel().Select(play).ToArray();
        var turns = played.Select(battle => battle.Turns).Order().ToArray();
        var won = played.Where(battle => battle.IsWon).ToArray();
        return new(won.Length, turns[turns.Length / 2], turns[^1], won.Length == 0 ? 0 : won.Average(battle => battle.HeroesAlive));
    }
}
