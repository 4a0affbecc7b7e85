namespace Corvel.Tutorial;

/// <summary>
/// One run of a tutorial, step by step. Whatever it has put on the screen goes when it ends, however it ends.
/// </summary>
public sealed class Tutorial(string tutorialId, IReadOnlyList<TutorialStepData> records, string? checkpointId)
{
    /// <summary>The tutorial that has failed last, kept on the device until it is completed.</summary>
    const string FailedKey = "FailedTutorial";

    [Inject] IocContainer _iocContainer = null!;
    [Inject] ILoggingService _log = null!;
    [Inject] IReloadGame _reloader = null!;
    [Inject] CommandPipeline _commandPipeline = null!;
    [Inject] IClientAnalyticsManager _analytics = null!;
    [Inject] PlayerInventory _inventory = null!;
    [Inject] IEventRuleBrokerModel _eventRuleBroker = null!;
    [Inject] TutorialCommandFilter _filter = null!;
    [Inject] TutorialStage _stage = null!;

    TutorialStepBase? _current;

    public string Id => tutorialId;

    public bool IsActive { get; private set; }

    public string? CurrentStepId => _current?.StepId;

    public async Task RunAsync(CancellationToken token)
    {
        IsActive = true;
        _stage.Open();
        try
        {
            for (var index = FindStart(); index < records.Count && IsActive; index++)
            {
                _current = TutorialStepBase.CreateStep(records[index]);
                _iocContainer.Inject(_current);
                _log.Debug(() => $"Running tutorial step {_current.StepId} {_current.GetType().Name}");
                Report(_current);
                if (_current is ICheckpointStep checkpoint) SetCheckpointAsync(checkpoint.CheckpointId, token).Forget();
                await _current.ExecuteAsync(token);
            }
            if (IsActive) Complete(token);
        }
        catch (TutorialOverException over)
        {
            _log.Info(() => $"Tutorial {tutorialId} ends at {_current!.StepId}: {over.Message}");
        }
        catch (OperationCanceledException) when (token.IsCancellationRequested)
        {
        }
        catch (Exception exception)
        {
            Fail(exception, token);
        }
        finally
        {
            // Whoever was stopped has ended before, and the stage may be another's now.
            if (IsActive) End();
        }
    }

    /// <summary>Nothing more happens; the last checkpoint stays.</summary>
    public void Stop()
    {
        if (!IsActive) return;
        End();
        _current?.ExitStep();
    }

    /// <summary>At the checkpoint, which happens once more. One that only defers is none to begin at.</summary>
    int FindStart()
    {
        for (var i = 0; i < records.Count; i++)
            if (records[i].StepType == nameof(Checkpoint) && records[i].Param1 == checkpointId) return i;
        return 0;
    }

    void End()
    {
        IsActive = false;
        _filter.Remove();
        _stage.Clear();
    }

    void Complete(CancellationToken token)
    {
        End();
        if (Prefs.GetString(FailedKey, "") == tutorialId) Prefs.Delete(FailedKey);
        SetCheckpointAsync(TutorialController.Completed, token).Forget();
        _eventRuleBroker.EnterGameEventEntries([new(GameEvent.TutorialCompleted, 1, tutorialId)]);
        _analytics.CreateEvent(ClientAnalyticsEventType.TutorialComplete).AddProperty(ClientAnalyticsProperty.StepType, tutorialId).Send();
    }

    /// <summary>The game starts anew and tries again. Whoever comes back to the same mistake goes on without the tutorial.</summary>
    void Fail(Exception exception, CancellationToken token)
    {
        _log.Error(() => $"Tutorial step {_current!.StepId} {_current.GetType().FullName} failed: {exception}");
        if (Prefs.GetString(FailedKey, "") != tutorialId)
        {
            Prefs.SetString(FailedKey, tutorialId);
            Prefs.Save();
            _reloader.ReloadGameAfterExceptionAsync();
            return;
        }
        Complete(token);
    }

    /// <summary>A run may begin amid a command.</summary>
    async Task SetCheckpointAsync(string reached, CancellationToken token)
    {
        await AsyncUtilities.WaitForConditionAsync(() => !_commandPipeline.IsExecutingCommand, token);
        _commandPipeline.ExecuteCommand(new SetTutorialCheckpointCommand(_inventory, tutorialId, reached));
    }

    void Report(TutorialStepBase step) => _analytics.CreateEvent(ClientAnalyticsEventType.TutorialStep)
        .AddProperty(ClientAnalyticsProperty.StepId, step.StepId).AddProperty(ClientAnalyticsProperty.StepType, step.GetType().Name).Send();
}
