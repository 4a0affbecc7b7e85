namespace Corvel.Battle.Cascade;

/// <summary>
/// Plays the phases of a turn, one at a time, as steps that follow each other. The callback of a phase may begin the next
/// one at once.
/// </summary>
public sealed class SwapGemsSequence : Component, INotifyInjection
{
    [Inject] IocContainer _iocContainer = null!;

    [Setting] PlayAnimationRangeStep _playAnimationRangeRangeStep = null!;
    [Setting] OutOfBoundStep _outOfBoundStep = null!;
    [Setting] NoMatchSwapStep _noMatchSwapStep = null!;
    [Setting] SwapGemsStep _swapGemsStep = null!;
    [Setting] RemoveGemsStep _removeGemsStep = null!;
    [Setting] ProjectileCascadeStep _projectileCascadeStep = null!;
    [Setting] CascadeAnnounceStep _cascadeAnnounceStep = null!;
    [Setting] EnemyTurnExecutionStep _enemyTurnExecutionStep = null!;
    [Setting] float _cascadesEndDelay = 0.2f;
    [Setting] float _outroDelaySec = 0.3f;

    readonly Queue<ITurnStepTrigger> _triggers = [];
    ITurnStep? _currentStep;
    Action? _finishedCallback;
    CancellationToken _sequenceCancelToken;

    /// <summary>A step has failed. The phase is over, and its callback will not come.</summary>
    public event Action<Exception>? PhaseFailed;

    public void OnDependencyInjectionCompleted()
    {
        _iocContainer.Inject(_removeGemsStep);
        _iocContainer.Inject(_projectileCascadeStep);
        _iocContainer.Inject(_playAnimationRangeRangeStep);
        _iocContainer.Inject(_enemyTurnExecutionStep);
        _iocContainer.Inject(_cascadeAnnounceStep);
    }

    // --- The player's move ---

    /// <summary>The second cell lies off the board.</summary>
    public void OutOfBoundSwap(GridIndex from, GridIndex to, Action? finishedCallback, CancellationToken cancelToken) =>
        EnqueueSingleStep(_outOfBoundStep.Init(from, to), finishedCallback, cancelToken);

    public void AnimateNoMatch(GridIndex tile, GridIndex pairTile, Action? finishedCallback, CancellationToken cancelToken) =>
        EnqueueSingleStep(_noMatchSwapStep.Init(tile, pairTile), finishedCallback, cancelToken);

    public void AnimateSwapGems(GridIndex tile, GridIndex pairTile, BattleCascade cascade, Action? finishedCallback, CancellationToken cancelToken)
    {
        ThrowIfInProgress();
        ArgumentNullException.ThrowIfNull(cascade);
        BeginPhase(finishedCallback, cancelToken);
        _triggers.Enqueue(new SwapGemsTrigger(_swapGemsStep, tile, pairTile));
        EnqueueCascade(cascade);
    }

    /// <summary>A cascade that follows from the one before.</summary>
    public void AnimateCascade(BattleCascade cascade, Action? finishedCallback, CancellationToken cancelToken)
    {
        ThrowIfInProgress();
        ArgumentNullException.ThrowIfNull(cascade);
        BeginPhase(finishedCallback, cancelToken);
        EnqueueCascade(cascade);
    }

    public Task WaitCascadeEndDelayAsync(CancellationToken cancelToken) => AsyncUtilities.WaitForSecondsAsync(_cascadesEndDelay, cancelToken);

    public void AnimateAbilityQueueRange(PartialQueueRange range, Action finishedCallback, CancellationToken cancelToken)
    {
        ThrowIfInProgress();
        ArgumentNullException.ThrowIfNull(finishedCallback);
        BeginPhase(finishedCallback, cancelToken);
        EnqueueRange(range, includeOutroDelay: true);
    }

    // --- The enemies' move, and the end of the turn ---

    public void AnimateEnemyTurn(EnemyGridTurn enemyTurn, Action finishedCallback, CancellationToken cancelToken)
    {
        ThrowIfInProgress();
        ArgumentNullException.ThrowIfNull(finishedCallback);
        BeginPhase(finishedCallback, cancelToken);
        EnqueueRange(enemyTurn.TurnStarts, includeOutroDelay: true);
        _triggers.Enqueue(new EnemyTurnExecutionTrigger(_enemyTurnExecutionStep, enemyTurn.TurnExecution));
        EnqueueRange(enemyTurn.TurnEndReactions, includeOutroDelay: true);
    }

    public void AnimateFinalizeTurn(FinalizeTurnHistory history, Action finishedCallback, CancellationToken cancelToken)
    {
        ThrowIfInProgress();
        ArgumentNullException.ThrowIfNull(finishedCallback);
        BeginPhase(finishedCallback, cancelToken);
        EnqueueRange(history.PlayerTurnStartedTrigger, includeOutroDelay: true);
        EnqueueRange(history.ShuffleQueueRange, includeOutroDelay: false);
    }

    /// <summary>A breath after the last blow of the battle.</summary>
    public Task AnimateTurnOutroAsync(CancellationToken cancelToken) => AsyncUtilities.WaitForSecondsAsync(_outroDelaySec, cancelToken);

    /// <summary>Breaks the phase off, so that the next one can begin.</summary>
    public void Drop()
    {
        _triggers.Clear();
        var broken = _currentStep;
        (_currentStep, _finishedCallback, _sequenceCancelToken) = (null, null, CancellationToken.None);
        broken?.Drop();
    }

    // --- Steps ---

    /// <summary>The end of a phase may begin the next one, which goes on in the same frame.</summary>
    protected override void OnUpdate()
    {
        try
        {
            while (TryGoOn()) EndPhase();
        }
        catch (Exception exception)
        {
            Drop();
            PhaseFailed?.Invoke(exception);
        }
    }

    /// <summary>Steps with nothing to show follow each other in the same frame, so that a turn is no longer on a slow machine.</summary>
    /// <returns>Whether the phase is over.</returns>
    /// <exception cref="OperationCanceledException">The battle is.</exception>
    bool TryGoOn()
    {
        _sequenceCancelToken.ThrowIfCancellationRequested();
        if (_currentStep is null && _triggers.Count > 0) StartNextStep();
        while (_currentStep is { Completed: true } finished)
        {
            finished.FinishStep(_sequenceCancelToken);
            _currentStep = null;
            if (_triggers.Count == 0) return true;
            StartNextStep();
        }
        return false;
    }

    void StartNextStep()
    {
        _currentStep = _triggers.Dequeue().TriggerStep();
        _currentStep.StartStep(_sequenceCancelToken);
    }

    void BeginPhase(Action? finishedCallback, CancellationToken cancelToken) =>
        (_finishedCallback, _sequenceCancelToken) = (finishedCallback, cancelToken);

    void EndPhase()
    {
        var finished = _finishedCallback;
        (_finishedCallback, _sequenceCancelToken) = (null, CancellationToken.None);
        finished?.Invoke();
    }

    void EnqueueCascade(BattleCascade cascade)
    {
        _triggers.Enqueue(new CascadeAnnounceStepTrigger(_cascadeAnnounceStep, cascade));
        _triggers.Enqueue(new RemoveGemsTrigger(_removeGemsStep, cascade));
        EnqueueRange(cascade.GemShiftQueueRange, includeOutroDelay: false);
        _triggers.Enqueue(new ProjectileCascadeTrigger(_projectileCascadeStep, cascade.ProjectileCascadeResults));
    }

    void EnqueueRange(PartialQueueRange range, bool includeOutroDelay) =>
        _triggers.Enqueue(new PlayAnimationRangeTrigger(_playAnimationRangeRangeStep, range, includeOutroDelay));

    /// <summary>Begins at once, so that the gem answers in the frame of the swipe.</summary>
    void EnqueueSingleStep(ITurnStep step, Action? finishedCallback, CancellationToken cancelToken)
    {
        ThrowIfInProgress();
        _currentStep = step;
        step.StartStep(cancelToken);
        _finishedCallback = finishedCallback;
    }

    void ThrowIfInProgress()
    {
        if (_triggers.Count > 0 || _currentStep is not null)
            throw new InvalidOperationException("Cascade animation is already running, not sure if can run on top of that. ");
    }
}
