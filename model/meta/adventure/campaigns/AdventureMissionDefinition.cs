/*
 * Describes one battle by the names of other content, such as its level, music, reward and
 * background, plus offsets for its enemies.
 */
namespace Corvel.Model.Adventure;

/// <summary>A battle on the map.</summary>
[ContentType("AdventureMissionDefinition", "Adventure", "{ContentType}", true)]
public sealed class AdventureMissionDefinition(
    string id,
    string musicId,
    string levelId,
    int enemyLevelOffset,
    int enemyRarityOffset,
    string missionReward,
    string battleBackgroundPrefab,
    string battleTransitionPopup) : IGameDataEntry
{
    public string Id { get; init; } = id;

    public string LevelId { get; init; } = levelId;

    /// <summary>
    /// Belongs to this mission alone; AdventureDynamicDifficultyDefinition has a global level
    /// offset besides. Negative values are within range.
    /// </summary>
    [NumberRange(int.MinValue, int.MaxValue)]
    public int EnemyLevelOffset { get; init; } = enemyLevelOffset;

    [NumberRange(-100, 100)]
    public int EnemyRarityOffset { get; init; } = enemyRarityOffset;

    public string MissionReward { get; init; } = missionReward;

    /// <summary>
    /// The name of an addressable asset, not the prefab itself.
    /// </summary>
    [AddressableAsset]
    public string BattleBackgroundPrefab { get; init; } = battleBackgroundPrefab;

    public string MusicId { get; init; } = musicId;

    public string BattleTransitionPopup { get; init; } = battleTransitionPopup;
}
