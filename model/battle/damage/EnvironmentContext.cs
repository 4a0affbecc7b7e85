/*
 * Records the turn, wave and cascade numbers of one moment; they have no setters, so an attack
 * that keeps this context isn't affected by later turns.
 */
namespace Corvel.Model.Battle.Damage;

public sealed class EnvironmentContext(
    int cascadeNumber,
    int turnCount,
    int moveNumberAtCurrentWave,
    int waveNumber,
    int totalWaves,
    bool isBossWave,
    IRandomModel random) : IEnvironmentContext
{
    public int TurnCount { get; } = turnCount;

    /// <summary>
    /// Filled from the move number: a move and a turn are the same count here.
    /// </summary>
    public int TurnCountAtCurrentWave { get; } = moveNumberAtCurrentWave;

    public int CascadeNumber { get; } = cascadeNumber;

    public int WaveNumber { get; } = waveNumber;

    public int TotalWaves { get; } = totalWaves;

    public bool IsBossWave { get; } = isBossWave;

    /// <summary>
    /// The generator itself, not a copy: whoever draws through this context uses the object that
    /// was handed in.
    /// </summary>
    public IRandomModel Random { get; } = random;

    public override string ToString() =>
        $"{nameof(AttackContext)}: cascade {CascadeNumber}, move {TurnCount}, move at current wave {TurnCountAtCurrentWave}, "
        + $"wave {WaveNumber}, wave type {IsBossWave}";
}
