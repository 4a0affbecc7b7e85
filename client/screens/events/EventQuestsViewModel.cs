namespace Corvel.UI.Events;

using System.Globalization;

/// <summary>An event's tasks, and the prize for all of them. Everything is read anew, since a new week brings other tasks.</summary>
public sealed class EventQuestsViewModel(EventQuestModel quest, PlayerModel player, IContentManager content, ILocalizationProvider texts) : IViewModel
{
    public EventQuestModel SelectedEventQuest => quest;

    public EventQuestData SelectedEventQuestData { get; } = content.GetEventData().GetEventQuestWithId(quest.EventId);

    public string Title => texts.Get(SelectedEventQuestData.Definition.TitleLocalizationId);

    public string Description => texts.Get(SelectedEventQuestData.Definition.DescriptionLocalizationId);

    /// <summary>That of the main reward, if it has one.</summary>
    public string BannerPath => SelectedEventQuestData.Definition is { MainRewardBannerBackgroundAssetId: { Length: > 0 } background } ? background
        : SelectedEventQuestData.Definition.BannerImageAddress;

    // --- Time ---

    public long SelectedEventQuestEndTimestamp => SelectedEventQuestData.IsRecurring ? quest.ResetTimestamp : SelectedEventQuestData.Definition.EndDate;

    public bool ShowEndTimer => SelectedEventQuestEndTimestamp > 0;

    public bool ShowResetTimer => ShowEndTimer && SelectedEventQuestData.IsRecurring;

    public bool ShowExpiryTimer => ShowEndTimer && !SelectedEventQuestData.IsRecurring;

    // --- Tasks ---

    /// <summary>What is ready comes first, what is done last.</summary>
    public IEnumerable<TaskViewModel> TasksModels => quest.AvailableTaskModels
        .Select(task => new TaskViewModel(task, player, texts, content, points: ""))
        .OrderByDescending(task => task.IsClaimable)
        .ThenBy(task => task.IsDone);

    public int CurrentTasksProgress => quest.GetClaimedTasksCount();

    public int TotalTasksProgress => quest.AvailableTaskModels.Count();

    /// <summary>From 0 to 1.</summary>
    public float Progress => TotalTasksProgress == 0 ? 1 : (float)CurrentTasksProgress / TotalTasksProgress;

    public string TaskProgressText => string.Create(CultureInfo.InvariantCulture, $"{CurrentTasksProgress}/{TotalTasksProgress}");

    // --- The prize ---

    public bool HasFinalReward => SelectedEventQuestData.HasFinalReward;

    /// <summary>A chest, where the event shows nothing better.</summary>
    public string SelectedEventQuestMainRewardAssetId =>
        SelectedEventQuestData.Definition is { MainRewardAssetId: { Length: > 0 } reward } ? reward : "items/ChestLarge";

    public string FinalRewardText => $"{texts.Get("EventQuests.Final", TotalTasksProgress)} " + texts.DescribeItems(SelectedEventQuestData.Definition.Rewards ?? []);

    /// <summary>Every task has been paid, and the prize has not.</summary>
    public bool IsFinalRewardClaimable => !quest.Claimed && HasFinalReward && quest.AllTasksClaimed();

    public bool IsCompleted => quest.Claimed;

    public RowState FinalRewardState => IsCompleted ? RowState.Done : IsFinalRewardClaimable ? RowState.Ready : RowState.Open;

    public int ReadyCount => quest.AvailableTaskModels.Count(task => task.IsClaimable(player.MainInventory.AsBlackboard())) + (IsFinalRewardClaimable ? 1 : 0);

    public bool HasAnyClaimableRewards => ReadyCount > 0;

    public string TargetBattlePass => SelectedEventQuestData.TargetBattlePass;

    public bool HasTargetBattlePass => TargetBattlePass.Length > 0;
}
