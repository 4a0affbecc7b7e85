/*
 * Reports the wave index, wave count and enemy count of the enemy grid, and afterwards only
 * changes of the wave index, which is all the copy holds.
 */
namespace Corvel.Model.Battle;

public sealed class EnemyGridAnalytics(EnemyGrid grid) : Analyzable<EnemyGrid, int>(grid)
{
    protected override int GetCopy(EnemyGrid actual) => actual.CurrentWaveIndex;

    protected override void RecordSnapshot()
    {
        recordable.RecordField(nameof(actual.CurrentWaveIndex), actual.CurrentWaveIndex);
        recordable.RecordField(nameof(actual.TotalWaves), actual.TotalWaves);
        recordable.RecordField(nameof(actual.TotalEnemies), actual.TotalEnemies);
    }

    protected override void RecordChange() =>
        recordable.RecordChange(nameof(actual.CurrentWaveIndex), copy, actual.CurrentWaveIndex);

    protected override bool HasObject(EnemyGrid other) => ReferenceEquals(actual, other);

    /// <summary>
    /// Grids with equally many waves share a hash; HasObject still tells them apart by reference.
    /// </summary>
    protected override int HashCode() => actual.TotalWaves;
}
