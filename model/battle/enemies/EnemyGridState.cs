/*
 * Keeps the wave index and the enemies' states from which EnemyGridBuilder restores a board, and
 * can tell whether a given level still has a place for them.
 */
namespace Corvel.Model.Battle.Enemy;

/// <summary>The saved enemy board. Without enemies it means the start of its wave.</summary>
public sealed class EnemyGridState : IValidData
{
    public EnemyGridState()
    {
    }

    /// <summary>
    /// An empty list is allowed here, unlike in the constructor below, which needs at least one
    /// enemy.
    /// </summary>
    public EnemyGridState(int waveNumber, IReadOnlyList<EnemyBattleModel> enemyBattleModels)
    {
        ThrowIfWaveIsNegative(waveNumber);
        enemyBattleModels.ThrowIfNull(nameof(enemyBattleModels));
        WaveNumber = waveNumber;
        ModelInfo = [.. enemyBattleModels.Select(enemy => enemy.CopyState())];
        ThrowIfInvalid();
    }

    public EnemyGridState(int waveNumber, IReadOnlyList<EnemyBattleModelState> enemyStates)
    {
        ThrowIfWaveIsNegative(waveNumber);
        enemyStates.ThrowIfNullOrEmpty("");
        WaveNumber = waveNumber;
        ModelInfo = [.. enemyStates];
    }

    public int WaveNumber { get; set; }

    public List<EnemyBattleModelState> ModelInfo { get; set; } = [];

    /// <summary>
    /// Swaps the enemies only; WaveNumber stays, so the new ones must belong to the same wave.
    /// </summary>
    public void UpdateModelInfo(IEnumerable<EnemyBattleModelState> enemyBattleModelStates) =>
        ModelInfo = [.. enemyBattleModelStates];

    /// <summary>Whether every saved enemy still has its place in the level, which may have changed since.</summary>
    public bool Fits(BattleLevelDefinition level) =>
        WaveNumber < level.EnemyWaveDefinitions.Count
        && ModelInfo.TrueForAll(saved => saved.IsSummoned || level.EnemyWaveDefinitions[WaveNumber].WaveEnemyLayoutDefinitions.Any(
            enemy => enemy.Id == saved.DefinitionId
                && enemy.RowPosition == saved.EntityDefinitionRow
                && enemy.ColumnPosition == saved.EntityDefinitionColumn));

    /// <summary>
    /// Needed because the parameterless constructor and the setters take any value; the builder
    /// calls it before it uses a state. The upper end of the wave number depends on the level and
    /// is left to Fits and the builder.
    /// </summary>
    public void ThrowIfInvalid()
    {
        WaveNumber.ThrowIfNegative(nameof(WaveNumber));
        ModelInfo.ThrowIfNull(nameof(ModelInfo));
    }

    static void ThrowIfWaveIsNegative(int waveNumber)
    {
        if (waveNumber < 0)
            throw new InvalidOperationException("Trying to create an EnemyGridState for a negative waveNumber");
    }
}
