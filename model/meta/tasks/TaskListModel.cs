/*
 * Keeps the player's cyclic tasks, achievements and task chests in step with the content
 * definitions, and starts daily and weekly ones over when their time comes. SetupTaskList matches
 * saved models to definitions by id, drops those left without one, runs HandleResetCycle and then
 * connects tasks and achievements to the event rule broker. HandleResetCycle can run again later;
 * it writes the reset times that ShouldReset and GetResetCycleDateTime read.
 * HasUnclaimedCyclicRewards reads the definitions of the models, so it needs the setup to have
 * run.
 */
namespace Corvel.Model;

using System.Globalization;
using Newtonsoft.Json;
using Orlend.Sdk.InventoryManagement;

/// <inheritdoc />
public sealed class TaskListModel : Orlend.Sdk.ModelFramework.Model, ITaskListModel
{
    /// <summary>
    /// The text has no zone mark and no fractions of a second, so ReadResetTime has to be told that
    /// it is UTC.
    /// </summary>
    const string ResetTimeFormat = "MM/dd/yyyy HH:mm:ss";

    /// <summary>The setting that names the currency of each kind's points.</summary>
    public static readonly IReadOnlyDictionary<CyclicTaskType, string> TaskPointCurrencyConfigIds = new Dictionary<CyclicTaskType, string>
    {
        [CyclicTaskType.Daily] = "Tasklist.DailyTaskPoints.CurrencyDefinitionId",
        [CyclicTaskType.Weekly] = "Tasklist.WeeklyTaskPoints.CurrencyDefinitionId",
    };

    /// <summary>
    /// Each kind listed here also needs an entry in TaskPointCurrencyConfigIds, because a reset
    /// looks up its currency with an indexer that throws on a missing key.
    /// </summary>
    static readonly CyclicTaskType[] ResettingTypes = [CyclicTaskType.Daily, CyclicTaskType.Weekly];

    /// <summary>
    /// Filled by HandleResetCycle. Until then GetResetCycleDateTime throws and ShouldReset answers
    /// false.
    /// </summary>
    readonly Dictionary<CyclicTaskType, DateTime> _resetCycleDateTimes = [];

    [JsonProperty]
    public List<CyclicTaskModel> TaskModels { get; private set; } = [];

    [JsonProperty]
    public List<AchievementTaskModel> Achievements { get; private set; } = [];

    [JsonProperty]
    public List<CyclicTaskChestRewardModel> TaskChestModels { get; private set; } = [];

    /// <summary>The next resets as they are saved.</summary>
    [JsonProperty]
    public Dictionary<CyclicTaskType, string> TaskResetCycleDateTimeStrings { get; private set; } = new()
    {
        [CyclicTaskType.Daily] = "",
        [CyclicTaskType.Weekly] = "",
    };

    // --- At the start of the game ---

    /// <summary>Brings the list up to date with the content: new tasks begin, those that are gone leave.</summary>
    public void SetupTaskList(
        IModelManager modelManager, IContentManager contentManager, PlayerInventory playerInventory, IEventRuleBrokerModel eventRuleBroker, long unixTimeMs)
    {
        modelManager.ThrowIfNull(nameof(modelManager));
        contentManager.ThrowIfNull(nameof(contentManager));
        playerInventory.ThrowIfNull(nameof(playerInventory));
        eventRuleBroker.ThrowIfNull(nameof(eventRuleBroker));
        ITaskDefinitionProvider content = contentManager.GetGameData();
        var config = contentManager.GetConfigProvider();
        var tasks = content.GetAllCyclicTaskDefinitions();
        var chests = content.GetAllCyclicTaskChestRewardDefinitions() ?? [];
        var achievements = content.GetAllAchievementTaskDefinitions();
        // These checks come before the first model is touched, so empty content cannot make the
        // removals below wipe the player's saved progress.
        ThrowIfEmpty(tasks, "No cyclical task definitions were found from the ged.");
        ThrowIfEmpty(chests, "No cyclical task chest reward definitions were found from the ged.");
        ThrowIfEmpty(achievements, "No achievement task definitions were found from the ged.");

        var blackboard = playerInventory.AsBlackboard();
        foreach (var task in tasks)
            FindOrCreate(TaskModels, model => model.DefinitionId == task.Id, modelManager).SetupTaskWithDefinition(task, blackboard);
        foreach (var chest in chests)
        {
            // A chest type without an entry in the dictionary throws here.
            var points = config.GetConfig<string>(TaskPointCurrencyConfigIds[chest.ChestRewardType]);
            FindOrCreate(TaskChestModels, model => model.DefinitionId == chest.Id, modelManager)
                .SetupTaskChestReward(chest, playerInventory, modelManager, contentManager, points);
        }
        foreach (var achievement in achievements)
            FindOrCreate(Achievements, model => model.DefinitionId == achievement.Id, modelManager).SetupTaskWithDefinition(achievement, blackboard);
        // Whatever the loops above gave no definition has left the content. This must come before
        // the reset, which reads the definition of each chest and would fail on a missing one.
        TaskModels.RemoveAll(model => !model.HasDefinition);
        TaskChestModels.RemoveAll(model => model.Definition is null);
        Achievements.RemoveAll(model => !model.HasDefinition);

        HandleResetCycle(config, playerInventory, unixTimeMs);
        // The broker is given the models that survived the removal, after a due reset has been
        // applied to them.
        foreach (var task in TaskModels)
            task.AddListenersToEventRuleBroker(eventRuleBroker, blackboard);
        foreach (var achievement in Achievements)
            achievement.AddListenersToEventRuleBroker(eventRuleBroker, blackboard);
    }

    public void CatchupAchievementTasks(IBlackboard<InventoryItem, ItemType, string> blackboard, IAvailabilityResolverModel availabilityResolver)
    {
        foreach (var achievement in Achievements)
            achievement.CatchupAchievementTaskStages(blackboard, availabilityResolver);
    }

    // --- Days and weeks ---

    public DateTime GetResetCycleDateTime(CyclicTaskType taskType) => _resetCycleDateTimes[taskType];

    /// <summary>
    /// Changes nothing, and compares as strictly as HandleResetCycle does: at the exact moment of
    /// the reset it is still false.
    /// </summary>
    public bool ShouldReset(long unixTimeMs) =>
        _resetCycleDateTimes.Values.Any(reset => reset < unixTimeMs.FromUnixTimeMilliseconds());

    /// <summary>However many days have passed, there is one reset, and the next is counted from now.</summary>
    public void HandleResetCycle(IConfigProvider configProvider, PlayerInventory inventory, long time)
    {
        foreach (var type in ResettingTypes)
        {
            var next = ResetCycleDateTimeHelper.GetTaskResetCycleDateTime(type, configProvider, time);
            // Suppose the helper gives the next midnight. With Tuesday 00:00 stored and Thursday
            // 10:00 now, the tasks start over once and Friday 00:00 is stored. With Saturday
            // stored and Monday 10:00 now, nothing starts over and Tuesday replaces Saturday. With
            // nothing stored, the next time is noted without a reset.
            if (ReadResetTime(type) is { } reset)
            {
                // At exactly the stored time nothing starts over yet, but the branch below keeps
                // that time if the next one is later, so the reset still happens on a later call.
                if (time.FromUnixTimeMilliseconds() > reset)
                    ResetCyclicModels(type, configProvider, inventory);
                else if (reset < next)
                    next = reset; // Later ones come from a clock that ran ahead: nothing would ever start over again.
            }
            // Both forms are written together: the parsed time serves this session, the text
            // serves the next one.
            _resetCycleDateTimes[type] = next;
            TaskResetCycleDateTimeStrings[type] = next.ToString(ResetTimeFormat, CultureInfo.InvariantCulture);
        }
    }

    // --- What waits to be claimed ---

    public bool HasUnclaimedRewards(PlayerInventory inventory, PlayerModel player) =>
        ResettingTypes.Any(type => HasUnclaimedCyclicRewards(type, inventory, player)) || HasUnclaimedAchievements(inventory, player);

    /// <summary>
    /// A task has to be claimable and unlocked for this player; a chest is asked only whether it is
    /// claimable.
    /// </summary>
    public bool HasUnclaimedCyclicRewards(CyclicTaskType taskType, PlayerInventory inventory, PlayerModel player) =>
        TaskModels.Any(task => task.Definition.TaskType == taskType && task.IsClaimable(inventory.AsBlackboard()) && player.IsTaskUnlocked(task))
        || TaskChestModels.Any(chest => chest.Definition!.ChestRewardType == taskType && chest.IsClaimable(inventory));

    public bool HasUnclaimedAchievements(PlayerInventory inventory, PlayerModel player) =>
        Achievements.Any(achievement => achievement.IsClaimable(inventory.AsBlackboard()) && player.IsTaskUnlocked(achievement));

    static void ThrowIfEmpty<T>(IReadOnlyCollection<T> definitions, string message)
    {
        if (definitions.Count == 0) throw new InvalidOperationException(message);
    }

    /// <summary>
    /// Finds by the given match or appends a new model. The new one is in the list before it has a
    /// definition, so the caller has to set it up right away, as SetupTaskList does.
    /// </summary>
    static T FindOrCreate<T>(List<T> models, Predicate<T> match, IModelManager modelManager) where T : class, IModel, new()
    {
        if (models.Find(match) is { } known) return known;
        var model = modelManager.Create<T>();
        models.Add(model);
        return model;
    }

    /// <summary>None for a new player, and when the text cannot be read.</summary>
    DateTime? ReadResetTime(CyclicTaskType type)
    {
        // The time in memory wins; the saved text is read only before the first HandleResetCycle
        // has stored one.
        if (_resetCycleDateTimes.TryGetValue(type, out var known)) return known;
        const DateTimeStyles utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        // A missing key gives null, which TryParse refuses without throwing, so the caller sees no
        // earlier reset time.
        return DateTime.TryParse(TaskResetCycleDateTimeStrings.GetValueOrDefault(type), CultureInfo.InvariantCulture, utc, out var saved) ? saved : null;
    }

    /// <summary>
    /// Starts over the tasks and chests of one kind and leaves those of the other kind alone.
    /// Achievements are not touched, since they belong to no cycle.
    /// </summary>
    void ResetCyclicModels(CyclicTaskType type, IConfigProvider configProvider, PlayerInventory inventory)
    {
        foreach (var task in TaskModels.Where(task => task.Definition.TaskType == type))
            task.ResetTask(inventory.AsBlackboard());
        foreach (var chest in TaskChestModels.Where(chest => chest.Definition!.ChestRewardType == type))
            chest.ResetChest();
        // Points from the cycle that has ended would otherwise carry over into the new one. A
        // player without an item of this currency has nothing to set to zero.
        if (inventory.FindCurrencyItemWithId(configProvider.GetConfig<string>(TaskPointCurrencyConfigIds[type])) is { } points)
            inventory.SetItemAmount(points, 0);
    }
}
