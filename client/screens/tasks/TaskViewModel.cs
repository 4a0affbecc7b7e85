namespace Corvel.UI;

/// <summary>One task with its pay.</summary>
/// <param name="points">The currency that only counts for the chests: it is not shown as pay.</param>
public sealed class TaskViewModel(ITaskModel task, PlayerModel player, ILocalizationProvider texts, IContentManager content, string points) : IViewModel
{
    readonly List<ItemAmountDefinition> _pay = [.. task.GetRewardDefinitions.Where(item => item.DefinitionId != points)];

    public ITaskModel TaskModel => task;

    /// <summary>Tints the row.</summary>
    public Color TaskBackgroundColor { get; init; } = Color.White;

    /// <summary>Tints the bar that shows how far the task has come.</summary>
    public Color ProgressBarBGColor { get; init; } = Color.White;

    public string Title => texts.Get(task.DescriptionLocalizationId!, GroupedNumber.Write(task.RequiredProgress));

    public string RewardText => texts.DescribeItems(_pay);

    /// <summary>What flies when it is claimed: the points to the chests, the rest to its purses.</summary>
    public IEnumerable<ItemAmountDefinition> FlyingPay => task.GetRewardDefinitions;

    public string IconPath => content.GetItemIconPath(_pay[0].DefinitionId, _pay[0].ItemType)!;

    public long Amount => _pay[0].ItemAmount;

    public RowState State => IsClaimable ? RowState.Ready : task.Claimed ? RowState.Done : RowState.Open;

    public bool IsClaimable => task.IsClaimable(Blackboard);

    /// <summary>An achievement may have reached several goals.</summary>
    public int ReadyCount => task is AchievementTaskModel achievement ? achievement.CountClaimable(Blackboard) : IsClaimable ? 1 : 0;

    public bool IsOpen => State == RowState.Open;

    public bool IsDone => task.Claimed;

    public bool IsGoButtonAvailable => HasWay && IsWayOpen;

    /// <summary>The way is still shut: who asks hears what opens it.</summary>
    public bool IsGoButtonDisabled => HasWay && !IsWayOpen;

    /// <summary>From 0 to 1.</summary>
    public float Progress => Math.Clamp((float)task.GetProgress(Blackboard) / task.RequiredProgress, 0, 1);

    public string ProgressText => $"{GroupedNumber.Write(task.GetProgress(Blackboard))}/{GroupedNumber.Write(task.RequiredProgress)}";

    bool HasWay => IsOpen && !string.IsNullOrEmpty(task.GetDeepLink()) && player.IsFeatureUnlocked(FeatureUnlock.Deeplinks);

    bool IsWayOpen => player.IsTaskUnlocked(task) && Doors.FindLock(player, "", CorvelViewControllerBase.ReadRoute(task.GetDeepLink()!).RoutePath) is null;

    IBlackboard<InventoryItem, ItemType, string> Blackboard => player.MainInventory.AsBlackboard();
}
