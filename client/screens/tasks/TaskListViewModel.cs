namespace Corvel.UI;

/// <summary>The tasks of the day, those of the week, or the achievements.</summary>
public sealed class TaskListViewModel : IViewModel
{
    readonly PlayerModel _player;
    readonly ILocalizationProvider _texts;
    readonly IContentManager _content;
    long _arrivedPoints;

    public TaskListViewModel(PlayerModel player, ILocalizationProvider texts, IContentManager content, TaskListViewState state)
    {
        (_player, _texts, _content) = (player, texts, content);
        SelectState(state);
    }

    public TaskListViewState ViewState { get; private set; }

    public IEnumerable<TabViewModel> Tabs =>
        Enum.GetValues<TaskListViewState>().Select(state => new TabViewModel(state, $"Tasks.Tab.{state}", state == ViewState, CountReady(state)));

    /// <summary>Behind the tasks of the page.</summary>
    public string TaskListBackgroundImageString => GetLook("TaskListBackgroundImage");

    /// <summary>When the tasks of this page start over, in Unix milliseconds.</summary>
    public long ResetTimeStamp => _player.TaskListModel
        .GetResetCycleDateTime(ViewState == TaskListViewState.Daily ? CyclicTaskType.Daily : CyclicTaskType.Weekly).ToUnixTimeMilliseconds();

    // --- Tasks ---

    /// <summary>What is ready comes first, what is done last.</summary>
    public IReadOnlyList<TaskViewModel> SelectedTaskList { get; private set; } = [];

    /// <summary>Below the chests there is less room than where there are none.</summary>
    public IReadOnlyList<TaskViewModel> CyclicTasks => HasChests ? SelectedTaskList : [];

    public IReadOnlyList<TaskViewModel> Achievements => HasChests ? [] : SelectedTaskList;

    public int ReadyCount => CountReady(ViewState);

    public bool HasReady => ReadyCount > 0;

    public bool IsFinished => !HasReady && SelectedTaskList.All(task => task.IsDone);

    public bool IsFinishedForNow => IsFinished && HasChests;

    public bool IsFinishedForGood => IsFinished && !HasChests;

    // --- Their points, and the chests that these open ---

    /// <summary>None beside achievements.</summary>
    public IReadOnlyList<TaskChestViewModel> SelectedChestList { get; private set; } = [];

    public bool HasChests => SelectedChestList.Count > 0;

    /// <summary>None beside achievements.</summary>
    public string TaskPointCurrencyId => HasChests ? SelectedChestList[0].ChestModel.RequiredPointsDefinitionId : "";

    public string TaskPointIconPath => HasChests ? _content.GetItemIconPath(TaskPointCurrencyId, ItemType.Currency)! : "";

    /// <summary>How many the bar has reached.</summary>
    public long TaskPoints { get; private set; }

    /// <summary>How far the points reach on the way to the last chest, from 0 to 1.</summary>
    public float TaskPointProgress { get; private set; }

    // --- What can be claimed on the open page ---

    public IEnumerable<ITaskModel> ClaimableTasks => SelectedTaskList.Where(task => task.IsClaimable).Select(task => task.TaskModel);

    public IEnumerable<ICyclicTaskChestRewardModel> ClaimableChests => GetChests(ViewState).Where(chest => chest.IsClaimable(_player.MainInventory));

    public void SelectState(TaskListViewState newState)
    {
        ViewState = newState;
        Refresh();
    }

    /// <summary>Looks again at everything that the player has done.</summary>
    public void Refresh()
    {
        var chests = GetChests(ViewState);
        SelectedChestList = [.. chests.Select((chest, i) => new TaskChestViewModel(chest, _player.MainInventory, _content, chests.Count == 1 ? 1 : (float)i / (chests.Count - 1)))];
        UpdateTasks();
        UpdateProgress();
        TaskPoints = _arrivedPoints;
    }

    /// <summary>A task has been paid; its points are still on their way.</summary>
    public void UpdateTasks() => SelectedTaskList = [.. GetTasks(ViewState)];

    /// <summary>The points have come to the bar.</summary>
    public void UpdateProgress()
    {
        _arrivedPoints = HasChests ? _player.MainInventory.GetAmountWithDefinitionId(TaskPointCurrencyId) : 0;
        TaskPointProgress = HasChests ? Math.Clamp((float)_arrivedPoints / SelectedChestList[^1].RequiredPoints, 0, 1) : 0;
    }

    /// <summary>The bar has reached them, and some chests with it.</summary>
    /// <returns>False when nothing is new.</returns>
    public bool UpdatePoints()
    {
        if (TaskPoints == _arrivedPoints) return false;
        TaskPoints = _arrivedPoints;
        foreach (var chest in SelectedChestList) chest.UpdateClaimability(TaskPoints);
        return true;
    }

    IEnumerable<TaskViewModel> GetTasks(TaskListViewState state)
    {
        var points = GetChests(state) is [var chest, ..] ? chest.RequiredPointsDefinitionId : "";
        var tasks = state == TaskListViewState.Achievement
            ? _player.TaskListModel.Achievements.Where(achievement => !achievement.AchievementCompleted).Cast<ITaskModel>()
            : _player.TaskListModel.TaskModels.Where(task => task.Definition.TaskType == TypeOf(state));
        var (ground, bar) = (GetColor("TaskBackgroundHexColor"), GetColor("TaskProgressBarBackgroundHexColor"));
        var rows = tasks.Where(_player.IsTaskUnlocked).Select(task => new TaskViewModel(task, _player, _texts, _content, points) { TaskBackgroundColor = ground, ProgressBarBGColor = bar });
        return state == TaskListViewState.Achievement
            ? rows.OrderByDescending(row => row.Progress)
            : rows.OrderByDescending(row => row.IsClaimable).ThenBy(row => row.IsDone);
    }

    List<CyclicTaskChestRewardModel> GetChests(TaskListViewState state) => state == TaskListViewState.Achievement
        ? []
        : [.. _player.TaskListModel.TaskChestModels.Where(chest => chest.Definition!.ChestRewardType == TypeOf(state)).OrderBy(chest => chest.Definition!.RequiredPoints)];

    int CountReady(TaskListViewState state) =>
        GetTasks(state).Sum(task => task.ReadyCount) + GetChests(state).Count(chest => chest.IsClaimable(_player.MainInventory));

    Color GetColor(string name) => Color.TryParse(GetLook(name), out var color) ? color : Color.White;

    /// <summary>Each page has its own.</summary>
    string GetLook(string name) => _content.GetConfigProvider().GetConfig<string>($"TaskListView.{name}.{ViewState}");

    static CyclicTaskType TypeOf(TaskListViewState state) => state == TaskListViewState.Daily ? CyclicTaskType.Daily : CyclicTaskType.Weekly;
}
