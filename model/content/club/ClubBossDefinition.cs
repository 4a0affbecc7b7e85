/*
 * Describes one club boss as data that is fixed once built: the enemy it refers to, its music and
 * two picture assets. ClubBossProgressionDefinition names a boss by this Id in its ClubBossPool,
 * so changing an Id cuts off the tiers that use it.
 */
namespace Corvel.Model.Ged;

/// <summary>A boss that a club fights together.</summary>
[ContentType("ClubBoss", "Club", "{ContentType}", true)]
[View("Club bosses", [nameof(Id)])]
public sealed class ClubBossDefinition : IGameDataEntry
{
    public ClubBossDefinition()
    {
    }

    public ClubBossDefinition(
        string id, string? bossDefinitionId, string? musicId, string? backgroundDefinition, string? bossPreviewSpritePath)
    {
        Id = id;
        BossDefinitionId = bossDefinitionId;
        MusicId = musicId;
        BackgroundDefinition = backgroundDefinition;
        BossPreviewSpritePath = bossPreviewSpritePath;
    }

    /// <summary>
    /// The pattern takes letters, digits and underscores, as in boss_ice2, but no space, hyphen or
    /// empty text.
    /// </summary>
    [Required]
    [StringValidation(@"^(\w+)(_\w+\d+)?$")]
    public string Id { get; init; } = null!;

    /// <summary>The enemy that is fought.</summary>
    public string? BossDefinitionId { get; init; }

    public string? MusicId { get; init; }

    [AddressableAsset]
    public string? BackgroundDefinition { get; init; }

    [AddressableAsset]
    public string? BossPreviewSpritePath { get; init; }
}
