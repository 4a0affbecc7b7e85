namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>Something that the player may claim once.</summary>
[ContentType("Gift Definition", "Shop", "{ContentType}", true)]
public sealed class GiftDefinition : IGameDataEntry, ITimedAvailabilityDefinition, IRuleAvailabilityDefinition, IViewModel
{
    /// <summary>Under this and <see cref="GiftBlackboardItemId"/> the player's blackboard notes that the gift was claimed.</summary>
    public const ItemType GiftBlackboardCategory = ItemType.GiftState;

    public string Id { get; init; } = null!;

    public string? Reward { get; init; }

    /// <summary>When the gift is shown.</summary>
    public string? AvailabilityRule { get; init; }

    /// <summary>When the gift that is shown can be claimed.</summary>
    public string? ClaimableRule { get; init; }

    public string? DescriptionLocalisationKey { get; init; }

    /// <summary>What the button says as long as the gift cannot be claimed.</summary>
    public string? UnclaimableActionLocalizationKey { get; init; }

    [AddressableAsset(Required = false)]
    public string? GiftImagePath { get; init; }

    [AddressableAsset(Required = false)]
    public string? GiftButtonImagePath { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long StartDate { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long EndDate { get; init; }

    [JsonIgnore]
    public bool HasAvailabilityRule => !string.IsNullOrEmpty(AvailabilityRule);

    [JsonIgnore]
    public bool HasTimedAvailability => StartDate != 0 || EndDate != 0;

    [JsonIgnore]
    public string GiftBlackboardItemId => "GiftState." + Id;
}
