namespace Corvel.UI;

/// <summary>Here the player sees what there is to do, and takes the pay for what is done.</summary>
public sealed class TaskListViewController : CorvelViewControllerBase
{
    [Inject] CommonBindingFunctions _functions = null!;

    [Setting] SliderBinding _taskProgressSlider = null!;

    TaskListViewModel? _viewModel;

    TaskListModel Tasks => Player.TaskListModel;

    public override Task InitializeAsync()
    {
        _taskProgressSlider.SetOnCompleteAction(ProgressbarSliderActionCompleted);
        string? wish = null;
        StateContext?.Routing?.Parameters?.TryGetValue(RoutingParameter, out wish);
        var page = Enum.TryParse<TaskListViewState>(wish, out var named) && Enum.IsDefined(named) ? named : GetUnclaimedTaskListViewState();
        OverrideViewModel(_viewModel = new(Player, Localization, CommandPipeline.ContentManager!, page));
        CommandPipeline.OnCommandExecuted -= FollowPlayer;
        CommandPipeline.OnCommandExecuted += FollowPlayer;
        if (wish is not null && Enum.GetNames<CommunityStoreType>().Contains(wish)) OpenSocial(wish);
        return base.InitializeAsync();
    }

    public override async Task FinalizeAsync()
    {
        CommandPipeline.OnCommandExecuted -= FollowPlayer;
        CancelAnimations();
        await base.FinalizeAsync();
    }

    public override void ResumeState()
    {
        Refresh();
        ShowFromTop();
        base.ResumeState();
    }

    public void ExecuteSelectTaskListState(SelectTaskListStateClientCommand command)
    {
        if (command.State == _viewModel!.ViewState) return;
        Tooltips?.CloseAllTooltips();
        CancelAnimations();
        _viewModel.SelectState(command.State);
        _taskProgressSlider.SetInstantAnimation();
        Bind();
        ShowFromTop();
    }

    /// <summary>First the points fly, then the bar grows, and then the chests open that it has reached.</summary>
    public void ExecuteClaimTask(ClaimTaskClientCommand command)
    {
        if (TryGoToOpenTask(command.TaskModel!)) return;
        Claim(command.TaskModel!, HandleProgressBarAnimation);
        _viewModel!.UpdateTasks();
        if (Flights is { IsAnythingFlying: true }) Bind();
        else HandleProgressBarAnimation();
    }

    /// <summary>One that is still out of reach tells what it holds.</summary>
    public async Task ExecuteClaimChest(ClaimTaskChestClientCommand command)
    {
        var chest = command.ChestModel!;
        if (chest.IsClaimable(Player.MainInventory))
        {
            AudioComponentBase.PlaySound("SFX_ChestOpens");
            Tooltips?.CloseAllTooltips();
            await ShowGenericRewardsOfAsync(() =>
            {
                Open(chest);
                Refresh();
            });
        }
        else if (!chest.Claimed) FindRow<TaskChestViewModel>(shown => shown.ChestModel == chest)?.Owner.Get<TooltipTargetBinding>()?.ExecuteOpenTooltip(new());
    }

    /// <summary>
    /// The tasks first: their points open chests. Everything flies to the purses of the page, or one "For You" names it all, chests
    /// included: two sums for one touch would look like a mistake.
    /// </summary>
    public void ExecuteClaimAll(ClaimAllTasksClientCommand command)
    {
        var rows = _viewModel!.ClaimableTasks.Select(FindRow).OfType<DataContext>().ToList();
        List<ItemAmountDefinition> pay = [];
        // An achievement may have reached several goals.
        while (_viewModel.ClaimableTasks.ToList() is { Count: > 0 } next)
        {
            foreach (var task in next)
            {
                pay.AddRange(task.GetRewardDefinitions);
                Pay(task);
            }
        }
        foreach (var chest in _viewModel.ClaimableChests.ToList()) Open(chest);
        if (Player.Rewards is { Count: > 0 } || !pay.TrueForAll(HasPurse)) ShowAll(pay);
        // The rows still show what they have just paid.
        else rows.ForEach(row => FlyRewards(row.Owner));
        Refresh();
    }

    public Task ExecuteGoToTask(GoToTaskClientCommand command) => GoToTaskAsync(command.TaskModel!);

    TaskListViewState GetUnclaimedTaskListViewState() =>
        Tasks.HasUnclaimedCyclicRewards(CyclicTaskType.Daily, Player.MainInventory, Player) ? TaskListViewState.Daily
        : Tasks.HasUnclaimedCyclicRewards(CyclicTaskType.Weekly, Player.MainInventory, Player) ? TaskListViewState.Weekly
        : Tasks.HasUnclaimedAchievements(Player.MainInventory, Player) ? TaskListViewState.Achievement
        : TaskListViewState.Daily;

    /// <summary>There are tasks that ask for a visit where players of the game meet.</summary>
    void OpenSocial(string socialPlatform)
    {
        var page = new OpenConfigUrlClientCommand(CommunityConstants.GetCommunityConfigUrlKey(Enum.Parse<CommunityStoreType>(socialPlatform)));
        IocContainer.Inject(page);
        CommandPipeline.ExecuteCommand(new OpenSocialCommand(Player.EventRuleBrokerModel, socialPlatform));
        page.OpenUrl(null);
    }

    /// <summary>The pay flies to the purses of the page. "For You" names all of it when a part has none there.</summary>
    void Claim(ITaskModel task, Action onFirst)
    {
        if (!task.IsClaimable(Player.MainInventory.AsBlackboard())) return;
        var pay = task.GetRewardDefinitions;
        if (FindRow(task) is { } row) FlyRewards(row.Owner, onFirst);
        Pay(task);
        if (!pay.All(HasPurse)) OpenPopup("ShopRewards", new RewardViewModel(WithoutPoints(pay), CommandPipeline));
    }

    /// <summary>Hands out what waits for the player, and shows it together with what the tasks have paid.</summary>
    void ShowAll(IEnumerable<ItemAmountDefinition> pay)
    {
        var all = _functions.MergeCollectionItems(Player.Rewards ?? new());
        all.Receive(InventoryParser.CreateInventoryFromDefinitions(WithoutPoints(pay), CommandPipeline.ContentManager!, null));
        // The claim draws the same from the loot drops, and moves the seed on.
        var won = _functions.OpenGenericRewardLootDrops(all);
        if (Player.Rewards is { Count: > 0 }) CommandPipeline.ExecuteCommand(new ClaimGenericRewardsCommand(Player));
        OpenPopup("ShopRewards", new RewardViewModel(won));
    }

    /// <summary>The bar counts them, and the chests are what they bring.</summary>
    IEnumerable<ItemAmountDefinition> WithoutPoints(IEnumerable<ItemAmountDefinition> pay) =>
        pay.Where(item => item.DefinitionId != _viewModel!.TaskPointCurrencyId);

    void Pay(ITaskModel task) => CommandPipeline.ExecuteCommand(new ClaimTaskRewardsCommand(task, Player.MainInventory));

    DataContext? FindRow(ITaskModel task) => FindRow<TaskViewModel>(shown => shown.TaskModel == task);

    DataContext? FindRow<T>(Func<T, bool> isIt) =>
        Owner.AllInChildren<DataContext>().LastOrDefault(row => row.ViewModelInstance is T shown && isIt(shown));

    void HandleProgressBarAnimation()
    {
        _viewModel!.UpdateProgress();
        Bind();
    }

    void ProgressbarSliderActionCompleted(float progress)
    {
        if (_viewModel!.UpdatePoints()) Bind();
    }

    void CancelAnimations()
    {
        _taskProgressSlider.StopAnimation();
        Flights?.CancelFlyingCurrencies();
    }

    void ShowFromTop()
    {
        foreach (var list in Owner.AllInChildren<ScrollView>()) list.NormalizedPosition = new(0, 1);
    }

    void Open(ICyclicTaskChestRewardModel chest)
    {
        if (chest.IsClaimable(Player.MainInventory))
            CommandPipeline.ExecuteCommand(new ClaimCyclicTaskChestRewardsCommand(chest, Player.MainInventory, Player));
    }

    void Refresh()
    {
        _viewModel!.Refresh();
        Bind();
    }

    /// <summary>The day may end while the player looks at its tasks, and what was in a chest comes from another page.</summary>
    void FollowPlayer(IModelCommand command)
    {
        if (command is HandleResetCycleCommand or SendDailyLoginEventCommand or ClaimGenericRewardsCommand) Refresh();
    }
}
