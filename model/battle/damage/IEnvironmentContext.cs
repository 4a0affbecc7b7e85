namespace Corvel.Model.Battle.Damage;

/// <summary>The situation of the battle at the moment of an attack.</summary>
public interface IEnvironmentContext
{
    /// <summary>Counted from 1; 0 outside cascades.</summary>
    int CascadeNumber { get; }

    int TurnCount { get; }

    int TurnCountAtCurrentWave { get; }

    int WaveNumber { get; }

    int TotalWaves { get; }

    bool IsBossWave { get; }

    IRandomModel Random { get; }
}
