/*
 * Keeps one achievement whose stages each have their own counter on the player's blackboard, while
 * the model itself saves only its id and the index of the stage to claim next.
 * SetupTaskWithDefinition must run first, also after loading, since the definition is not saved
 * and most members need it. Progress then arrives through rule listeners or the catch-up, both
 * ending in AddProgress. ClaimReward pays the current stage and moves the index on, until it
 * reaches the number of stages and the achievement is complete.
 */
namespace Corvel.Model;

using System.Globalization;
using Newtonsoft.Json;
using Orlend.Sdk.InventoryManagement;

/// <summary>A ladder of goals. All that are not claimed yet count at the same time; they are claimed one after the other.</summary>
public sealed class AchievementTaskModel : Orlend.Sdk.ModelFramework.Model, ITaskModel, IViewModel, IAnalyzable
{
    public const ItemType BlackboardCategory = ItemType.TaskProgress;
    public const string BlackboardKeyFormat = "AchievementTask_{0}";

    /// <summary>
    /// Equals the number of stages already claimed. With three stages, 0 to 2 point at a stage and
    /// 3 means that the achievement is complete.
    /// </summary>
    [JsonProperty("_currentStageIndex")]
    int _currentStageIndex;

    AchievementTaskDefinition? _definition;
    AchievementTaskModelAnalytics? _analytics;

    [JsonProperty]
    public string DefinitionId { get; private set; } = "";

    /// <summary>
    /// Copy of the current stage's counter for the analytics, which have no blackboard. It keeps
    /// its last value once the final stage is claimed.
    /// </summary>
    [JsonIgnore]
    public int AnalyticsCachedProgress { get; private set; }

    [JsonIgnore]
    public bool HasDefinition => _definition is not null;

    /// <summary>
    /// Throws before setup, as it needs the stages; ask HasDefinition first where setup is not
    /// certain.
    /// </summary>
    [JsonIgnore]
    public bool AchievementCompleted => _currentStageIndex >= Stages.Count;

    /// <summary>The goal that the player claims next; none when all are claimed.</summary>
    [JsonIgnore]
    public AchievementTaskStageDefinition? Definition => AchievementCompleted ? null : Stages[_currentStageIndex];

    [JsonIgnore]
    public string BlackboardKey => Definition is { } stage ? GetKey(stage) : "";

    [JsonIgnore]
    public int RequiredProgress => Definition?.RequiredProgress ?? 0;

    [JsonIgnore]
    public bool Claimed => AchievementCompleted;

    [JsonIgnore]
    public IReadOnlyList<ItemAmountDefinition> GetRewardDefinitions => Definition?.Rewards ?? [];

    [JsonIgnore]
    public string DescriptionLocalizationId => Definition?.DescriptionLocalizationId ?? "";

    IReadOnlyList<AchievementTaskStageDefinition> Stages => _definition?.StageDefinitions
        ?? throw new InvalidOperationException("Achievement task has not been setup with id " + DefinitionId);

    public void SetupTaskWithDefinition(AchievementTaskDefinition definition, IBlackboard<InventoryItem, ItemType, string> blackboard)
    {
        blackboard.ThrowIfNull(nameof(blackboard));
        _definition = definition;
        // The id is saved, so it is empty only on a model that was never set up. Counters are
        // zeroed just that once; doing it after loading would wipe the player's progress.
        if (DefinitionId.Length == 0)
        {
            DefinitionId = definition.Id;
            foreach (var stage in Stages)
                blackboard.SetCounter(BlackboardCategory, GetKey(stage), 0);
        }
        CacheProgress(blackboard);
    }

    public void AddListenersToEventRuleBroker(IEventRuleBrokerModel eventRuleBroker, IBlackboard<InventoryItem, ItemType, string> blackboard)
    {
        // Later stages listen too, so one event can move several counters. The stage's own index
        // is passed along, because the current index may have changed by the time the event comes.
        foreach (var stage in OpenStages)
            eventRuleBroker.AddRuleListener(stage, (entry, _) => AddProgress(stage.AchievementStageIndex, entry.Amount, blackboard));
    }

    /// <summary>What the player did before there was such an achievement counts too, where a rule can tell.</summary>
    public void CatchupAchievementTaskStages(
        IBlackboard<InventoryItem, ItemType, string> blackboard, IAvailabilityResolverModel availabilityResolver)
    {
        foreach (var stage in OpenStages)
        {
            // Adds the full goal and leaves the rest to the cap in AddProgress: with 4 of 10 done,
            // 14 is cut to 10.
            if (!string.IsNullOrEmpty(stage.CatchupExpression) && availabilityResolver.EvaluateRule(stage.CatchupExpression))
                AddProgress(stage.AchievementStageIndex, stage.RequiredProgress, blackboard);
        }
    }

    /// <summary>
    /// Reads the counter of the current stage only.
    /// </summary>
    public int GetProgress(IBlackboard<InventoryItem, ItemType, string> blackboard) =>
        (int)blackboard.GetCounter(BlackboardCategory, BlackboardKey);

    /// <summary>
    /// The first test must come first: after the last claim there is no current stage, and so no
    /// key to read.
    /// </summary>
    public bool GetCompleted(IBlackboard<InventoryItem, ItemType, string> blackboard) =>
        AchievementCompleted || GetProgress(blackboard) >= RequiredProgress;

    public bool IsClaimable(IBlackboard<InventoryItem, ItemType, string> blackboard) => !AchievementCompleted && GetCompleted(blackboard);

    /// <summary>How many goals can be claimed one after the other.</summary>
    public int CountClaimable(IBlackboard<InventoryItem, ItemType, string> blackboard) =>
        OpenStages.TakeWhile(stage => blackboard.GetCounter(BlackboardCategory, GetKey(stage)) >= stage.RequiredProgress).Count();

    /// <summary>
    /// Uses stageIndex as a position in the list, so a stage's AchievementStageIndex has to match
    /// its place there.
    /// </summary>
    public void AddProgress(int stageIndex, int amount, IBlackboard<InventoryItem, ItemType, string> blackboard)
    {
        if (AchievementCompleted) return;
        var stage = Stages[stageIndex];
        var progress = blackboard.GetCounter(BlackboardCategory, GetKey(stage)) + amount;
        // Stops at the goal, so surplus is not carried over to another stage.
        blackboard.SetCounter(BlackboardCategory, GetKey(stage), System.Math.Min(stage.RequiredProgress, progress));
        CacheProgress(blackboard);
    }

    public void ClaimReward(IModelManager modelManager, IContentManager contentManager, PlayerInventory inventory)
    {
        if (AchievementCompleted)
            throw new InvalidOperationException("Trying to claim achievement with all stages already completed with id " + DefinitionId);
        var blackboard = inventory.AsBlackboard();
        if (!GetCompleted(blackboard))
            throw new InvalidOperationException(
                "Trying to claim a task reward for an achievement task stage that isn't completed. Task definition id: " + DefinitionId);
        // The rewards are those of the current stage, so they must be paid before the index moves.
        inventory.Receive(InventoryParser.CreateInventoryFromDefinitions(GetRewardDefinitions, contentManager, modelManager));
        _currentStageIndex++;
        // The index now points at the next stage, whose counter may already be partly or wholly
        // filled.
        CacheProgress(blackboard);
    }

    public void CompleteTask(IBlackboard<InventoryItem, ItemType, string> blackboard)
    {
        // Fills the counters but claims nothing; the rewards still have to be fetched stage by
        // stage.
        foreach (var stage in Stages)
            AddProgress(stage.AchievementStageIndex, stage.RequiredProgress, blackboard);
    }

    /// <summary>
    /// Writes to the current stage as given, without the cap of AddProgress.
    /// </summary>
    public void SetProgress(IBlackboard<InventoryItem, ItemType, string> blackboard, int newProgress)
    {
        blackboard.ThrowIfNull(nameof(blackboard));
        blackboard.SetCounter(BlackboardCategory, BlackboardKey, newProgress);
        CacheProgress(blackboard);
    }

    public string GetDeepLink() => Definition?.DeepLink ?? "";

    public string GetDeepLinkFeatureUnlockRequirement() => Definition?.DeepLinkFeatureUnlockRequirement ?? "";

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new AchievementTaskModelAnalytics(this);

    public void DeleteAnalyticsView()
    {
        // The old view is marked as expired before it is let go; the next GetAnalyticsView builds
        // a new one.
        _analytics?.SetExpired();
        _analytics = null;
    }

    /// <summary>
    /// Stages not claimed yet, in list order. CountClaimable stops at the first unfinished one, so
    /// finished, unfinished, finished counts as 1.
    /// </summary>
    IEnumerable<AchievementTaskStageDefinition> OpenStages => Stages.Where(stage => stage.AchievementStageIndex >= _currentStageIndex);

    static string GetKey(AchievementTaskStageDefinition stage) => string.Format(CultureInfo.InvariantCulture, BlackboardKeyFormat, stage.Id);

    /// <summary>
    /// Skipped when complete, since no stage is left to name a counter.
    /// </summary>
    void CacheProgress(IBlackboard<InventoryItem, ItemType, string> blackboard)
    {
        if (!AchievementCompleted) AnalyticsCachedProgress = GetProgress(blackboard);
    }
}
