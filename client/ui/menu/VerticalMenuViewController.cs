namespace Corvel.UI;

/// <summary>The buttons on both sides of the map.</summary>
public sealed class VerticalMenuViewController : BadgedViewController
{
    const string OfferPopup = "ShopSituationalOffer";
    const float ReadingTimeSec = 2.5f;

    static readonly PerWorld<TaskNotificationCheck> TaskNotification = new();

    [Inject] ShopDataContainer _shopData = null!;

    VerticalMenuViewModel? _viewModel;

    public override Task InitializeAsync()
    {
        Shop?.OnGiftsUpdated += BindSoon;
        OverrideViewModel(_viewModel = new(Player, _shopData, Shop, CommandPipeline));
        return base.InitializeAsync();
    }

    protected override void OnDestroyed()
    {
        Shop?.OnGiftsUpdated -= BindSoon;
        base.OnDestroyed();
    }

    public override void ResumeState()
    {
        base.ResumeState();
        if (Player.IsFeatureUnlocked(FeatureUnlock.TaskListNotification) && Player.IsFeatureUnlocked(FeatureUnlock.Tasklist))
            OpenByItselfAsync(QuietOrder.Notice, nameof(TellOfTasksAsync), () => IsActiveAndEnabled && !TaskNotification.Current.IsDone, TellOfTasksAsync).Forget();
        OpenByItselfAsync(QuietOrder.Offer, OfferPopup, () => IsActiveAndEnabled && Shop?.GetUnseenOffer() is not null, OpenUnaskedOfferAsync).Forget();
    }

    /// <summary>Something has been done since: the menu tells of tasks again when it is seen next.</summary>
    public static void ResetTaskNotificationCheck() => TaskNotification.Current.IsDone = false;

    /// <summary>Tells once that pay is waiting for what was done. Nobody talks meanwhile, and on the map nothing covers it until it was read.</summary>
    async Task TellOfTasksAsync()
    {
        TaskNotification.Current.IsDone = true;
        var (tasks, inventory) = (Player.TaskListModel, Player.MainInventory);
        var key = tasks.HasUnclaimedCyclicRewards(CyclicTaskType.Daily, inventory, Player) ? "TaskList.Notification.UnclaimedDaily"
            : tasks.HasUnclaimedCyclicRewards(CyclicTaskType.Weekly, inventory, Player) ? "TaskList.Notification.UnclaimedWeekly"
            : tasks.HasUnclaimedAchievements(inventory, Player) ? "TaskList.Notification.UnclaimedAchievement"
            : null;
        if (key is null) return;
        Tell(key);
        // Whoever has gone to another page does not need it there, least of all on that of the tasks.
        if (await AsyncUtilities.TryWaitForConditionAsync(() => !IsActiveAndEnabled, StateMachine.GetCancellationToken(), ReadingTimeSec))
            Toast?.Disable();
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

    /// <summary>An offer may have run out since the button was drawn.</summary>
    public Task OpenSituationalOffer(OpenSituationalOfferClientCommand command) =>
        _viewModel!.SituationalOffers.FirstOrDefault(offer => offer.Id == command.SituationalOfferId) is { } offer ? OpenOfferAsync(offer) : Task.CompletedTask;

    public Task OpenBattlepass(OpenBattlepassClientCommand command) =>
        OpenAboveMapAsync(FeatureUnlock.Battlepass, "BattlepassState", BattlepassViewController.BattlepassIdParameter, command.BattlepassId);

    public Task OpenEventQuests(OpenEventQuestsViewClientCommand command) =>
        OpenAboveMapAsync(FeatureUnlock.EventQuests, "EventQuestsState", EventQuestsViewController.EventQuestsIdParameter, command.EventQuestsId);

    /// <param name="id">What the screen shall show; empty: whatever comes first there.</param>
    Task OpenAboveMapAsync(FeatureUnlock feature, string state, string parameter, string id) => Player.IsFeatureUnlocked(feature)
        ? OpenStateAsyncWithParameters(["MetaState", "StoryState", state], id.Length > 0 ? [new(parameter, id)] : [])
        : Task.CompletedTask;

    /// <summary>Whoever reached for the map just then neither buys anything nor sends it away unread.</summary>
    async Task OpenUnaskedOfferAsync()
    {
        PopupController.OnShowPopup += LetFingerPass;
        try
        {
            await OpenOfferAsync(Shop!.GetUnseenOffer()!);
        }
        finally
        {
            PopupController.OnShowPopup -= LetFingerPass;
        }

        static void LetFingerPass()
        {
            PopupController.OnShowPopup -= LetFingerPass;
            FirstLook.LetFingerPass();
        }
    }

    /// <summary>With what it holds now: the button may have been drawn long ago.</summary>
    async Task OpenOfferAsync(ShopProductViewModel offer)
    {
        Shop!.Refill();
        offer = Shop.GetProduct(offer.Id);
        await OpenPopupAsync(OfferPopup, offer);
        _viewModel!.LookAt(offer);
        Bind();
    }

    protected override async Task OpenDoorPopupAsync(string popupName)
    {
        await base.OpenDoorPopupAsync(popupName);
        Bind();
    }

    protected override IViewModel? CreatePopupViewModel(string popupName)
    {
        var settings = new SettingsViewModel(Player);
        IocContainer.Inject(settings);
        return settings;
    }

    sealed class TaskNotificationCheck
    {
        public bool IsDone { get; set; }
    }
}
