namespace Corvel.Tutorial;

/// <summary>
/// Knows all tutorials, and starts one when the player does something for which it helps. One runs at a time.
/// </summary>
public sealed class TutorialController : ITutorialController
{
    /// <summary>Saved in the place of a checkpoint.</summary>
    public const string Completed = "Completed";

    readonly OrderedDictionary<string, List<TutorialStepData>> _tutorialSteps = [];

    /// <summary>Those that wait for a quiet moment, or are being told.</summary>
    readonly List<ContextualTutorialRuleDefinition> _waiting = [];

    [Inject] IocContainer _iocContainer = null!;
    [Inject] ILoggingService _log = null!;
    [Inject] IEventRuleBrokerModel _eventRuleBroker = null!;
    [Inject] ExpressionEvaluator _expressionEvaluator = null!;
    [Inject] IStateMachine _stateMachine = null!;

    PlayerInventory _inventory = null!;
    Tutorial? _tutorial;

    public bool IsRunning => _tutorial is { IsActive: true };

    public bool HasSomethingToTell => !IsTeaching && _waiting.Exists(IsWanted);

    bool IsTeaching => IsRunning && !TellsTheStory(_tutorial!.Id);

    /// <summary>What the running tutorial is at; none without one.</summary>
    public string? CurrentStepId => IsRunning ? _tutorial!.CurrentStepId : null;

    public void Initialize(PlayerInventory inventory)
    {
        _inventory = inventory;
        _iocContainer.RegisterSingleton(this);
        Register(new TutorialStage());
        Register(new TutorialCommandFilter());

        void Register<T>(T service) where T : class
        {
            _iocContainer.Inject(service);
            _iocContainer.RegisterSingleton(service);
        }
    }

    /// <summary>The records of one tutorial stand together; their order is that of its steps.</summary>
    /// <exception cref="InvalidOperationException">A step is of no known type.</exception>
    public void LoadStepData(IEnumerable<TutorialStepData> steps)
    {
        List<TutorialStepData> current = [];
        string? last = null;
        foreach (var step in steps)
        {
            TutorialStepBase.CheckType(step);
            if (step.TutorialName != last) _tutorialSteps.Add(last = step.TutorialName!, current = []);
            current.Add(step);
        }
    }

    public void LoadContextualRuleData(IEnumerable<ContextualTutorialRuleDefinition> rules)
    {
        foreach (var rule in rules) _eventRuleBroker.AddRuleListener(rule, (_, _) => OnRuleMatchedAsync(rule).Forget());
    }

    /// <summary>None before the first.</summary>
    public string? GetCheckpointId(string tutorialId) => _inventory.AsBlackboard().GetString(ItemType.TutorialCheckpoint, tutorialId);

    /// <summary>All others give hints.</summary>
    public static bool TellsTheStory(TutorialStepData firstStep) => firstStep.StepType is nameof(PlayVideo) or nameof(RunDialog);

    public bool HasCompleted(string tutorialId) => GetCheckpointId(tutorialId) == Completed;

    public async Task RunTutorial(string tutorialId, string? checkpointId)
    {
        if (IsRunning)
        {
            _log.Error(() => $"Tutorial is running, can't start {tutorialId}");
            return;
        }
        if (!_tutorialSteps.TryGetValue(tutorialId, out var steps))
        {
            _log.Error(() => $"There are no steps for the tutorial {tutorialId}");
            return;
        }
        _tutorial = new(tutorialId, steps, checkpointId ?? GetCheckpointId(tutorialId));
        _iocContainer.Inject(_tutorial);
        // Rewards may be a part of the lesson; whatever else is worth knowing waits for its end.
        using var quiet = QuietGate.Of(_stateMachine).Shut(QuietOrder.Notice);
        await _tutorial.RunAsync(_stateMachine.GetCancellationToken());
    }

    public void StopActiveTutorial() => _tutorial?.Stop();

    /// <summary>Events come amid a command or a change of screens: the tutorial waits until the player can see it.</summary>
    async Task OnRuleMatchedAsync(ContextualTutorialRuleDefinition rule)
    {
        if (HasCompleted(rule.TutorialId)) return;
        _waiting.Add(rule);
        try
        {
            await RunInQuietAsync(rule, TellsTheStory(rule.TutorialId) ? QuietOrder.Story : QuietOrder.Lesson);
        }
        finally
        {
            _waiting.Remove(rule);
        }
    }

    async Task RunInQuietAsync(ContextualTutorialRuleDefinition rule, QuietOrder place)
    {
        var run = Task.CompletedTask;
        await Loop.NextFrame();
        await QuietGate.Of(_stateMachine).OpenAsync(
            place, rule.Id, _iocContainer.GetSingleton<MetaVfxManager>(),
            () => !IsRunning && IsWanted(rule),
            () =>
            {
                run = RunTutorial(rule.TutorialId, null);
                return Task.CompletedTask;
            },
            _stateMachine.GetCancellationToken());
        await run;
    }

    bool IsWanted(ContextualTutorialRuleDefinition rule) =>
        !HasCompleted(rule.TutorialId) && IsPlayerStillThere(rule) && TutorialTriggerRequirementsMet(rule);

    bool TellsTheStory(string tutorialId) => _tutorialSteps.TryGetValue(tutorialId, out var steps) && TellsTheStory(steps[0]);

    bool IsPlayerStillThere(ContextualTutorialRuleDefinition rule) =>
        rule.RuleEvent != GameEvent.ChangeState || rule.RuleTags.Contains(_stateMachine.GetCurrentState()?.Id ?? "");

    bool TutorialTriggerRequirementsMet(ContextualTutorialRuleDefinition rule)
    {
        if (string.IsNullOrEmpty(rule.TriggerRequirements)) return true;
        try
        {
            return _expressionEvaluator.Evaluate(rule.TriggerRequirements) is true;
        }
        catch (Exception exception)
        {
            // Neither the screen nor the command behind the event can help it.
            _log.Error(() => $"The rule {rule.Id} cannot be answered: {exception}");
            return false;
        }
    }
}
