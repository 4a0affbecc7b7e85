/*
 * Describes a repeatable task that is either filled from content or built in code. Content sets
 * the texts, and the tags and rewards are parsed from them on first read and then kept. Code can
 * pass a finished reward list instead, which skips the reward parser. ThrowIfInvalid checks the
 * filled fields and can be extended by derived tasks.
 */
namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>Something to do a number of times for a reward, again every day or week.</summary>
[ContentType("Cyclic tasks", "Balancing", "{ContentType}", true)]
public class CyclicTaskDefinition : IEventRuleDefinition, IGameDataEntry, IValidData
{
    readonly Lazy<ReadOnlySet<string>> _ruleTags;
    readonly Lazy<IReadOnlyList<ItemAmountDefinition>> _rewards;

    public CyclicTaskDefinition()
    {
        // ParseTags drops blanks and duplicates but leaves signs on the tags: "~a, b, b" gives
        // "~a" and "b".
        _ruleTags = new(() => TagParser.ParseTags(TagString).AsReadOnly());
        _rewards = new(() => InventoryParser.ParseToItemDefinitions(RewardString!, allowProperties: false));
    }

    public CyclicTaskDefinition(
        string id,
        CyclicTaskType taskType,
        GameEvent ruleEvent,
        string? tagString,
        int requiredProgress,
        IReadOnlyList<ItemAmountDefinition> rewards) : this()
    {
        Id = id;
        TaskType = taskType;
        RuleEvent = ruleEvent;
        TagString = tagString;
        RequiredProgress = requiredProgress;
        // Replaces the parsing that this() set up. This constructor takes no reward text, so the
        // parser would have nothing to read.
        _rewards = new(rewards);
    }

    public string Id { get; init; } = null!;

    public CyclicTaskType TaskType { get; init; }

    /// <summary>What counts as progress.</summary>
    public GameEvent RuleEvent { get; init; }

    [JsonProperty("RuleTags")]
    public string? TagString { get; init; }

    public string? DescriptionLocalizationId { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int RequiredProgress { get; init; }

    [JsonProperty("Reward")]
    public string? RewardString { get; init; }

    /// <summary>Where the button of the task leads.</summary>
    public string? DeepLink { get; init; }

    /// <summary>The feature without which the link, and with it the task, is of no use.</summary>
    [JsonProperty("DeepLinkFeatureUnlockRequirement")]
    public string? GoToFeatureUnlockRequirement { get; init; }

    [JsonIgnore]
    public ReadOnlySet<string> RuleTags => _ruleTags.Value;

    [JsonIgnore]
    public IReadOnlyList<ItemAmountDefinition> Rewards => _rewards.Value;

    public virtual void ThrowIfInvalid()
    {
        Id.ThrowIfNullOrEmpty("CyclicTaskDefinition Id");
        RuleEvent.ThrowIfNotDefined("CyclicTaskDefinition RuleEvent");
        RewardString.ThrowIfNullOrEmpty("CyclicTaskDefinition RewardString");
        RequiredProgress.ThrowIfZero("CyclicTaskDefinition RequiredProgress");
    }
}
