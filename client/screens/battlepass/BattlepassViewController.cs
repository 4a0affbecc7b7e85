/*
 * Connects the pass screen to its view model: it handles taps on tabs and rewards, runs the claim
 * commands, and keeps the path and scroll position in step with progress. The view model rebuilds
 * its tabs and milestones on each selection or refresh, so Bind has to follow for the screen to
 * show them. Select also moves the scroll position, while Refresh leaves it where it is.
 * InitializeAsync creates the view model that the other methods rely on, and FinalizeAsync removes
 * the subscriptions made there.
 */
namespace Corvel.UI.Battlepass;

/// <summary>Here the player climbs a path of rewards, and collects what lies beside it.</summary>
public sealed class BattlepassViewController : CorvelViewControllerBase
{
    public const string BattlepassIdParameter = "BattlepassId";

    [Inject] ShopDataContainer _shopData = null!;

    /// <summary>None while the feature is switched off.</summary>
    [Inject(optional: true)] IBattlepassChangeNotifier? _battlepassChangeNotifier;

    /// <summary>The lit part of the path.</summary>
    [Setting] ScrollRectProgressBar _scrollableProgressBar = null!;

    [Setting] ScrollView _milestoneContent = null!;

    BattlepassViewModel? _viewModel;

    public override Task InitializeAsync()
    {
        _battlepassChangeNotifier?.SubscribeToChange(UpdateCategories);
        // The constructor already selects the first category and pass, so this stays on show when
        // no pass is asked for or the one asked for is unavailable.
        OverrideViewModel(_viewModel = new(Player, _shopData, CommandPipeline, Localization));
        string? wish = null;
        if (StateContext?.Routing?.Parameters?.TryGetValue(BattlepassIdParameter, out wish) == true)
        {
            // The pattern matches only when exactly one available pass has the wanted id.
            if (_shopData.GetAllAvailableBattlepasses(AvailabilityResolver, CommandPipeline.Time).Where(pass => pass.Id == wish).ToList() is [var season])
                _viewModel.SelectActiveBattlepass(season);
            else
            {
                Log.Warn(() => $"Tried to open battlepass view with Id: {wish} but the battlepass isn't available");
                RefuseLinkAsync().Forget();
            }
        }
        // Removing the handler first keeps a repeated initialization from attaching it twice,
        // which would refresh the screen twice for each login event.
        CommandPipeline.OnCommandExecuted -= FollowDay;
        CommandPipeline.OnCommandExecuted += FollowDay;
        return base.InitializeAsync();
    }

    public override void ResumeState()
    {
        // Comes before the alignment, which reads the milestones that this rebuilds.
        Refresh();
        AlignPathToNode();
        base.ResumeState();
    }

    public override async Task FinalizeAsync()
    {
        _battlepassChangeNotifier?.UnsubscribeFromChange(UpdateCategories);
        CommandPipeline.OnCommandExecuted -= FollowDay;
        await base.FinalizeAsync();
    }

    public void SelectActiveCategory(SelectBattlepassCategoryClientCommand command) => Select(() => _viewModel!.SelectBattlepassCategory(command.NavigationId));

    public void SelectActiveBattlepass(SelectBattlepassClientCommand command) =>
        Select(() => _viewModel!.SelectActiveBattlepass(_shopData.GetBattlepass(command.NavigationId)));

    /// <summary>
    /// The order of the checks decides the outcome. A claimable reward is taken at once; an
    /// unclaimed premium reward on a side still closed opens the popup, even if its milestone is
    /// not reached yet; whatever remains, claimed or too far ahead, gets its tooltip.
    /// </summary>
    public void SelectBattlepassMilestoneReward(SelectBattlepassMilestoneRewardClientCommand command)
    {
        var reward = command.RewardViewModel!;
        if (reward.IsClaimable) ClaimMilestoneRewards([reward]);
        else if (reward.IsBehindLock) OpenPopup("BattlepassGoldenSide", new BattlepassShopConfirmationViewModel(
            _viewModel!.Pass!.Value, Player.MainInventory, CommandPipeline.ContentManager!));
        else FindCard(reward)?.Get<TooltipTargetBinding>()!.ExecuteOpenTooltip(new());
    }

    /// <summary>
    /// The rewards are copied into a list before any command runs, because IsClaimable is worked
    /// out anew on each read and claiming would shift a lazy filter.
    /// </summary>
    public void ExecuteClaimAll(ClaimClientCommand command) =>
        ClaimMilestoneRewards([.. _viewModel!.Milestones.SelectMany(milestone => milestone.Rewards).Where(reward => reward.IsClaimable)]);

    /// <summary>
    /// Without a pass no popup opens, which is what lets CreatePopupViewModel use Definition
    /// without a check.
    /// </summary>
    protected override Task OpenDoorPopupAsync(string popupName) => _viewModel!.Definition is null ? Task.CompletedTask : base.OpenDoorPopupAsync(popupName);

    protected override IViewModel? CreatePopupViewModel(string popupName) =>
        new MessagePopupData(Localization.Get(_viewModel!.Definition!.TitleLocalizationId), _viewModel.InfoText, "", "-");

    void ClaimMilestoneRewards(IReadOnlyList<BattlepassMilestoneRewardViewModel> rewards)
    {
        Collect(Owner, rewards.SelectMany(reward => reward.Items), () =>
        {
            foreach (var reward in rewards)
                CommandPipeline.ExecuteCommand(new ClaimBattlepassMilestoneRewardCommand(
                    Player.BattlepassModel, Player.MainInventory, AvailabilityResolver, reward.MilestoneDefinition.Id, reward.RewardType));
        });
        // Builds new reward view models, so the ones just claimed no longer belong to the
        // milestones on show.
        Refresh();
    }

    /// <summary>
    /// Compares instances, so the reward has to come from the view models currently bound. Gives
    /// null when no card holds it.
    /// </summary>
    SceneObject? FindCard(BattlepassMilestoneRewardViewModel reward) =>
        Owner.AllInChildren<DataContext>().FirstOrDefault(card => card.ViewModelInstance == reward)?.Owner;

    /// <summary>What the player looked at may have ended just now.</summary>
    void UpdateCategories() => Select(_viewModel!.SelectFirst);

    void Select(Action selection)
    {
        selection();
        Bind();
        AlignPathToNode();
    }

    /// <summary>One more day in a row.</summary>
    void FollowDay(IModelCommand command)
    {
        // The handler hears of other commands too; only this one can add a day to the row.
        if (command is SendDailyLoginEventCommand) Refresh();
    }

    void Refresh()
    {
        _viewModel!.Refresh();
        Bind();
    }

    /// <summary>Lights the path as far as the player has come, and shows that part of it.</summary>
    void AlignPathToNode()
    {
        var milestones = _viewModel!.Milestones;
        if (milestones.Count == 0) return;
        // When all milestones are reached there is no next one, so the last stands in, and its
        // progress of 1 lights the whole path.
        var next = _viewModel.NextMilestone is { } coming ? milestones.ToList().IndexOf(coming) : milestones.Count - 1;
        // With milestones at 100, 200 and 300 and 250 collected, next is 2, reached 200 and wanted
        // 300. Progress of 0.5 then gives 200 + 0.5 * 100 = 250 as the current value. Before the
        // first milestone, counting starts from 0.
        var (reached, wanted) = (next == 0 ? 0 : milestones[next - 1].Definition.RequiredCurrencyAmount, milestones[next].Definition.RequiredCurrencyAmount);
        _scrollableProgressBar.SetProgressByTokens(
            next, milestones.Count, reached, wanted, reached + _viewModel.CurrentMilestoneProgress * (wanted - reached), milestones[^1].Definition.RequiredCurrencyAmount);
        // The earliest reward waiting to be taken goes to the top; if there is none, the milestone
        // before the next one does.
        var first = milestones.ToList().FindIndex(milestone => milestone.Rewards.Any(reward => reward.IsClaimable));
        AlignScrollToMilestone(first < 0 ? Math.Max(0, next - 1) : first);
    }

    /// <summary>Puts a milestone at the upper edge, as far as the path reaches.</summary>
    void AlignScrollToMilestone(int milestone)
    {
        var rows = _scrollableProgressBar.ContentLayoutGroup!;
        // Height of the content that does not fit in the view, counting one row for each
        // milestone.
        var hidden = _viewModel!.Milestones.Count * (rows.CellSize.Y + rows.Spacing.Y) - _milestoneContent.View.Rect.Height;
        _milestoneContent.StopMovement();
        // Position 1 is the top and 0 the bottom. With 10 rows of 100 and a view of 400, 600 is
        // hidden: milestone 3 gives 1 - 300 / 600 = 0.5, and milestone 8 falls below 0 and is held
        // at the bottom. If everything fits, it stays at the top and the division is skipped.
        _milestoneContent.NormalizedPosition = new(0, hidden <= 0 ? 1 : Math.Clamp(1 - milestone * (rows.CellSize.Y + rows.Spacing.Y) / hidden, 0, 1));
    }
}
