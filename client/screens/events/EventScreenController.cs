namespace Corvel.UI.Events;

/// <summary>What all screens of the fair have in common: tasks that pay, and a prize for doing them all.</summary>
public abstract class EventScreenController : CorvelViewControllerBase
{
    /// <summary>Those on the screen.</summary>
    protected abstract IEnumerable<EventQuestsViewModel> Quests { get; }

    public override Task InitializeAsync()
    {
        CommandPipeline.OnCommandExecuted -= FollowDay;
        CommandPipeline.OnCommandExecuted += FollowDay;
        return base.InitializeAsync();
    }

    public override Task FinalizeAsync()
    {
        CommandPipeline.OnCommandExecuted -= FollowDay;
        return base.FinalizeAsync();
    }

    public void ExecuteClaimTask(ClaimTaskClientCommand command)
    {
        if (TryGoToOpenTask(command.TaskModel!)) return;
        Claim(command.TaskModel!);
        Bind();
    }

    public Task ExecuteGoToTask(GoToTaskClientCommand command) => GoToTaskAsync(command.TaskModel!);

    /// <summary>Who comes too early hears how much is left to do.</summary>
    public async Task ExecuteClaimFinalReward(ClaimEventQuestFinalRewardClientCommand command)
    {
        var quest = (EventQuestModel)command.EventQuest!;
        if (CanClaim(quest)) await ClaimFinalRewardAsync(quest);
        else if (!quest.Claimed) Tell("EventQuests.NotYet", quest.AvailableTaskModels.Count() - quest.GetCompletedTasksCount(Player.MainInventory.AsBlackboard()));
    }

    /// <summary>
    /// The tasks first: whoever has been paid for all of them gets the prize. Windmills fly to their purse; with a prize one "For You"
    /// names everything.
    /// </summary>
    public void ExecuteClaimAll(ClaimClientCommand command)
    {
        var quests = Quests.ToList();
        var tasks = quests.SelectMany(quest => quest.TasksModels).Where(task => task.IsClaimable).Select(task => task.TaskModel).ToList();
        List<ItemAmountDefinition> pay = [.. tasks.SelectMany(task => task.GetRewardDefinitions)];
        var rows = tasks.Select(FindRow).OfType<DataContext>().ToList();
        tasks.ForEach(Pay);
        var prizes = quests.Where(quest => quest.IsFinalRewardClaimable).Select(quest => quest.SelectedEventQuest).Where(CanClaim).ToList();
        foreach (var quest in prizes)
        {
            pay.AddRange(GetPrize(quest));
            PayPrize(quest);
        }
        if (prizes.Count > 0 || !pay.TrueForAll(HasPurse)) OpenPopup("ShopRewards", new RewardViewModel(pay, CommandPipeline));
        // The rows still show what they have just paid.
        else rows.ForEach(row => FlyRewards(row.Owner));
        Bind();
    }

    /// <summary>Lets rewards of tasks fly and pays them.</summary>
    void Claim(ITaskModel task)
    {
        if (!task.IsClaimable(Player.MainInventory.AsBlackboard())) return;
        if (FindRow(task) is { } row) FlyRewards(row.Owner);
        Pay(task);
    }

    void Pay(ITaskModel task) => CommandPipeline.ExecuteCommand(new ClaimTaskRewardsCommand(task, Player.MainInventory));

    void PayPrize(EventQuestModel quest) =>
        CommandPipeline.ExecuteCommand(new ClaimEventQuestFinalRewardsCommand(Player.EventQuestsListModel, quest.EventId, Player.MainInventory));

    IEnumerable<ItemAmountDefinition> GetPrize(EventQuestModel quest) =>
        CommandPipeline.GetEventData().GetEventQuestWithId(quest.EventId).Definition.Rewards!;

    DataContext? FindRow(ITaskModel task) =>
        Owner.AllInChildren<DataContext>().FirstOrDefault(row => row.ViewModelInstance is TaskViewModel shown && shown.TaskModel == task);

    async Task ClaimFinalRewardAsync(EventQuestModel quest)
    {
        Tooltips?.CloseAllTooltips();
        await OpenPopupAsync("ShopRewards", new RewardViewModel(GetPrize(quest), CommandPipeline));
        // The week may have ended while the player looked at the prize: then it has come by post.
        if (CanClaim(quest)) PayPrize(quest);
        Bind();
    }

    /// <summary>A task may count the days on which the player comes, and one may begin meanwhile.</summary>
    void FollowDay(IModelCommand command)
    {
        if (command is SendDailyLoginEventCommand) Bind();
    }

    bool CanClaim(EventQuestModel quest) =>
        Player.EventQuestsListModel.EventList.Contains(quest) && quest.IsClaimable(Player.MainInventory.AsBlackboard(), CommandPipeline.ContentManager!);
}
