/*
 * Keeps one repeating task: the id and the claimed flag are saved in the model, the progress lives
 * in a blackboard counter. SetupTaskWithDefinition must come first, also after loading, because
 * the definition is not saved and the counter's key is built from it. Events reach AddProgress
 * through the rule listener, ClaimReward pays once when the goal is reached, and ResetTask opens
 * the task for another round. Reading or writing the progress also refreshes the cached value used
 * by the analytics.
 */
namespace Corvel.Model;

using System.Globalization;
using Newtonsoft.Json;
using Orlend.Sdk.InventoryManagement;

/// <summary>A task that comes back with every day or week. Its progress is a counter on the player's blackboard.</summary>
public class CyclicTaskModel : Orlend.Sdk.ModelFramework.Model, ITaskModel, IViewModel, IAnalyzable
{
    public const ItemType BlackboardCategory = ItemType.TaskProgress;

    CyclicTaskDefinition? _definition;
    CyclicTaskModelAnalytics? _analytics;

    [JsonProperty]
    public string DefinitionId { get; private set; } = "";

    [JsonProperty]
    public bool Claimed { get; private set; }

    /// <summary>
    /// Throws instead of returning null, so members built on it fail clearly before setup.
    /// HasDefinition is the way to ask without an exception.
    /// </summary>
    [JsonIgnore]
    public CyclicTaskDefinition Definition =>
        _definition ?? throw new InvalidOperationException("Task has not been setup with id " + DefinitionId);

    [JsonIgnore]
    public bool HasDefinition => _definition is not null;

    /// <summary>The progress last read, for those who report it without an inventory at hand.</summary>
    [JsonIgnore]
    public int AnalyticsCachedProgress { get; private set; }

    /// <summary>
    /// Joins the task type and the id: type A with id x gives ATask_x. Subclasses can override the
    /// key or just its format; a changed key no longer finds counters stored under the old one.
    /// </summary>
    [JsonIgnore]
    public virtual string BlackboardKey => string.Format(CultureInfo.InvariantCulture, BlackboardKeyFormat, Definition.TaskType, DefinitionId);

    [JsonIgnore]
    public virtual string BlackboardKeyFormat => "{0}Task_{1}";

    [JsonIgnore]
    public int RequiredProgress => Definition.RequiredProgress;

    [JsonIgnore]
    public string? DescriptionLocalizationId => Definition.DescriptionLocalizationId;

    [JsonIgnore]
    public IReadOnlyList<ItemAmountDefinition> GetRewardDefinitions => Definition.Rewards;

    public void SetupTaskWithDefinition(CyclicTaskDefinition definition, IBlackboard<InventoryItem, ItemType, string> blackboard)
    {
        definition.ThrowIfNull(nameof(definition));
        blackboard.ThrowIfNull(nameof(blackboard));
        _definition = definition;
        // An empty id marks a task that was never set up. Only then is the counter zeroed, so that
        // progress survives loading.
        if (DefinitionId.Length == 0)
        {
            // Must precede the counter call, because BlackboardKey contains the id.
            DefinitionId = definition.Id;
            blackboard.SetCounter(BlackboardCategory, BlackboardKey, 0);
        }
        // Called for its side effect: it fills AnalyticsCachedProgress from the blackboard.
        GetProgress(blackboard);
    }

    public void AddListenersToEventRuleBroker(IEventRuleBrokerModel eventRuleBroker, IBlackboard<InventoryItem, ItemType, string> blackboard) =>
        eventRuleBroker.AddRuleListener(Definition, (entry, _) => AddProgress(entry.Amount, blackboard));

    public int GetProgress(IBlackboard<InventoryItem, ItemType, string> blackboard)
    {
        blackboard.ThrowIfNull(nameof(blackboard));
        // Reads and caches in one step, so GetCompleted and IsClaimable refresh the cached value
        // too.
        return AnalyticsCachedProgress = (int)blackboard.GetCounter(BlackboardCategory, BlackboardKey);
    }

    public bool GetCompleted(IBlackboard<InventoryItem, ItemType, string> blackboard) => GetProgress(blackboard) >= RequiredProgress;

    public bool IsClaimable(IBlackboard<InventoryItem, ItemType, string> blackboard) => !Claimed && GetCompleted(blackboard);

    public void AddProgress(int amount, IBlackboard<InventoryItem, ItemType, string> blackboard)
    {
        // A finished task ignores further progress. Otherwise the sum is formed as a long, so a
        // large amount cannot overflow before it is cut to the goal: 8 of 10 plus 5 gives 10.
        if (!GetCompleted(blackboard))
            SetProgress(blackboard, (int)System.Math.Min(RequiredProgress, (long)GetProgress(blackboard) + amount));
    }

    public void ClaimReward(IModelManager modelManager, IContentManager contentManager, PlayerInventory inventory)
    {
        if (Claimed) throw new InvalidOperationException($"Task with id {DefinitionId} is already claimed.");
        // A task can be complete but unclaimed, or already claimed, so both states are tested
        // before paying.
        if (!GetCompleted(inventory.AsBlackboard()))
            throw new InvalidOperationException(
                "Trying to claim a task reward for a task that isn't completed. Task definition id: " + DefinitionId);
        inventory.Receive(InventoryParser.CreateInventoryFromDefinitions(GetRewardDefinitions, contentManager, modelManager));
        // Set after the payment, so an exception while the rewards are created leaves the task
        // claimable.
        Claimed = true;
    }

    /// <summary>
    /// Clears both the counter and the flag; with the flag left set, the new round could not be
    /// claimed.
    /// </summary>
    public void ResetTask(IBlackboard<InventoryItem, ItemType, string> blackboard)
    {
        SetProgress(blackboard, 0);
        Claimed = false;
    }

    /// <summary>
    /// Reaches the goal without claiming, so the reward can still be fetched.
    /// </summary>
    public void CompleteTask(IBlackboard<InventoryItem, ItemType, string> blackboard) => SetProgress(blackboard, RequiredProgress);

    /// <summary>
    /// Writes the value as given; the cap at the goal is applied only in AddProgress. Counter and
    /// cached value are set together to keep them equal.
    /// </summary>
    public void SetProgress(IBlackboard<InventoryItem, ItemType, string> blackboard, int newProgress)
    {
        blackboard.ThrowIfNull(nameof(blackboard));
        blackboard.SetCounter(BlackboardCategory, BlackboardKey, newProgress);
        AnalyticsCachedProgress = newProgress;
    }

    public string? GetDeepLink() => Definition.DeepLink;

    public string? GetDeepLinkFeatureUnlockRequirement() => Definition.GoToFeatureUnlockRequirement;

    public IEmitsRecords GetAnalyticsView() => _analytics ??= new CyclicTaskModelAnalytics(this);

    public void DeleteAnalyticsView()
    {
        // Marks the view as expired before dropping it, so that the next request creates a fresh
        // one.
        _analytics?.SetExpired();
        _analytics = null;
    }
}
