namespace Corvel.UI.BulletinBoard;

/// <summary>The notice board: what is to do for heroes who have time, who is away, and who is back with pay.</summary>
public sealed class BulletinBoardViewController : CorvelViewControllerBase
{
    const string DispatchPopup = "BulletinBoardDispatch";

    /// <summary>A board that could not be brought up to date is left alone for so long, in milliseconds.</summary>
    const long RetryDelay = 60_000;

    long _nextRefresh;

    IBulletinBoardModel Board => Player.BulletinBoardModel;

    public override async Task InitializeAsync()
    {
        Refresh();
        var viewModel = new BulletinBoardViewModel(Player, () => CommandPipeline.Time);
        IocContainer.Inject(viewModel);
        OverrideViewModel(viewModel);
        await base.InitializeAsync();
    }

    public override void ResumeState()
    {
        Bind();
        base.ResumeState();
    }

    public async Task OnSelectQuest(SelectBulletinBoardQuestClientCommand command)
    {
        if (Board.Quests[command.Slot] is not { QuestState: QuestState.Inactive }) return;
        var viewModel = new QuestDispatchPopupViewModel(command.Slot);
        IocContainer.Inject(viewModel);
        viewModel.Initialize();
        await OpenPopupAsync(DispatchPopup, viewModel);
        Bind();
    }

    public Task OnClaimQuestRewards(ClaimQuestRewardsClientCommand command) => ClaimAsync([command.QuestSlot]);

    public Task OnClaimAllQuestRewards(ClaimAllQuestRewardsClientCommand command) => ClaimAsync(Enumerable.Range(0, Board.Quests.Count));

    protected override async Task OpenDoorPopupAsync(string popupName)
    {
        await base.OpenDoorPopupAsync(popupName);
        Bind();
    }

    protected override IViewModel? CreatePopupViewModel(string popupName) => popupName == "BoardLevelInfoPopup"
        ? new BulletinBoardLevelInfoPopupViewModel(Player, Localization, CommandPipeline.ContentManager!, Board.BoardLevel)
        : new MessagePopupData(Localization.Get("BulletinBoard.View.Info.Title"), Localization.Get("BulletinBoard.View.Info.Message"), "", "-");

    /// <summary>Whoever is choosing a team keeps the errand, whatever the hour.</summary>
    protected override void OnUpdate()
    {
        var now = CommandPipeline.Time;
        if (now < _nextRefresh || PopupController.IsPopupOpen(DispatchPopup)) return;
        if (!Board.ShouldDoQuestRefresh(now) && !Board.Quests.Any(quest => quest is { QuestState: QuestState.Active } && quest.Timer?.TimeExpired(now) == true))
            return;
        _nextRefresh = now + RetryDelay;
        Refresh();
        _nextRefresh = 0;
        Bind();
    }

    Task ClaimAsync(IEnumerable<int> slots) => ShowGenericRewardsOfAsync(() =>
    {
        foreach (var slot in slots)
        {
            if (Board.Quests[slot]?.QuestState == QuestState.Completed)
                CommandPipeline.ExecuteCommand(new ClaimQuestRewardsCommand(Player, Board, Player.EventRuleBrokerModel, slot));
        }
        Bind();
    });

    void Refresh() => CommandPipeline.ExecuteCommand(new RefreshBulletinBoardCommand(Board, Player.MainInventory));
}
