/*
 * Holds the content settings of one battle pass: when it is available, whether it recurs, which
 * item measures progress, and the texts and images of its screen. Milestones are separate entries
 * that refer to it by id, and BattlepassData brings the two together. The computed properties at
 * the end derive from the stored ones and stay out of the JSON.
 */
namespace Corvel.Model.Ged.Shop;

using Newtonsoft.Json;

/// <summary>A track of rewards along which the player moves by collecting something.</summary>
[ContentType("BattlePass", "Shop", "{ContentType}", true)]
public sealed class BattlepassDefinition : IGameDataEntry, IRuleAvailabilityDefinition, ITimedAvailabilityDefinition
{
    /// <summary>
    /// Milestones name this id in BattlepassDefinitionId, and the player's premium state and reset
    /// time are looked up by it.
    /// </summary>
    public string Id { get; init; } = null!;

    /// <summary>The tab that shows it.</summary>
    public string BattlepassCategory { get; init; } = "";

    /// <summary>The days in a row on which the player must log in for the premium rewards.</summary>
    [NumberRange(0, int.MaxValue)]
    public int RequiredRegularityInDays { get; init; }

    /// <summary>The item whose amount is the player's progress.</summary>
    public string CurrencyToFollow { get; init; } = "";

    public string? AvailabilityRule { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long StartDate { get; init; }

    /// <summary>
    /// 0 stands for no end. BattlepassData uses this date as the reset time only if the pass does
    /// not recur; otherwise it asks the player's model.
    /// </summary>
    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long EndDate { get; init; }

    /// <summary>
    /// Any value but NotRecurring makes BattlepassData treat the pass as one that starts over and
    /// is never completed.
    /// </summary>
    public ProductRecurringType RecurringType { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int CustomRecurringCycleInDays { get; init; }

    public BattlepassMilestoneDataType MilestoneDataType { get; init; }

    public string TitleLocalizationId { get; init; } = "";

    public string InfoDescriptionLocalizationId { get; init; } = "";

    public string MissedRewardsTitleLocalizationId { get; init; } = "";

    public string MissedRewardsShortDescriptionLocalizationId { get; init; } = "";

    public string MissedRewardsFullDescriptionLocalizationId { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string BattlepassNavigationIcon { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string HeaderBackgroundImage { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string PopupCharacterAsset { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string PopupCharacterAssetAnimated { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string ScrollBackgroundTileAsset { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string DividerSpriteAsset { get; init; } = "";

    [JsonIgnore]
    public bool HasAvailabilityRule => !string.IsNullOrEmpty(AvailabilityRule);

    /// <summary>
    /// One date is enough: a pass with a start and an end of 0 is still timed.
    /// </summary>
    [JsonIgnore]
    public bool HasTimedAvailability => StartDate != 0 || EndDate != 0;

    /// <summary>
    /// The animated asset is optional, so test this before using PopupCharacterAssetAnimated.
    /// </summary>
    [JsonIgnore]
    public bool HasAnimatedCharacter => !string.IsNullOrEmpty(PopupCharacterAssetAnimated);
}
