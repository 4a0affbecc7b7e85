/*
 * Builds the state machine from the graphs and then serves as its factory for controllers and
 * transitions. CreateStateMachine stores the container and the machine before injecting this
 * object, and OnDependencyInjectionCompleted uses both to finish the wiring. For each change
 * GetTransition makes a graph transition, compares the required scenes with _currentLoadedScenes
 * and attaches whatever was registered by state id. BeginRouting and EndRouting enclose a routing,
 * during which only the step to its last state moves the graph.
 */
namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>
/// Makes the application's state machine from the screen graphs and serves it: with the controllers found on the views of a
/// state, and with transitions that move the graph, load scenes and play whatever else was registered for the change.
/// </summary>
public sealed class DravoConnector : Component, INotifyInjection, IApplicationStateControllerFactory, IRoutingApplicationStateTransitionFactory
{
    /// <summary>The required scenes that are loaded, or will be once the transitions made so far have run.</summary>
    readonly HashSet<string> _currentLoadedScenes = [];

    /// <summary>
    /// State ids whose registered list is dropped when it is next taken. A mark stays until Take
    /// finds a list for its id, and goes together with that list.
    /// </summary>
    readonly HashSet<string> _oneTimeTransition = [];
    readonly Dictionary<(string From, string To), List<IApplicationStateTransition>> _additionalTransitions = [];
    readonly Dictionary<string, List<IApplicationStateTransition>> _additionalTransitionsFrom = [], _additionalTransitionsTo = [];

    UiGraphController _graphController = null!;
    NodraStateMachine? _stateMachine;
    IocContainer _iocContainer = null!;
    /// <summary>
    /// The last state of the routing in progress. It is null outside a routing and also for one
    /// without steps.
    /// </summary>
    IApplicationState? _routingTarget;

    [Inject] ILoggingService _log = null!;

    public List<UiGraph> Graphs { get; set; } = [];

    /// <summary>The screens that stand on their own instead of on top of others.</summary>
    public List<string> NonNestedStates { get; set; } = [];

    public List<StateSceneRequirement> StateSceneRequirements { get; set; } = [];

    public IStateMachine? StateMachine => _stateMachine;

    /// <summary>Scenes are being loaded for the way from one state to another.</summary>
    public event Action<NodraState?, NodraState?>? SceneLoadingTransitionStarting;
    /// <summary>
    /// Raised when the graph has been told to move, which is later than the end of the loading
    /// itself.
    /// </summary>
    public event Action<NodraState?, NodraState?>? SceneLoadingTransitionEnded;

    // --- Building ---

    public IStateMachine CreateStateMachine(IocContainer iocContainer)
    {
        _iocContainer = iocContainer;
        // The end of the game before took all scenes away.
        _currentLoadedScenes.Clear();
        _stateMachine = new(Graphs, NonNestedStates);
        // Must follow the two assignments above, since OnDependencyInjectionCompleted reads the
        // container and the machine.
        iocContainer.Inject(this);
        iocContainer.RegisterSingleton<IStateMachine>(_stateMachine);
        return _stateMachine;
    }

    public void OnDependencyInjectionCompleted()
    {
        _graphController = Owner.GetOrAdd<UiGraphController>();
        _graphController.Graphs = Graphs;
        _iocContainer.RegisterSingleton(new EmptyViewModel());
        _stateMachine!
            .WithApplicationStateControllerFactory(this)
            .WithApplicationStateTransitionFactory(this)
            .WithLoggingService(_log)
            .WithFilter(new InjectFilter(_iocContainer));
        _log.Trace(() => "Initialized DravoConnector");
    }

    // --- Serving the machine ---

    public Task<IApplicationStateController?> GetControllerAsync(IApplicationState state, object? presentation)
    {
        var controllers = new List<IApplicationStateController>();
        var viewControllers = new List<DataContextViewController>();
        foreach (var view in presentation is DravoViewDisplayInfo shown ? shown.OnEnterShowViews : [])
        {
            // An application controller takes precedence: the DataContextViewController of a view
            // is looked up only when the view has no such controller.
            if (view.Get<IApplicationStateController>() is { } controller)
            {
                // Its scenes are loaded before the machine's own injection.
                if (view.Get<StateSceneLoader>() is not null) _iocContainer.Inject(controller);
                controllers.Add(controller);
            }
            else if (view.Get<DataContextViewController>() is { } viewController) viewControllers.Add(viewController);
        }
        // Nothing found gives null, and a single application controller is returned as it is. A
        // single data context controller is still wrapped, because it was gathered under another
        // type and is reached only through the compound.
        return Task.FromResult<IApplicationStateController?>((controllers, viewControllers) switch
        {
            ([], []) => null,
            ([var only], []) => only,
            _ => new CompoundStateController([.. controllers], [.. viewControllers]),
        });
    }

    public void BeginRouting(StateRouting routing, IReadOnlyList<RouteStep> steps) => _routingTarget = steps is [.., var last] ? last.State : null;

    public void EndRouting() => _routingTarget = null;

    public IApplicationStateTransition GetTransition(IApplicationState? fromState, IApplicationState? toState)
    {
        var (from, to) = ((NodraState?)fromState, (NodraState?)toState);
        // Routing over B to C, the step to B is neither waited for nor sent to the graph, while
        // the step to C is shown and sets the node of C directly. Outside a routing the change is
        // shown too, but the graph follows its connections by event.
        var reachesTarget = _routingTarget is not null && ReferenceEquals(to, _routingTarget);
        var transition = new NodraTransition(from, to, _graphController, waitForNodraEnter: _routingTarget is null || reachesTarget, goToNodeByName: reachesTarget);
        transition.SceneLoadingTransitionStarting += OnSceneLoadingStarting;
        transition.SceneLoadingTransitionEnded += OnSceneLoadingEnded;
        // SetupSceneLoad notes scenes as loaded before they are. If loading fails they must be
        // struck out again, or a later transition would take them for present and not load them.
        transition.SceneLoadingFailed += failed => _currentLoadedScenes.ExceptWith(failed.ScenesToLoad);
        // Going to a state without an entry leaves the loaded scenes as they are, whereas an entry
        // with an empty list unloads all that are noted.
        foreach (var requirement in StateSceneRequirements)
            if (requirement.StateId == to?.Id) SetupSceneLoad(transition, requirement.SceneNames);
        _iocContainer.Inject(transition);
        _log.Trace(transition.ToString);
        // Leaving for no state ends here, so what is registered from the current state is neither
        // attached nor used up.
        if (to is null) return transition;

        // Transitions from the old state come first, then those to the new one, then those for the
        // exact pair, all added after the graph transition. One-time marks act on the first two
        // groups only; pairs stay until ResetAdditionalTransitions.
        List<IApplicationStateTransition> additional =
        [
            .. Take(_additionalTransitionsFrom, from?.Id),
            .. Take(_additionalTransitionsTo, to.Id),
            .. from is not null && _additionalTransitions.TryGetValue((from.Id, to.Id), out var ofPair) ? ofPair : [],
        ];
        if (additional is []) return transition;
        var compound = new CompoundStateTransition();
        compound.Add(transition);
        foreach (var other in additional)
        {
            _log.Trace(() => $"Additional transition attached: {from} to {to}, {other}");
            compound.Add(other);
        }
        return compound;
    }

    // --- Further transitions ---

    public void AddTransitionTo(string to, IApplicationStateTransition transition) => Add(_additionalTransitionsTo, to, transition);

    public void AddTransitionFrom(string from, IApplicationStateTransition transition) => Add(_additionalTransitionsFrom, from, transition);

    public void AddTransition(string from, string to, IApplicationStateTransition transition)
    {
        if (string.IsNullOrEmpty(from)) throw new ArgumentNullException(nameof(from));
        if (string.IsNullOrEmpty(to)) throw new ArgumentNullException(nameof(to));
        ArgumentNullException.ThrowIfNull(transition);
        Add(_additionalTransitions, (from, to), transition);
    }

    /// <summary>
    /// Drops everything registered to this state, not a single transition; an unknown id changes
    /// nothing.
    /// </summary>
    public void RemoveTransitionTo(string to) => _additionalTransitionsTo.Remove(to);

    public void RemoveTransitionFrom(string from) => _additionalTransitionsFrom.Remove(from);

    /// <summary>What is registered to or from this state is used for one change only.</summary>
    public void AddOneTimeTransition(string stateId)
    {
        if (!_oneTimeTransition.Add(stateId))
            _log.Warn(() => $"DravoConnector - OneTimeTransition - transition '{stateId}' already bind as oneTime");
    }

    public void ResetAdditionalTransitions()
    {
        _additionalTransitions.Clear();
        _additionalTransitionsFrom.Clear();
        _additionalTransitionsTo.Clear();
        _oneTimeTransition.Clear();
    }

    static void Add<T>(Dictionary<T, List<IApplicationStateTransition>> all, T key, IApplicationStateTransition transition) where T : notnull
    {
        // The first registration for a key creates its list, and later ones are appended, so they
        // keep their order.
        if (!all.TryGetValue(key, out var list)) all.Add(key, list = []);
        list.Add(transition);
    }

    List<IApplicationStateTransition> Take(Dictionary<string, List<IApplicationStateTransition>> all, string? stateId)
    {
        if (stateId is null || !all.TryGetValue(stateId, out var list)) return [];
        // Only the dictionary lets go of the list; the change that asked for it still gets it
        // whole. Without a mark the list stays for the next change.
        if (_oneTimeTransition.Remove(stateId)) all.Remove(stateId);
        return list;
    }

    // --- Scenes ---

    void SetupSceneLoad(NodraTransition transition, List<string> scenes)
    {
        // A copy, because the set itself changes in both loops. With A and B loaded and B and C
        // required, B is struck from the copy, C is added and loaded, and A is left over and
        // unloaded; the set then holds B and C.
        var unneeded = _currentLoadedScenes.ToHashSet();
        foreach (var scene in scenes)
        {
            unneeded.Remove(scene);
            if (_currentLoadedScenes.Add(scene)) transition.AddSceneLoad(scene);
        }
        foreach (var scene in unneeded)
        {
            transition.AddSceneUnload(scene);
            _currentLoadedScenes.Remove(scene);
        }
    }

    void OnSceneLoadingStarting(NodraTransition transition) => SceneLoadingTransitionStarting?.Invoke(transition.FromState, transition.ToState);

    void OnSceneLoadingEnded(NodraTransition transition)
    {
        // Both handlers come off before the event is passed on, so a transition reports no more
        // than one end through the connector.
        transition.SceneLoadingTransitionStarting -= OnSceneLoadingStarting;
        transition.SceneLoadingTransitionEnded -= OnSceneLoadingEnded;
        SceneLoadingTransitionEnded?.Invoke(transition.FromState, transition.ToState);
    }
}
