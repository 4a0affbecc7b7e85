/*
 * Carries the timing choices for one mission: whether victory waits for the death animations of
 * enemies, and how many seconds pass before a wave spawns. BattleDataProvider looks it up by
 * MissionId, not by Id.
 */
namespace Corvel.Model.Ged;

/// <summary>What one mission does differently when its battle is shown.</summary>
[ContentType("Battle level optional configurations", "Battles", "{ContentType}", true)]
public sealed class BattleLevelOptionalConfigurations(
    string id,
    string missionId,
    bool waitForEnemyDeathAnimationsDoneOnVictory,
    FixedPoint preSpawnEnemyWaveDelaySeconds) : IGameDataEntry, IValidData
{
    public string Id { get; init; } = id;

    public string MissionId { get; init; } = missionId;

    public bool WaitForEnemyDeathAnimationsDoneOnVictory { get; init; } = waitForEnemyDeathAnimationsDoneOnVictory;

    public FixedPoint PreSpawnEnemyWaveDelaySeconds { get; init; } = preSpawnEnemyWaveDelaySeconds;

    public void ThrowIfInvalid()
    {
        Id.ThrowIfNullOrEmpty(nameof(Id));
        MissionId.ThrowIfNullOrEmpty(nameof(MissionId));
        // A delay of zero is valid; only a negative one is refused.
        PreSpawnEnemyWaveDelaySeconds.ThrowIfNegative(nameof(PreSpawnEnemyWaveDelaySeconds));
    }
}
