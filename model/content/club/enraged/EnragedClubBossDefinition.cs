/*
 * Describes one enraged boss by the ids of its enemy and battle level, plus its background, music
 * and preview picture. EnragedClubBossCycleDefinition refers to it by Id and adds the dates.
 * Objects can be built incomplete, through either constructor; ThrowIfInvalid is what tells
 * whether the required texts are there.
 */
namespace Corvel.Model.Ged.EnragedClubBoss;

/// <summary>A boss that a club fights in a cycle of its own and that grows with the damage it takes.</summary>
[ContentType("EnragedClubBossDefinition", "Club", "{ContentType}", true)]
[TreatAsImmutable]
public sealed class EnragedClubBossDefinition : IGameDataEntry, IValidData
{
    public EnragedClubBossDefinition()
    {
    }

    public EnragedClubBossDefinition(
        string id,
        string enemyDefinitionId,
        string battleLevelDefinitionId,
        string battleBackgroundPrefab,
        string? musicId,
        string bossPreviewSpritePath)
    {
        Id = id;
        EnemyDefinitionId = enemyDefinitionId;
        BattleLevelDefinitionId = battleLevelDefinitionId;
        BattleBackgroundPrefab = battleBackgroundPrefab;
        MusicId = musicId;
        // The parameter and the property differ in name; data is stored under the property's name,
        // BossPreviewPath.
        BossPreviewPath = bossPreviewSpritePath;
    }

    public string Id { get; init; } = null!;

    public string EnemyDefinitionId { get; init; } = null!;

    public string BattleLevelDefinitionId { get; init; } = null!;

    public string BattleBackgroundPrefab { get; init; } = null!;

    public string? MusicId { get; init; }

    [AddressableAsset]
    public string BossPreviewPath { get; init; } = null!;

    /// <summary>
    /// Refuses null and blank texts, stopping at the first. MusicId is left out because it may be
    /// null, so a boss without music is valid. The ids are not looked up here, so one that names no
    /// record still passes.
    /// </summary>
    public void ThrowIfInvalid()
    {
        Id.ThrowIfNullOrWhiteSpace(nameof(Id));
        EnemyDefinitionId.ThrowIfNullOrWhiteSpace(nameof(EnemyDefinitionId));
        BattleLevelDefinitionId.ThrowIfNullOrWhiteSpace(nameof(BattleLevelDefinitionId));
        BattleBackgroundPrefab.ThrowIfNullOrWhiteSpace(nameof(BattleBackgroundPrefab));
        BossPreviewPath.ThrowIfNullOrWhiteSpace(nameof(BossPreviewPath));
    }
}
