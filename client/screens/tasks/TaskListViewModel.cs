namespace Corvel.UI;

/// <summary>The tasks of the day, those of the week, or the achievements.</summary>
public sealed class TaskListViewModel : IViewModel
{
    readonly PlayerModel _player;
    readonly ILocalizationProvider _texts;
    readonly IContentManager _content;

    public TaskListViewModel(PlayerModel player, ILocalizationProvider texts, IContentManager content, TaskListViewState state)
    {
        (_player, _texts, _content) = (player, texts, content);
        SelectState(state);
    }

    public TaskListViewState ViewState { get; private set; }

    public IEnumerable<TabViewModel> Tabs =>
        Enum.GetValues<TaskListViewState>().Select(state => new TabViewModel(state.ToString(), $"Tasks.Tab.{state}", state == ViewState, CountReady(state)));

    /// <summary>What is ready comes first, what is done last.</summary>
    public IReadOnlyList<TaskViewModel> SelectedTaskList { get; private set; } = [];

    /// <summary>None beside achievements.</summary>
    public IReadOnlyList<TaskChestViewModel> SelectedChestList { get; private set; } = [];

    public bool HasChests => SelectedChestList.Count > 0;

    /// <summary>Below the chests there is less room than where there are none.</summary>
    public IReadOnlyList<TaskViewModel> CyclicTasks => HasChests ? SelectedTaskList : [];

    public IReadOnlyList<TaskViewModel> Achievements => HasChests ? [] : SelectedTaskList;

    /// <summary>How far the points reach on the way to the last chest, from 0 to 1.</summary>
    public float TaskPointProgress { get; private set; }

    /// <summary>When the tasks of this page start over, in Unix milliseconds.</summary>
    public long ResetTimeStamp => _player.TaskListModel
        .GetResetCycleDateTime(ViewState == TaskListViewState.Daily ? CyclicTaskType.Daily : CyclicTaskType.Weekly).ToUnixTimeMilliseconds();

    public int ReadyCount => CountReady(ViewState);

    public bool HasReady => ReadyCount > 0;

    public bool IsFinished => !HasReady && SelectedTaskList.All(task => task.IsDone);

    public bool IsFinishedForNow => IsFinished && HasChests;

    public bool IsFinishedForGood => IsFinished && !HasChests;

    /// <summary>Every task that can be claimed on the open page.</summary>
    public IEnumerable<ITaskModel> ClaimableTasks => SelectedTaskList.Where(task => task.IsClaimable).Select(task => task.TaskModel);

    public IEnumerable<ICyclicTaskChestRewardModel> ClaimableChests => SelectedChestList.Where(chest => chest.IsClaimable).Select(chest => chest.ChestModel);

    public void SelectState(TaskListViewState newState)
    {
        ViewState = newState;
        Refresh();
    }

    /// <summary>Looks again at what the player has done.</summary>
    public void Refresh()
    {
        var chests = GetChests(ViewState);
        SelectedChestList = [.. chests.Select((chest, i) => new TaskChestViewModel(chest, _player.MainInventory, chests.Count == 1 ? 1 : (float)i / (chests.Count - 1)))];
        TaskPointProgress = chests.Count == 0 ? 0 : Math.Clamp(
            (float)_player.MainInventory.GetAmountWithDefinitionId(chests[0].RequiredPointsDefinitionId) / chests[^1].Definition!.RequiredPoints, 0, 1);
        SelectedTaskList = [.. GetTasks(ViewState)];
    }

    IEnumerable<TaskViewModel> GetTasks(TaskListViewState state)
    {
        var points = GetChests(state) is [var chest, ..] ? chest.RequiredPointsDefinitionId : "";
        var tasks = state == TaskListViewState.Achievement
            ? _player.TaskListModel.Achievements.Where(achievement => !achievement.AchievementCompleted).Cast<ITaskModel>()
            : _player.TaskListModel.TaskModels.Where(task => task.Definition.TaskType == TypeOf(state));
        var rows = tasks.Where(_player.IsTaskUnlocked).Select(task => new TaskViewModel(task, _player, _texts, _content, points));
        return state == TaskListViewState.Achievement
            ? rows.OrderByDescending(row => row.Progress)
            : rows.OrderByDescending(row => row.IsClaimable).ThenBy(row => row.IsDone);
    }

    List<CyclicTaskChestRewardModel> GetChests(TaskListViewState state) => state == TaskListViewState.Achievement
        ? []
        : [.. _player.TaskListModel.TaskChestModels.Where(chest => chest.Definition!.ChestRewardType == TypeOf(state)).OrderBy(chest => chest.Definition!.RequiredPoints)];

    int CountReady(TaskListViewState state) =>
        GetTasks(state).Count(task => task.IsClaimable) + GetChests(state).Count(chest => chest.IsClaimable(_player.MainInventory));

    static CyclicTaskType TypeOf(TaskListViewState state) => state == TaskListViewState.Daily ? CyclicTaskType.Daily : CyclicTaskType.Weekly;
}
