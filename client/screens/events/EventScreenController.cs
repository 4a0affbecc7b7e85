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

    /// <summary>The tasks first: whoever has been paid for all of them gets the prize.</summary>
    public async Task ExecuteClaimAll(ClaimClientCommand command)
    {
        var quests = Quests.ToList();
        foreach (var task in quests.SelectMany(quest => quest.TasksModels).Where(task => task.IsClaimable).ToList()) Claim(task.TaskModel);
        Bind();
        foreach (var quest in quests.Where(quest => quest.IsFinalRewardClaimable).ToList()) await ClaimFinalRewardAsync(quest.SelectedEventQuest);
    }

    /// <summary>Lets rewards of tasks fly and pays them.</summary>
    void Claim(ITaskModel task)
    {
        if (!task.IsClaimable(Player.MainInventory.AsBlackboard())) return;
        if (Owner.AllInChildren<DataContext>().FirstOrDefault(row => row.ViewModelInstance is TaskViewModel shown && shown.TaskModel == task) is { } row)
            FlyRewards(row.Owner);
        CommandPipeline.ExecuteCommand(new ClaimTaskRewardsCommand(task, Player.MainInventory));
    }

    async Task ClaimFinalRewardAsync(EventQuestModel quest)
    {
        Tooltips?.CloseAllTooltips();
        var rewards = CommandPipeline.ContentManager!.GetEventData().GetEventQuestWithId(quest.EventId).Definition.Rewards!;
        await OpenPopupAsync("ShopRewards", new RewardViewModel(rewards, CommandPipeline));
        // The week may have ended while the player looked at the prize: then it has come by post.
        if (CanClaim(quest))
            CommandPipeline.ExecuteCommand(new ClaimEventQuestFinalRewardsCommand(Player.EventQuestsListModel, quest.EventId, Player.MainInventory));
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
