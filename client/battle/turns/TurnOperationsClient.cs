namespace Corvel.Battle;

/// <summary>
/// Plays the battle's turns: the rules work out a phase, the screen shows it, and only then comes the next one. Meanwhile the
/// player waits. A phase that the screen cannot show is dropped, and the turn goes on. When the battle is left, everything
/// that still runs here ends without another word.
/// </summary>
public sealed partial class TurnOperationsClient : Component, IClientCommandExecutor, INotifyInjection
{
    [Inject] IReadWriteBattleModel _battleModel = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] IocContainer _iocContainer = null!;
    [Inject] PlayerModel _player = null!;
    [Inject] IClientAnalyticsManager _clientAnalyticsManager = null!;

    [Setting] SwapGemsSequence _swapGemsSequence = null!;
    [Setting] AbilityAnimationQueue _abilityAnimationQueue = null!;
    [Setting] GemGridController _gemGridController = null!;
    [Setting] CombatEnemyGrid _combatEnemyGrid = null!;
    [Setting] BattleTeamHud _battleTeamHud = null!;
    [Setting] BattleTimerBehaviour? _battleTimer;

    CancellationTokenSource? _cancellationTokenSource;
    Action _startModelChange = null!;
    Action _endModelChange = null!;
    Action _successfullMatchTurnAnimated = null!;
    Action _onBattleEnding = null!;
    bool _turnAnimating;
    bool _battleTimerTimeout;

    /// <summary>From the moment when a turn locks the player out to the moment when it lets the player back.</summary>
    [NotCopied]
    public bool TurnAnimating
    {
        get => _turnAnimating;
        set
        {
            _turnAnimating = value;
            _battleTimer?.PauseBattleTimer(value);
        }
    }

    CancellationToken Token => _cancellationTokenSource?.Token ?? new(canceled: true);

    /// <param name="onStartModelChange">The rules are about to change the battle.</param>
    /// <param name="onEndModelChange">The change has been shown to its end.</param>
    /// <param name="successfullMatchTurnAnimated">The change was a swap with a match.</param>
    /// <param name="onBattleEnding">The rules have ended the battle; it may come more than once.</param>
    public void Init(Action onStartModelChange, Action onEndModelChange, Action successfullMatchTurnAnimated, Action onBattleEnding)
    {
        ArgumentNullException.ThrowIfNull(onStartModelChange);
        ArgumentNullException.ThrowIfNull(onEndModelChange);
        ArgumentNullException.ThrowIfNull(successfullMatchTurnAnimated);
        ArgumentNullException.ThrowIfNull(onBattleEnding);
        (_startModelChange, _endModelChange) = (onStartModelChange, onEndModelChange);
        (_successfullMatchTurnAnimated, _onBattleEnding) = (successfullMatchTurnAnimated, onBattleEnding);
        _cancellationTokenSource = new();
        RenewPhaseToken();
    }

    public void OnDependencyInjectionCompleted()
    {
        _iocContainer.Inject(_swapGemsSequence);
        if (_battleTimer is not null) _iocContainer.Inject(_battleTimer);
    }

    public bool ExitingBattle() => _cancellationTokenSource is null;

    // --- What begins a change ---

    public async Task ExecuteStartBattleCommandAsync()
    {
        if (ExitingBattle()) return;
        LockClient();
        if (_player.IsCurrentMissionClubBoss)
        {
            await _commandPipeline.ExecuteCommandAsync(new InitializeClubBossBattleTimerCommand(_player));
            InitializeBattleTimer();
        }
        var range = await ExecuteAsync<PartialQueueRange>(report => new StartBattleCommand(_battleModel) { OnBattleStarted = report });
        await ShowAsync(() => _abilityAnimationQueue.AnimateRangeAsync(range, includeOutroDelay: true));
        if (!await TryReleaseAsync()) return;
        _clientAnalyticsManager.SendClientAnalytics(ClientAnalyticsEventType.Interactable, "BattleReady", -1, null, -1, null);
    }

    public async Task HandleSwapGemsCommandAsync(SwapGemsClientCommand command)
    {
        if (ExitingBattle() || _battleTimerTimeout) return;
        LockClient();
        var hasMatch = await ExecuteTurnAsync(command);
        if (await TryReleaseAsync() && hasMatch) _successfullMatchTurnAnimated();
    }

    public Task HandleCharacterExecuteAbilityCommandAsync(ExecuteCharacterAbilityClientCommand command) => ExecuteBetweenTurnsAsync(
        report => new ExecuteCharacterAbilityCommand(_battleModel, command.CharacterIndex, command.SelectedTargets) { OnAbilityExecuted = report });

    /// <summary>Shows what a command does to the battle that costs no turn.</summary>
    internal async Task ExecuteBetweenTurnsAsync(Func<Action<PartialQueueRange>, ModelCommand> create)
    {
        if (ExitingBattle() || _battleTimerTimeout) return;
        LockClient();
        var report = ExecuteAsync(create);
        if (!report.IsCompleted)
        {
            // The rules have refused it: the time is up.
            UnlockClient();
            return;
        }
        var range = await report;
        await ShowAsync(() => _abilityAnimationQueue.AnimateRangeAsync(range, includeOutroDelay: true));
        await TryReleaseAsync();
    }

    public void ExecuteBattleFleeCommand() => EndBattle(new BattleFleeCommand(_player));

    /// <summary>Nothing that is still to be seen of the battle holds up a command that ends it. One that is over can't end again.</summary>
    internal void EndBattle(IModelCommand command)
    {
        if (ExitingBattle() || _battleTimerTimeout || _battleModel.HasBattleEnded) return;
        TerminateBattleAnimations();
        _onBattleEnding();
        _commandPipeline.ExecuteCommand(command);
        _endModelChange();
    }

    public void TerminateBattleAnimations()
    {
        var (battle, phase) = (_cancellationTokenSource, _phaseTokenSource);
        (_cancellationTokenSource, _phaseTokenSource) = (null, null);
        battle?.Cancel();
        battle?.Dispose();
        phase?.Dispose();
    }

    protected override void OnDestroyed() => TerminateBattleAnimations();

    // --- The phases of a turn, in their order; each begins the next one ---

    /// <returns>Whether the swap has made a match.</returns>
    async Task<bool> ExecuteTurnAsync(SwapGemsClientCommand command)
    {
        var (tile, pair) = command;
        if (!_battleModel.GemGrid.Grid.IsIndexValid(pair))
        {
            await PlayAsync(ended => _swapGemsSequence.OutOfBoundSwap(tile, pair, ended, PhaseToken));
            return false;
        }
        if (command.IsRefused) return await ComeBackAsync();
        var report = ExecuteAsync<BattleCascade?>(
            report => new StartTurnSwapGemsCommand(_battleModel, tile, pair, (_, _, cascade) => report(cascade)));
        // The rules refuse a swap when the time is up, which the clock on the screen may not have noticed yet.
        if (!report.IsCompleted && IsTimeUp) return false;
        if (await report is not { } cascade) return await ComeBackAsync();
        await PlayAsync(ended =>
        {
            _swapGemsSequence.AnimateSwapGems(tile, pair, cascade, ended, PhaseToken);
            _battleTeamHud.TryAnimateEnemyTurnStarted();
        });
        await ContinueTurnNextCascadeIterationAsync();
        return true;

        async Task<bool> ComeBackAsync()
        {
            await PlayAsync(ended => _swapGemsSequence.AnimateNoMatch(tile, pair, ended, PhaseToken));
            return false;
        }
    }

    async Task ContinueTurnNextCascadeIterationAsync()
    {
        while (!ExitingBattle() && !_battleModel.TurnOperationOrder.IsBattleEnded())
        {
            var cascade = await ExecuteAsync<BattleCascade?>(report => new ContinueTurnNextCascadeIterationCommand(_battleModel, report));
            if (cascade is null)
            {
                await ContinueTurnCascadesEndAsync();
                return;
            }
            await PlayAsync(ended => _swapGemsSequence.AnimateCascade(cascade, ended, PhaseToken));
        }
    }

    async Task ContinueTurnCascadesEndAsync()
    {
        if (ExitingBattle()) return;
        await _swapGemsSequence.WaitCascadeEndDelayAsync(Token);
        if (!await TryFinishAnimationsAsync()) return;
        var range = await ExecuteAsync<PartialQueueRange>(report => new ContinueTurnCascadesEndCommand(_battleModel, report));
        await PlayAsync(ended => _swapGemsSequence.AnimateAbilityQueueRange(range, ended, PhaseToken));
        _gemGridController.SetAllGemsTransparent(true);
        await ContinueTurnEnemyTurnAsync();
    }

    async Task ContinueTurnEnemyTurnAsync()
    {
        if (!await TryFinishAnimationsAsync()) return;
        var enemyTurn = await ExecuteAsync<EnemyGridTurn>(report => new ContinueTurnEnemyTurnCommand(_battleModel, report));
        await PlayAsync(ended => _swapGemsSequence.AnimateEnemyTurn(enemyTurn, ended, PhaseToken));
        await FinalizeTurnAsync();
    }

    async Task FinalizeTurnAsync()
    {
        if (!await TryFinishAnimationsAsync()) return;
        var history = await ExecuteAsync<FinalizeTurnHistory>(report => new FinalizeTurnCommand(_battleModel, report));
        await PlayAsync(ended => _swapGemsSequence.AnimateFinalizeTurn(history, ended, PhaseToken));
    }

    // --- The end of a change ---

    /// <summary>Gives the battle back to the player; false when it is being left.</summary>
    async Task<bool> TryReleaseAsync()
    {
        await ReleaseTurnAsync();
        if (ExitingBattle()) return false;
        // A bright board looks ready for a swipe, so it stays dark while the last habits are shown.
        if (!_battleModel.HasBattleEnded) _gemGridController.SetAllGemsTransparent(false);
        UnlockClient();
        return true;
    }

    async Task ReleaseTurnAsync()
    {
        if (ExitingBattle()) return;
        await ShowAsync(() => _combatEnemyGrid.WaitAllDeathsAsync(PhaseToken));
        if (ExitingBattle()) return;
        if (_battleModel.EndResult is null) _battleTeamHud.TryAnimatePlayerTurnStart();
        else
        {
            await _swapGemsSequence.AnimateTurnOutroAsync(Token);
            if (ExitingBattle()) return;
        }
        await CheckViewModelSyncAsync();
    }

    async Task CheckViewModelSyncAsync()
    {
        await ShowAsync(FinishAnimationsAsync);
        if (!ExitingBattle()) await ShowModelAsync();
    }

    // --- Steps ---

    bool IsTimeUp => _battleModel.BattleTimer?.TimeExpired(_commandPipeline.Time) == true;

    void LockClient()
    {
        _startModelChange();
        TurnAnimating = true;
    }

    void UnlockClient()
    {
        TurnAnimating = false;
        _endModelChange();
    }

    void TryNotifyBattleEnding()
    {
        if (_battleModel.HasBattleEnded) _onBattleEnding();
    }

    void InitializeBattleTimer()
    {
        _battleTimer!.Initialize(_endModelChange, Token);
        _battleTimer.OnTimeout += () =>
        {
            _battleTimerTimeout = true;
            TryNotifyBattleEnding();
        };
    }

    /// <summary>
    /// Executes a command and gives what it reports, which is there at once. A command that fails reports nothing: its turn
    /// waits for ever, and the pipeline tells the player.
    /// </summary>
    Task<T> ExecuteAsync<T>(Func<Action<T>, ModelCommand> create)
    {
        var reported = new TaskCompletionSource<T>();
        _commandPipeline.ExecuteCommand(create(reported.SetResult));
        TryNotifyBattleEnding();
        return reported.Task;
    }

    /// <summary>Clears the screen for the next phase; false when there will be none.</summary>
    async Task<bool> TryFinishAnimationsAsync()
    {
        await ShowAsync(FinishAnimationsAsync);
        return !ExitingBattle() && !_battleModel.TurnOperationOrder.IsBattleEnded();
    }

    async Task FinishAnimationsAsync()
    {
        await _abilityAnimationQueue.WaitForPendingAnimationsToFinishAsync(PhaseToken);
        _abilityAnimationQueue.ResetQueue();
    }
}
