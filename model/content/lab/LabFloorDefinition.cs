/*
 * Holds the data of one lab floor, which refers to its lab variant and its battle level by id.
 * Values come either through the long constructor or through the init properties, and neither way
 * checks them; ThrowIfInvalid does that as a separate step once the object is filled. A floor can
 * have a start date but no end.
 */
namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>A floor of a lab: the battle fought there and what it pays.</summary>
[ContentType("Lab Floors", "Lab", "{ContentType}", true)]
public sealed class LabFloorDefinition : IGameDataEntry, IValidData, ITimedAvailabilityDefinition
{
    public LabFloorDefinition()
    {
    }

    /// <summary>
    /// FloorType is not among the parameters, so it stays Normal unless an object initializer sets
    /// it.
    /// </summary>
    public LabFloorDefinition(
        string id,
        string labVariantId,
        int floorNumber,
        string floorDecorationPrefab,
        string battleLevelDefinitionId,
        string battleBackgroundPrefab,
        string? musicId,
        string? reward,
        string? battleTransitionPopup,
        int enemyLevelOffset,
        int enemyRarityOffset,
        long startDate)
    {
        Id = id;
        LabVariantId = labVariantId;
        FloorNumber = floorNumber;
        FloorDecorationPrefab = floorDecorationPrefab;
        BattleLevelDefinitionId = battleLevelDefinitionId;
        BattleBackgroundPrefab = battleBackgroundPrefab;
        MusicId = musicId;
        Reward = reward;
        BattleTransitionPopup = battleTransitionPopup;
        EnemyLevelOffset = enemyLevelOffset;
        EnemyRarityOffset = enemyRarityOffset;
        StartDate = startDate;
    }

    /// <summary>
    /// One or more word characters or hyphens: "floor-1_a" matches, "floor 1" does not.
    /// </summary>
    [StringValidation(@"^[\w\d\-]+$")]
    public string Id { get; init; } = null!;

    [StringValidation(@"^[\w\d\-]+$")]
    public string LabVariantId { get; init; } = null!;

    /// <summary>Counted from 1, without gaps.</summary>
    [NumberRange(1, int.MaxValue)]
    public int FloorNumber { get; init; }

    [AddressableAsset]
    public string FloorDecorationPrefab { get; init; } = null!;

    public LabFloorType FloorType { get; init; }

    [StringValidation(@"^[\w\d\-]+$")]
    public string BattleLevelDefinitionId { get; init; } = null!;

    /// <summary>
    /// Enemies may only be raised in level here, whereas the rarity offset below may also be
    /// negative.
    /// </summary>
    [NumberRange(0, int.MaxValue)]
    public int EnemyLevelOffset { get; init; }

    [NumberRange(-100, 100)]
    public int EnemyRarityOffset { get; init; }

    [AddressableAsset]
    public string BattleBackgroundPrefab { get; init; } = null!;

    public string? MusicId { get; init; }

    public string? BattleTransitionPopup { get; init; }

    public string? Reward { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long StartDate { get; init; }

    /// <summary>A floor that has opened stays open.</summary>
    [JsonIgnore]
    public long EndDate => 0;

    /// <summary>
    /// StartDate alone decides, since EndDate is a constant 0; a start of 0 means that the floor
    /// has no time limit.
    /// </summary>
    [JsonIgnore]
    public bool HasTimedAvailability => StartDate != 0;

    /// <summary>
    /// Stops at the first value that fails. Music, reward and transition popup are optional and
    /// therefore not checked; floor number 0 is rejected, level offset 0 is accepted.
    /// </summary>
    public void ThrowIfInvalid()
    {
        Id.ThrowIfNullOrEmpty(nameof(Id));
        LabVariantId.ThrowIfNullOrEmpty(nameof(LabVariantId));
        FloorNumber.ThrowIfNotPositive(nameof(FloorNumber));
        FloorDecorationPrefab.ThrowIfNullOrEmpty(nameof(FloorDecorationPrefab));
        EnemyLevelOffset.ThrowIfNegative(nameof(EnemyLevelOffset));
        BattleLevelDefinitionId.ThrowIfNullOrEmpty(nameof(BattleLevelDefinitionId));
        BattleBackgroundPrefab.ThrowIfNullOrEmpty(nameof(BattleBackgroundPrefab));
    }
}
