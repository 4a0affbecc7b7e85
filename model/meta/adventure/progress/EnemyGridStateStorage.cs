/*
 * Holds at most one enemy grid per battle step, in a dictionary keyed by step id that
 * Newtonsoft.Json saves with the object.
 */
namespace Corvel.Model.Adventure;

using Newtonsoft.Json;

/// <inheritdoc />
public sealed class EnemyGridStateStorage : IEnemyGridStateStorage
{
    [JsonProperty]
    OrderedDictionary<string, EnemyGridState> _gridStates = [];

    public void SetEnemyGridStateForBattleStep(string stepId, EnemyGridState gridState)
    {
        stepId.ThrowIfNull(nameof(stepId));
        gridState.ThrowIfNull(nameof(gridState));
        // Replaces what an earlier call stored for this step.
        _gridStates[stepId] = gridState;
    }

    public EnemyGridState? FindEnemyGridStateForBattleStep(string stepId)
    {
        stepId.ThrowIfNull(nameof(stepId));
        return _gridStates.GetValueOrDefault(stepId);
    }

    public void RemoveEnemyGridStateForBattleStep(string stepId)
    {
        stepId.ThrowIfNull(nameof(stepId));
        // Does nothing when the step has no entry.
        _gridStates.Remove(stepId);
    }
}
