namespace Corvel.Model.Battle;

/// <summary>
/// Follows the enemies of a battle. One that goes on with a saved board counts the damage from there, and counts everybody
/// as defeated who is missing from the waves that the saved board had reached.
/// </summary>
public sealed class BattleSummary : IBattleSummary
{
    /// <summary>Everybody who has been on the board, and the dead of earlier battles, by local id.</summary>
    readonly OrderedDictionary<string, EnemyBattleModelSummary> _createdEnemies = [];
    readonly List<EnemyBattleModelSummary> _toBeSpawnedEnemies = [];

    /// <param name="initialEnemyStates">The saved board with which the battle began; null for a fresh battle.</param>
    /// <param name="aliveEnemyStates">The board as it is now.</param>
    public BattleSummary(
        IReadOnlyList<IReadOnlyList<EnemyInstanceDefinition>> enemyWaveDefinitions,
        EnemyGridState? initialEnemyStates,
        EnemyGridState aliveEnemyStates)
    {
        enemyWaveDefinitions.ThrowIfNull(nameof(enemyWaveDefinitions));
        _createdEnemies.EnsureCapacity(enemyWaveDefinitions.Sum(wave => wave.Count));
        UpdateEnemySummaries(enemyWaveDefinitions, initialEnemyStates, aliveEnemyStates);
        PopulateDeadEnemySummaries(enemyWaveDefinitions, aliveEnemyStates.WaveNumber);
    }

    public List<EnemyBattleModelSummary> EnemySummaries => [.. _createdEnemies.Values, .. _toBeSpawnedEnemies];

    public void UpdateEnemySummaries(
        IReadOnlyList<IReadOnlyList<EnemyInstanceDefinition>> enemyWaveDefinitions,
        EnemyGridState? initialEnemyStates,
        EnemyGridState currentGridState)
    {
        foreach (var enemy in currentGridState.ModelInfo)
        {
            var wave = _createdEnemies.TryGetValue(enemy.LocalId, out var known) ? known.WaveNumber : currentGridState.WaveNumber;
            _createdEnemies[enemy.LocalId] = EnemyBattleModelSummary.FromState(
                wave, FindStartingHealth(enemyWaveDefinitions, initialEnemyStates, enemy.LocalId), enemy);
        }

        _toBeSpawnedEnemies.Clear();
        for (var wave = currentGridState.WaveNumber + 1; wave < enemyWaveDefinitions.Count; wave++)
        {
            foreach (var definition in enemyWaveDefinitions[wave])
                _toBeSpawnedEnemies.Add(EnemyBattleModelSummary.AliveNotChanged(wave, definition));
        }
    }

    /// <summary>Ignores an enemy that was never on the board.</summary>
    public void UpdateEnemyDeadSummary(
        EnemyGridState? initialEnemyStates, string deadEnemyLocalId, FixedPoint deadEnemyMaxHp)
    {
        if (!_createdEnemies.TryGetValue(deadEnemyLocalId, out var enemy)) return;
        var damage = FindSaved(initialEnemyStates, deadEnemyLocalId) is { } saved
            ? FixedPoint.Min(saved.CurrentHealth, deadEnemyMaxHp)
            : deadEnemyMaxHp;
        _createdEnemies[deadEnemyLocalId] = enemy.DeadFromSummary(damage);
    }

    void PopulateDeadEnemySummaries(
        IReadOnlyList<IReadOnlyList<EnemyInstanceDefinition>> enemyWaveDefinitions, int currentWave)
    {
        for (var wave = 0; wave <= currentWave && wave < enemyWaveDefinitions.Count; wave++)
        {
            foreach (var definition in enemyWaveDefinitions[wave])
            {
                if (!WasCreated(wave, definition))
                {
                    var dead = EnemyBattleModelSummary.AlreadyDead(wave, definition);
                    _createdEnemies.Add(dead.LocalId, dead);
                }
            }
        }
    }

    bool WasCreated(int wave, EnemyInstanceDefinition definition) => _createdEnemies.Values.Any(enemy =>
        enemy.WaveNumber == wave && enemy.DefinitionId == definition.DefinitionId
        && enemy.RowPosition == definition.RowPosition && enemy.ColumnPosition == definition.ColumnPosition);

    /// <summary>Saved health can be above the maximum when content has changed since; the enemy then enters with the maximum.</summary>
    static FixedPoint? FindStartingHealth(
        IReadOnlyList<IReadOnlyList<EnemyInstanceDefinition>> enemyWaveDefinitions, EnemyGridState? initial, string localId)
    {
        if (initial is null || FindSaved(initial, localId) is not { } saved) return null;
        foreach (var definition in enemyWaveDefinitions[initial.WaveNumber])
        {
            if (definition.DefinitionId == saved.DefinitionId && definition.RowPosition == saved.EntityDefinitionRow
                && definition.ColumnPosition == saved.EntityDefinitionColumn)
            {
                return FixedPoint.Min(saved.CurrentHealth, definition.MaxHealth);
            }
        }
        return saved.CurrentHealth;
    }

    static EnemyBattleModelState? FindSaved(EnemyGridState? initial, string localId) =>
        initial?.ModelInfo.Find(enemy => enemy.LocalId == localId);
}
