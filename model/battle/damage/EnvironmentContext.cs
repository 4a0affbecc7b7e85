namespace Corvel.Model.Battle.Damage;

using Orlend.Sdk.Math;

public sealed class EnvironmentContext(
    int cascadeNumber,
    int turnCount,
    int moveNumberAtCurrentWave,
    int waveNumber,
    int totalWaves,
    bool isBossWave,
    IRandomModel random) : IEnvironmentContext
{
    public int TurnCount { get; set; } = turnCount;

    public int TurnCountAtCurrentWave { get; set; } = moveNumberAtCurrentWave;

    public int CascadeNumber { get; set; } = cascadeNumber;

    public int WaveNumber { get; set; } = waveNumber;

    public int TotalWaves { get; set; } = totalWaves;

    public bool IsBossWave { get; set; } = isBossWave;

    public IRandomModel Random { get; set; } = random;

    public override string ToString() =>
        $"{nameof(AttackContext)}: cascade {CascadeNumber}, move {TurnCount}, move at current wave {TurnCountAtCurrentWave}, "
        + $"wave {WaveNumber}, wave type {IsBossWave}";
}
