/*
 * Stands in for everything around a StateMachine and turns each call into a line of text, so tests
 * can compare whole sequences. The object is the machine's controller factory, transition factory
 * and logging service at once; states, controllers and transitions report to Note, while events
 * and routing write to Calls directly. Through FailAt, Delays and OnStart a test decides which
 * call fails, waits or triggers further work. Transitions must be declared on Machine before
 * Started, which starts it and clears the calls of the start.
 */
namespace Corvel.Client.Tests.App;

/// <summary>States, controllers and transitions that write down what the machine asks of them.</summary>
sealed class RecordingStates : IApplicationStateControllerFactory, IRoutingApplicationStateTransitionFactory, ILoggingService
{
    readonly Dictionary<string, State> states = [];

    public RecordingStates(string initialState)
    {
        // The indexer used here relies on the dictionary above, which is filled by field
        // initializers before this body runs.
        Machine = new StateMachine()
            .WithLoggingService(this)
            .WithApplicationStateControllerFactory(this)
            .WithApplicationStateTransitionFactory(this)
            .WithInitialState(this[initialState]);
        // A missing state prints as nothing, so an event without a source would read "EnterState
        // >A".
        Machine.EnterState += (from, to) => Calls.Add($"EnterState {from}>{to}");
        Machine.ExitState += (from, to) => Calls.Add($"ExitState {from}>{to}");
        Machine.RoutingCompleted += (from, to) => Calls.Add($"RoutingCompleted {from}>{to}");
        Machine.TransitionStarting += (change, from, to) => Calls.Add($"TransitionStarting {change} {from}>{to}");
        Machine.TransitionCompleted += (change, from, to) => Calls.Add($"TransitionCompleted {change} {from}>{to}");
    }

    public StateMachine Machine { get; }

    public List<string> Calls { get; } = [];

    /// <summary>
    /// Filled when a controller is prepared. Preparing the same id again replaces the entry, so it
    /// holds the context of the latest preparation.
    /// </summary>
    public Dictionary<string, IApplicationStateContext> Contexts { get; } = [];

    /// <summary>A call that fails when it comes, such as "B.Initialize".</summary>
    public string? FailAt { get; set; }

    /// <summary>Calls that take until their task is done.</summary>
    public Dictionary<string, Task> Delays { get; } = [];

    /// <summary>What a controller does when its state starts, or a container when it must enter a state.</summary>
    public Dictionary<string, Func<Task>> OnStart { get; } = [];

    public string Stack => string.Join(' ', Machine.GetStateStack().Select(state => state.Id));

    /// <summary>The state of this id. Ids from N on are nested; those that begin with "Box" are containers.</summary>
    public IApplicationState this[string id] =>
        states.TryGetValue(id, out var state) ? state : states[id] = new(this, id);

    public async Task<RecordingStates> Started()
    {
        await Machine.StartAsync(null);
        Calls.Clear();
        return this;
    }

    public Task<IApplicationStateController?> GetControllerAsync(IApplicationState state, object? presentation) =>
        Task.FromResult<IApplicationStateController?>(state.Container ? new ContainerController(this, state.Id) : new Controller(this, state.Id));

    /// <summary>
    /// Each pair of states gets a transition, including pairs with a missing side. A new one each
    /// time does no harm, as it holds nothing but the log.
    /// </summary>
    public IApplicationStateTransition? GetTransition(IApplicationState? fromState, IApplicationState? toState) => new Transition(this);

    public void BeginRouting(StateRouting routing, IReadOnlyList<RouteStep> steps) => Calls.Add("begin routing");

    public void EndRouting() => Calls.Add("end routing");

    Task Note(string call)
    {
        Calls.Add(call);
        // The call is written down before it fails, so the failing step appears in Calls too.
        // FailAt wins over a delay of the same name and keeps failing until it is reset.
        return call == FailAt ? Task.FromException(new InvalidDataException(call)) : Delays.GetValueOrDefault(call, Task.CompletedTask);
    }

    sealed class State(RecordingStates log, string id) : ApplicationStateBase
    {
        public override string Id => id;
        /// <summary>
        /// Compares the first letter: "A1" and "B" are top-level, "N" and "P" are nested. "Box"
        /// begins with B and is nested because it is a container.
        /// </summary>
        public override bool Nested => id[0] >= 'N' || Container;
        public override bool Container => id.StartsWith("Box");
        public override Task EnterAsync() => log.Note($"{id}.Enter");
        public override Task ExitAsync() => log.Note($"{id}.Exit");
    }

    class Controller(RecordingStates log, string id) : IApplicationStateController
    {
        public Task PrepareAsync(IApplicationStateContext stateContext)
        {
            log.Contexts[id] = stateContext;
            return log.Note($"{id}.Prepare");
        }

        public Task InitializeAsync() => log.Note($"{id}.Initialize");
        public Task FinalizeAsync() => log.Note($"{id}.Finalize");
        public Task UnloadAsync() => log.Note($"{id}.Unload");
        /// <summary>
        /// Data for a state entered without any of its own: N above A receives "from A".
        /// </summary>
        public object? GetDataForState(IApplicationState newState, StateRouting? routing) => $"from {id}";

        public void StartState()
        {
            log.Calls.Add($"{id}.Start");
            // Containers are passed over because EnterNestedStateAsync runs their action;
            // otherwise it would run twice. The task is not awaited, since this method returns
            // nothing.
            if (log.OnStart.TryGetValue(id, out var action) && this is not IContainerController) action();
        }
    }

    sealed class ContainerController(RecordingStates log, string id) : Controller(log, id), IContainerController
    {
        /// <summary>
        /// Both fields copy the constructor's parameters, so the method below reads the fields, and
        /// the parameters are needed just while the object is built.
        /// </summary>
        readonly RecordingStates log = log;
        readonly string id = id;
        public Task EnterNestedStateAsync() => log.OnStart.TryGetValue(id, out var action) ? action() : Task.CompletedTask;
    }

    sealed class Transition(RecordingStates log) : IApplicationStateTransition
    {
        public Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken) => log.Note($"prepare {newState.Id}");

        public async Task<object?> LoadAsync(IApplicationState newState, CancellationToken cancellationToken, bool immediate)
        {
            await log.Note($"load {newState.Id}");
            // The id serves as the presentation, which is why later calls read "show N" or "unload
            // N".
            return newState.Id;
        }

        public Task UnloadAsync(IApplicationState currentState, object? presentation, CancellationToken cancellationToken, bool immediate) =>
            log.Note($"unload {presentation}");

        public async Task<object?> SwitchAsync(
            IApplicationState oldState, IApplicationState newState, object? oldPresentation, CancellationToken cancellationToken, bool immediate)
        {
            await log.Note($"switch {newState.Id}");
            return newState.Id;
        }

        public Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken) => log.Note($"show {presentation}");
        public Task ExitTransitionAsync(object? presentation, CancellationToken cancellationToken) => log.Note($"hide {presentation}");

        /// <summary>
        /// The presentation of the initial state is null and prints as nothing, hence "turn &gt;B"
        /// when A is switched to B.
        /// </summary>
        public Task SwitchTransitionAsync(object? oldPresentation, object? newPresentation, CancellationToken cancellationToken) =>
            log.Note($"turn {oldPresentation}>{newPresentation}");
    }

    void ILoggingService.Trace(LogEntryDelegate entry) { }
    void ILoggingService.Debug(LogEntryDelegate entry) { }
    void ILoggingService.Info(LogEntryDelegate entry) { }
    void ILoggingService.Warn(LogEntryDelegate entry) { }
    void ILoggingService.Error(LogEntryDelegate entry) { }
    void ILoggingService.Fatal(LogEntryDelegate entry) { }
}
