namespace Corvel.UI;

/// <summary>The buttons on both sides of the map.</summary>
public sealed class VerticalMenuViewController : BadgedViewController
{
    const string SettingsPopup = "Settings";

    [Inject] ShopDataContainer _shopData = null!;

    VerticalMenuViewModel? _viewModel;
    bool _hasToldOfTasks;

    public override Task InitializeAsync()
    {
        OverrideViewModel(_viewModel = new(Player, _shopData, CommandPipeline));
        return base.InitializeAsync();
    }

    /// <summary>Tells once in a session that pay is waiting for what was done.</summary>
    public override void ResumeState()
    {
        base.ResumeState();
        if (_hasToldOfTasks || !Player.IsFeatureUnlocked(FeatureUnlock.TaskListNotification) || !Player.IsFeatureUnlocked(FeatureUnlock.Tasklist)) return;
        _hasToldOfTasks = true;
        var (tasks, inventory) = (Player.TaskListModel, Player.MainInventory);
        var key = tasks.HasUnclaimedCyclicRewards(CyclicTaskType.Daily, inventory, Player) ? "TaskList.Notification.UnclaimedDaily"
            : tasks.HasUnclaimedCyclicRewards(CyclicTaskType.Weekly, inventory, Player) ? "TaskList.Notification.UnclaimedWeekly"
            : tasks.HasUnclaimedAchievements(inventory, Player) ? "TaskList.Notification.UnclaimedAchievement"
            : null;
        if (key is not null) Toast?.Show(Localization.Get(key));
    }

    public async Task OpenSettingsAsync(OpenSettingsClientCommand command)
    {
        var settings = new SettingsViewModel(Player);
        IocContainer.Inject(settings);
        await OpenPopupAsync(SettingsPopup, settings);
        Bind();
    }

    /// <summary>A gift may have gone since the button was drawn.</summary>
    public async Task OpenGift(OpenGiftClientCommand command)
    {
        if (_viewModel!.AvailableGifts.FirstOrDefault(gift => gift.Id == command.GiftId) is not { } gift) return;
        IocContainer.Inject(gift);
        await OpenPopupAsync("GiftPopup", gift);
        _viewModel.LookAt(gift);
        Bind();
    }

    protected override Task OpenDoorPopupAsync(string popupName) => popupName == SettingsPopup ? OpenSettingsAsync(new()) : base.OpenDoorPopupAsync(popupName);
}
