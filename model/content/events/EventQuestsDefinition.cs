/*
 * Holds the record of one quest event and turns its two text columns, rewards and task pools, into
 * lists when they are first read. The constructor only sets up that parsing; the texts arrive
 * afterwards through the init properties. Hub members that are the same for all quest events are
 * computed and kept out of the JSON. ThrowIfInvalid checks the record and forces the reward text
 * through the parser early.
 */
namespace Corvel.Model.Ged.Events;

using Newtonsoft.Json;

/// <summary>An event of tasks drawn from pools, with a reward for doing them all.</summary>
[ContentType("Event Quests", "Events", "{ContentType}", true)]
[View("Event quests", [nameof(Id)])]
public sealed class EventQuestsDefinition : IGameDataEntry, IEventHubItem, IValidData
{
    /// <summary>
    /// Lazy keeps the first result, so later reads return the same list. A parser exception is kept
    /// as well and thrown again on each read.
    /// </summary>
    readonly Lazy<IReadOnlyList<ItemAmountDefinition>?> _rewards;
    readonly Lazy<IReadOnlyList<string>> _taskPools;

    /// <summary>
    /// The lambdas read the texts through this object at first use. Parsing directly here would see
    /// only the empty defaults, because init properties are set after the constructor has run.
    /// </summary>
    public EventQuestsDefinition()
    {
        // No text gives null rather than an empty list, and EventQuestData.HasFinalReward relies
        // on that difference.
        _rewards = new(() => string.IsNullOrEmpty(RewardText)
            ? null
            : InventoryParser.ParseToItemDefinitions(RewardText, allowProperties: false));
        // Empty parts are dropped, so "a,,b" gives a and b; a null text gives an empty list. Parts
        // are not trimmed.
        _taskPools = new(() => TaskPoolText?.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? []);
    }

    public string Id { get; init; } = null!;

    [NumberRange(0, long.MaxValue)]
    public long SortOrder { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long StartDate { get; init; }

    [SerialNumberTimestamp]
    [NumberRange(0, 2524600800000)]
    public long EndDate { get; init; }

    public string AvailabilityRule { get; init; } = "";

    public ProductRecurringType RecurringType { get; init; }

    /// <summary>
    /// Must be above zero when RecurringType is Custom; for other types ThrowIfInvalid does not
    /// look at it.
    /// </summary>
    [NumberRange(0, int.MaxValue)]
    public int CustomRecurringCycleInDays { get; init; }

    [JsonProperty("Reward")]
    public string? RewardText { get; init; } = "";

    /// <summary>How many tasks a player gets.</summary>
    [NumberRange(0, int.MaxValue)]
    public int TotalTasks { get; init; }

    [JsonProperty("TaskPools")]
    public string? TaskPoolText { get; init; } = "";

    /// <summary>The battle pass that the quests feed; empty when they feed none.</summary>
    public string TargetBattlePass { get; init; } = "";

    public string TitleLocalizationId { get; init; } = "";

    public string DescriptionLocalizationId { get; init; } = "";

    public string MissedRewardsTitleLocalizationId { get; init; } = "";

    public string MissedRewardsShortDescriptionLocalizationId { get; init; } = "";

    public string MissedRewardsFullDescriptionLocalizationId { get; init; } = "";

    public string EventHubTitleLocalizationKey { get; init; } = "";

    public string TimerEndsLocalizationKey { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string EventButtonIconPath { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string MainRewardAssetId { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string MainRewardBannerBackgroundAssetId { get; init; } = "";

    [AddressableAsset(Required = false)]
    public string BannerImageAddress { get; init; } = "";

    /// <summary>The final reward; nothing when there is none.</summary>
    [JsonIgnore]
    public IReadOnlyList<ItemAmountDefinition>? Rewards => _rewards.Value;

    [JsonIgnore]
    public IReadOnlyList<string> TaskPools => _taskPools.Value;

    /// <summary>
    /// A quest event is its own event, so the hub item points back to the same id.
    /// </summary>
    [JsonIgnore]
    public string EventDefinitionId => Id;

    [JsonIgnore]
    public bool IsTeaser => false;

    [JsonIgnore]
    public string EventHubButtonDestination => "MetaState/StoryState/EventHubState/EventQuestsState";

    [JsonIgnore]
    public EventHubDestinationType EventHubButtonDestinationType => EventHubDestinationType.State;

    [JsonIgnore]
    public SeenItemType SeenType => SeenItemType.Event;

    /// <summary>
    /// One text serves the timer both before the start and before the end, as the record has no
    /// field for the former.
    /// </summary>
    [JsonIgnore]
    public string TimerStartsLocalizationKey => TimerEndsLocalizationKey;

    [JsonIgnore]
    public string? EventInfoPopupTitleKey => null;

    [JsonIgnore]
    public string? EventInfoPopupMessageKey => null;

    /// <summary>The start date alone does not close an event.</summary>
    [JsonIgnore]
    public bool HasTimedAvailability => EndDate != 0;

    /// <summary>
    /// A rule of nothing but spaces counts as no rule.
    /// </summary>
    [JsonIgnore]
    public bool HasAvailabilityRule => !string.IsNullOrWhiteSpace(AvailabilityRule);

    /// <summary>
    /// Throws at the first failed check, so a record with several mistakes reports one at a time.
    /// </summary>
    public void ThrowIfInvalid()
    {
        Id.ThrowIfNullOrEmpty("EventQuestsDefinition Id");
        TaskPoolText.ThrowIfNullOrEmpty("EventQuestsDefinition _taskPools");
        if (RecurringType == ProductRecurringType.Custom)
            CustomRecurringCycleInDays.ThrowIfNotPositive(nameof(CustomRecurringCycleInDays));
        _ = Rewards; // a text that names no items fails here, not when the player has earned them
    }
}
