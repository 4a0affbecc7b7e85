namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>One goal in the chain of goals that make up an achievement.</summary>
[ContentType("Achievement Task Stage", "Balancing", "{ContentType}", true)]
public sealed class AchievementTaskStageDefinition : IEventRuleDefinition, IGameDataEntry
{
    readonly Lazy<ReadOnlySet<string>> _ruleTags;
    readonly Lazy<IReadOnlyList<ItemAmountDefinition>> _rewards;

    public AchievementTaskStageDefinition()
    {
        _ruleTags = new(() => TagParser.ParseTags(TagString).AsReadOnly());
        _rewards = new(() => InventoryParser.ParseToItemDefinitions(RewardString, allowProperties: false));
    }

    public string Id { get; init; } = null!;

    /// <summary>The achievement to which the stage belongs.</summary>
    public string AchievementCategory { get; init; } = null!;

    [NumberRange(0, int.MaxValue)]
    public int AchievementStageIndex { get; init; }

    public GameEvent RuleEvent { get; init; }

    [NumberRange(0, int.MaxValue)]
    public int RequiredProgress { get; init; }

    /// <summary>Players for whom this rule holds when the stage is new to them have reached it already.</summary>
    public string? CatchupExpression { get; init; }

    [JsonProperty("RuleTags")]
    public string TagString { get; init; } = "";

    [JsonProperty("Reward")]
    public string RewardString { get; init; } = "";

    public string DeepLink { get; init; } = "";

    public string DeepLinkFeatureUnlockRequirement { get; init; } = "";

    [JsonIgnore]
    public ReadOnlySet<string> RuleTags => _ruleTags.Value;

    [JsonIgnore]
    public IReadOnlyList<ItemAmountDefinition> Rewards => _rewards.Value;

    public string DescriptionLocalizationId => "TaskList.TaskDescription." + Id;
}
