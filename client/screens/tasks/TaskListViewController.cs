namespace Corvel.UI;

/// <summary>Here the player sees what there is to do, and takes the pay for what is done.</summary>
public sealed class TaskListViewController : CorvelViewControllerBase
{
    const string RoutingKey = "Routing";

    TaskListViewModel? _viewModel;

    TaskListModel Tasks => Player.TaskListModel;

    public override Task InitializeAsync()
    {
        string? wish = null;
        StateContext?.Routing?.Parameters?.TryGetValue(RoutingKey, out wish);
        var page = Enum.TryParse<TaskListViewState>(wish, out var named) && Enum.IsDefined(named) ? named : GetUnclaimedTaskListViewState();
        OverrideViewModel(_viewModel = new(Player, Localization, CommandPipeline.ContentManager!, page));
        CommandPipeline.OnCommandExecuted -= FollowDay;
        CommandPipeline.OnCommandExecuted += FollowDay;
        return base.InitializeAsync();
    }

    public override async Task FinalizeAsync()
    {
        CommandPipeline.OnCommandExecuted -= FollowDay;
        await base.FinalizeAsync();
    }

    public override void ResumeState()
    {
        Refresh();
        base.ResumeState();
    }

    public void ExecuteSelectTaskListState(SelectTabClientCommand command)
    {
        _viewModel!.SelectState(Enum.Parse<TaskListViewState>(command.Id));
        Bind();
        foreach (var list in Owner.AllInChildren<ScrollView>()) list.NormalizedPosition = new(0, 1);
    }

    public void ExecuteClaimTask(ClaimTaskClientCommand command)
    {
        Claim(command.TaskModel!);
        Refresh();
    }

    public Task ExecuteClaimChest(ClaimTaskChestClientCommand command) => ShowGenericRewardsOfAsync(() =>
    {
        Open(command.ChestModel!);
        Refresh();
    });

    /// <summary>The tasks first: their points open chests.</summary>
    public Task ExecuteClaimAll(ClaimAllTasksClientCommand command) => ShowGenericRewardsOfAsync(() =>
    {
        foreach (var task in _viewModel!.ClaimableTasks.ToList()) Claim(task);
        foreach (var chest in _viewModel.ClaimableChests.ToList()) Open(chest);
        Refresh();
    });

    public Task ExecuteGoToTask(GoToTaskClientCommand command) =>
        DeepLinkToState(new DeepLink(command.TaskModel!.GetDeepLink()!, command.TaskModel.GetDeepLinkFeatureUnlockRequirement() ?? ""));

    TaskListViewState GetUnclaimedTaskListViewState() =>
        Tasks.HasUnclaimedCyclicRewards(CyclicTaskType.Daily, Player.MainInventory, Player) ? TaskListViewState.Daily
        : Tasks.HasUnclaimedCyclicRewards(CyclicTaskType.Weekly, Player.MainInventory, Player) ? TaskListViewState.Weekly
        : Tasks.HasUnclaimedAchievements(Player.MainInventory, Player) ? TaskListViewState.Achievement
        : TaskListViewState.Daily;

    void Claim(ITaskModel task)
    {
        if (!task.IsClaimable(Player.MainInventory.AsBlackboard()!)) return;
        var row = Owner.AllInChildren<DataContext>().LastOrDefault(row => row.ViewModelInstance is TaskViewModel shown && shown.TaskModel == task);
        if (row is not null) FlyRewards(row.Owner);
        CommandPipeline.ExecuteCommand(new ClaimTaskRewardsCommand(task, Player.MainInventory));
    }

    void Open(ICyclicTaskChestRewardModel chest)
    {
        if (chest.IsClaimable(Player.MainInventory)) CommandPipeline.ExecuteCommand(new ClaimCyclicTaskChestRewardsCommand(chest, Player.MainInventory, Player));
    }

    void Refresh()
    {
        _viewModel!.Refresh();
        Bind();
    }

    /// <summary>The day may end while the player looks at its tasks.</summary>
    void FollowDay(IModelCommand command)
    {
        if (command is HandleResetCycleCommand or SendDailyLoginEventCommand) Refresh();
    }
}
