namespace Orlend.Sdk.StateManagement;

using System.Collections.Concurrent;

/// <summary>
/// The application's hierarchical state machine: a stack of active states, declared transitions between them, and one
/// change at a time. Everything runs and resumes on the main thread.
/// </summary>
public partial class StateMachine : IStateMachine, IDisposable
{
    static readonly DefaultFactory DefaultFactoryInstance = new();

    readonly QueuedSemaphore _transitionSemaphore = new(1);
    readonly QueuedSemaphore _routingSemaphore = new(1);
    readonly Stack<ApplicationStateStackItem> _states = [];
    readonly Dictionary<IApplicationState, HashSet<IApplicationState>> _transitions = [];
    readonly HashSet<IApplicationState> _wildcardTransitions = [];
    readonly ConcurrentDictionary<string, IApplicationState> _allStatesById = [];
    readonly List<IStateMachineFilter> _filters = [];
    readonly CancellationTokenSource _cancellationTokenSource = new();
    readonly StateRouter _router = new();
    readonly Queue<DeferredTransition> _deferredTransitions = [];
    readonly ConcurrentDictionary<IApplicationState, ApplicationStatePreparation> _preparingTransitions = [];

    IApplicationStateControllerFactory _stateControllerFactory = DefaultFactoryInstance;
    IApplicationStateTransitionFactory _stateTransitionFactory = DefaultFactoryInstance;
    IApplicationState? _initialState;
    int _pendingOperations;
    bool _started;
    bool _dismantling;
    bool _dismantled;
    bool _stateEntryExpected;

    public event StateChangeDelegate EnterState = delegate { };
    public event StateChangeDelegate ExitState = delegate { };
    public event StateChangeDelegate RoutingCompleted = delegate { };
    public event TransitionDelegate TransitionStarting = delegate { };
    public event TransitionDelegate TransitionCompleted = delegate { };

    public bool ChangingState => Volatile.Read(ref _pendingOperations) > 0 || _routingSemaphore.Blocked;

    public StateRouting? CurrentRouting { get; private set; }

    public ILoggingService LoggingService { get; set; } = null!;

    // --- Building ---

    public StateMachine WithLoggingService(ILoggingService loggingService)
    {
        LoggingService = loggingService;
        return this;
    }

    public StateMachine WithInitialState(IApplicationState state)
    {
        ProcessIncomingState(state);
        _initialState = state;
        return this;
    }

    public StateMachine WithApplicationStateControllerFactory(IApplicationStateControllerFactory factory)
    {
        _stateControllerFactory = factory;
        return this;
    }

    public StateMachine WithApplicationStateTransitionFactory(IApplicationStateTransitionFactory factory)
    {
        _stateTransitionFactory = factory;
        return this;
    }

    public StateMachine WithTransition(IApplicationState from, IApplicationState to, bool twoWay)
    {
        ProcessIncomingState(from);
        if (!_transitions.TryGetValue(from, out var targets)) _transitions.Add(from, targets = []);
        ProcessIncomingState(to);
        targets.Add(to);
        return twoWay ? WithTransition(to, from, twoWay: false) : this;
    }

    /// <summary>Declares a state that can be reached from everywhere and left to everywhere.</summary>
    public StateMachine WithWildcardTransition(IApplicationState state)
    {
        ProcessIncomingState(state);
        _wildcardTransitions.Add(state);
        return this;
    }

    public StateMachine WithRoute(string routeTemplate, params string[] route)
    {
        _router.AddRoute(routeTemplate, route);
        return this;
    }

    public StateMachine WithFilter(IStateMachineFilter filter)
    {
        _filters.Add(filter);
        return this;
    }

    public async Task StartAsync(object? data)
    {
        if (_initialState is null)
            throw new InvalidOperationException("Initial state is not defined, call WithInitialState<T>() first");
        if (LoggingService is null)
            throw new InvalidOperationException("Logging service is not defined, call WithLoggingService first");

        _router.ValidateRoutes(this);
        var item = new ApplicationStateStackItem(_initialState, null, this, data, null, exitStateOnResult: false);
        item.SetController(await InitializeControllerAsync(_initialState, null, item));
        Push(item);
        _started = true;
    }

    // --- Questions ---

    public IApplicationState? FindState(string id) => _allStatesById.GetValueOrDefault(id);

    public IApplicationState? GetCurrentState() => _states.TryPeek(out var item) ? item.State : null;

    public IApplicationState[] GetStateStack() => [.. _states.Select(item => item.State)];

    public CancellationToken GetCancellationToken() => _cancellationTokenSource.Token;

    public IEnumerable<TransitionDefinition> GetTransitions() => GetTransitions(withTypes: true);

    public IEnumerable<TransitionDefinition> GetTransitions(bool withTypes)
    {
        foreach (var state in _wildcardTransitions)
            yield return new(null, state, withTypes ? GetTransition(null, state).GetType() : null);
        foreach (var (from, targets) in _transitions)
        foreach (var to in targets)
            yield return new(from, to, withTypes ? GetTransition(from, to).GetType() : null);
    }

    /// <summary>Drops the listeners of state changes and cancels everybody who waits for a change.</summary>
    public void Dispose()
    {
        RoutingCompleted = EnterState = ExitState = delegate { };
        _cancellationTokenSource.Dispose();
        _routingSemaphore.Dispose();
        _transitionSemaphore.Dispose();
    }

    void ProcessIncomingState(IApplicationState state)
    {
        if (string.IsNullOrEmpty(state.Id))
            throw new InvalidOperationException("State id may not be null or an empty string");
        var used = _transitions.Keys.Concat(_transitions.Values.SelectMany(targets => targets));
        if (used.Any(known => !ReferenceEquals(known, state) && known.Equals(state)))
            throw new InvalidOperationException("Encountered duplicate id " + state.Id);
        _allStatesById.TryAdd(state.Id, state);
    }

    // --- Parties of a change ---

    IApplicationStateTransition GetTransition(IApplicationState? fromState, IApplicationState? toState) =>
        _stateTransitionFactory.GetTransition(fromState, toState) ?? new DefaultStateTransition();

    async Task<IApplicationStateTransition> InitializeTransitionAsync(IApplicationState? fromState, IApplicationState? toState)
    {
        var transition = GetTransition(fromState, toState);
        foreach (var filter in _filters)
            transition = await filter.InitializeTransitionAsync(transition);
        return transition;
    }

    async Task<IApplicationStateController> InitializeControllerAsync(
        IApplicationState targetState, object? presentation, ApplicationStateStackItem stateContext)
    {
        var controller = await _stateControllerFactory.GetControllerAsync(targetState, presentation);
        ValidateController(targetState, controller);
        controller ??= new DefaultStateController();
        await controller.PrepareAsync(stateContext);
        foreach (var filter in _filters)
            controller = await filter.InitializeControllerAsync(controller);
        await controller.InitializeAsync();
        return controller;
    }

    static void ValidateController(IApplicationState targetState, IApplicationStateController? controller)
    {
        if (controller is null || controller is IContainerController == targetState.Container) return;
        throw new InvalidOperationException(targetState.Container
            ? $"Controller {controller.GetType().FullName} was received for IContainerState {targetState.GetType().FullName}, but the controller does not implement IContainerController"
            : $"Controller {controller.GetType().FullName} which implements IContainerController was received for state {targetState.GetType().FullName}, but the state does not implement IContainerState");
    }

    void ValidateTransition(IApplicationState fromState, IApplicationState? toState)
    {
        var allowed = (_dismantling && toState is null)
            || _wildcardTransitions.Contains(fromState)
            || (toState is not null && _wildcardTransitions.Contains(toState))
            || (toState is not null && _transitions.TryGetValue(fromState, out var targets) && targets.Contains(toState));
        if (!allowed)
            throw new InvalidOperationException($"Transition from {fromState.Id} to {toState?.Id} has not been defined");
    }

    void EnsureOperationality()
    {
        if (!_started) throw new InvalidOperationException("StateMachine is not running, call StartAsync() first");
        if (_dismantled) throw new InvalidOperationException("StateMachine is dismantled and cannot be used any more");
    }

    void ThrowIfDismantling()
    {
        if (_dismantling) throw new StateMachineDismantlingException();
    }

    void Push(ApplicationStateStackItem item)
    {
        foreach (var earlier in _states) earlier.HasLostPage |= earlier.State == item.State;
        _states.Push(item);
        RenumberPositions();
    }

    ApplicationStateStackItem Pop()
    {
        var item = _states.Pop();
        RenumberPositions();
        return item;
    }

    void RenumberPositions()
    {
        var position = 0;
        foreach (var item in _states)
            item.Position = position++;
    }

    sealed class DefaultFactory : IApplicationStateControllerFactory, IApplicationStateTransitionFactory
    {
        public Task<IApplicationStateController?> GetControllerAsync(IApplicationState state, object? presentation) =>
            Task.FromResult<IApplicationStateController?>(new DefaultStateController());

        public IApplicationStateTransition? GetTransition(IApplicationState? fromState, IApplicationState? toState) => null;
    }
}
