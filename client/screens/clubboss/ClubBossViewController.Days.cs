namespace Corvel.UI.Club;

/// <summary>What comes after a boss: the next one, the pay, and another tier.</summary>
public sealed partial class ClubBossViewController
{
    /// <summary>A call that nobody has answered is repeated after so many seconds.</summary>
    const float LongestWait = 10;

    /// <summary>So long the pay still lies there while the purses count it.</summary>
    const int PursesCountMs = 900;

    CancellationTokenSource _visit = new();
    Task _catchingUp = Task.CompletedTask;
    bool _isClaiming;

    /// <summary>Takes the pay. It is the player's as soon as the club has let go of it.</summary>
    public Task OnClaimRewardsCommand(ClaimClientCommand command) => TryRunExclusiveActionAsync(async () =>
    {
        if (Me?.BossReward is null) return;
        Tooltips?.CloseAllTooltips();
        FlyRewards(_pay);
        var isPaid = false;
        _isClaiming = true;
        CommandPipeline.OnCommandExecuted += CountPay;
        try
        {
            CommandPipeline.ExecuteCommand(new ClaimClubBossRewardsCommand(Player));
            await WaitAsync(() => isPaid && Flights?.IsAnythingFlying != true, _visit.Token);
            if (!await Loop.Delay(PursesCountMs, _visit.Token)) return;
        }
        finally
        {
            CommandPipeline.OnCommandExecuted -= CountPay;
            _isClaiming = false;
        }
        ChangeViewState(ClubBossViewState.MainView);
        CheckPendingCompletions();

        void CountPay(IModelCommand executed)
        {
            if (executed is not ClaimClubBossRewardsTrustedCommand) return;
            isPaid = true;
            Bind();
        }
    }, nameof(ClaimClientCommand));

    public void OnAcceptClubBossResults(AcceptClubBossResultsClientCommand command) => ChangeViewState(ClubBossViewState.MainView);

    void BeginVisit() => (_visit, _catchingUp, _isClaiming) = (new(), Task.CompletedTask, false);

    void CheckPendingCompletions()
    {
        if (_catchingUp.IsCompleted && !_isClaiming) _catchingUp = CheckPendingCompletionsAsync(_visit.Token);
    }

    /// <summary>One thing after another, and only while nothing lies over the Town Hall.</summary>
    async Task CheckPendingCompletionsAsync(CancellationToken visit)
    {
        try
        {
            while (StateMachine.ChangingState || StateMachine.GetCurrentState()?.Id != ThisState) await NextFrame(visit);
            // The club comes after the start of the game, and may turn out to be gone.
            while (Player.IsInClub && _clubController.SharedModel is null) await NextFrame(visit);
            if (!Player.IsInClub)
            {
                // Whoever was sent home hears it here, and stands in the town.
                var hadClub = HasLostClub;
                await TellOfLostClubAsync();
                await OpenStateAsync(hadClub ? ["MetaState", Town] : ["MetaState", Town, ClubRooms]);
                return;
            }
            LoadClubSharedModel();
            if (_club!.Boss is null || IsBossOver) await ResetClubBossAsync(visit);
            LoadClubSharedModel();
            if (Me?.BossReward is not null) ChangeViewState(ClubBossViewState.BossRewards);
            else if (_clubBossViewModel.LinearPathViewModel!.HasUnseenMove) CheckBossProgression();
            else
            {
                if (Me is { } member && member.PreviousBossFought == Guid.Empty && _club.PreviousBossRecord is not null)
                    RememberBoss();
                Bind();
                AlignToNode(animate: false);
            }
        }
        catch (OperationCanceledException)
        {
            // The player has left.
        }
    }

    /// <summary>Others may call at the same time: the club hears the first.</summary>
    async Task ResetClubBossAsync(CancellationToken visit)
    {
        if (!AvailabilityResolver.IsFeatureUnlocked(FeatureUnlock.ClubBoss)) return;
        var last = _club!.Boss?.Status;
        CommandPipeline.ExecuteCommand(new ResetClubBossCommand(Player, _club.BossTier, _club.ClubBossPoints, _club.Boss is { IsDefeated: true }));
        await WaitAsync(() => _club.Boss?.Status != last, visit);
    }

    /// <summary>Shows how the club came from the last boss's tier to this one, and then what that means.</summary>
    void CheckBossProgression()
    {
        var record = _club!.PreviousBossRecord!;
        _clubBossViewModel.ViewState = ClubBossViewState.BossProgression;
        Bind();
        AlignToNode(animate: false);
        _clubBossViewModel.LinearPathViewModel!.AnimateBossNodeChange(_club.BossTier, record.BossTier, record.BossDefeated, onCompleted: () =>
        {
            // Whoever has left sees it at the next visit.
            if (_club is null) return;
            RememberBoss();
            _clubBossViewModel.ViewState = record.BossDefeated ? ClubBossViewState.BossProgressionVictory : ClubBossViewState.BossProgressionDefeat;
        }, onChanged: () =>
        {
            Bind();
            AlignToNode(animate: true);
        });
    }

    void RememberBoss()
    {
        CommandPipeline.ExecuteCommand(new SetPlayerPreviousBossIdCommand(Player));
        _clubBossViewModel.LinearPathViewModel!.UpdateLocalPreviousBoss(_club!.Boss!.Status!.Id);
    }

    ClubMember? Me => _club?.HasMember(CommandPipeline.PublicId) == true ? _club.GetMember(CommandPipeline.PublicId) : null;

    /// <summary>A member has begun or ended a fight, or called the next boss.</summary>
    void OnSharedCommandExecuted(Guid senderId, ISharedCommand command)
    {
        if (command is ResetClubBossSharedCommand) CheckPendingCompletions();
        Bind();
    }

    static async Task WaitAsync(Func<bool> condition, CancellationToken visit)
    {
        for (var waited = 0f; !condition() && waited < LongestWait; waited += Time.Delta) await NextFrame(visit);
    }

    static async Task NextFrame(CancellationToken visit)
    {
        await Loop.NextFrame();
        visit.ThrowIfCancellationRequested();
    }
}
