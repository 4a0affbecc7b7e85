/*
 * Carries out one state change in two stages. LoadAsync, UnloadAsync and SwitchAsync do the scene
 * work, and loading or switching also returns the views of the new node as the presentation. The
 * enter, exit and switch transitions hand those views to Move, which tells the graph where to go
 * and returns a task that ends with their motions. AddSceneLoad and AddSceneUnload must be called
 * before the first stage, which reads both lists.
 */
namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>
/// Moves the screen graph along with the state machine, waits for the views that it shows and hides, and loads and unloads
/// the scenes that the change asks for.
/// </summary>
/// <param name="waitForNodraEnter">Show the change. Without it the state is only a step on the way to another.</param>
/// <param name="goToNodeByName">Go straight to the node instead of along the connections.</param>
public sealed class NodraTransition(
    NodraState? fromState, NodraState? toState, UiGraphController graphController, bool waitForNodraEnter, bool goToNodeByName)
    : IApplicationStateTransition
{
    readonly List<string> _loadScenes = [], _unloadScenes = [];

    [Inject] ILoggingService _log = null!;
    [Inject(optional: true)] ISceneManager _sceneManager = new LocalSceneManager();

    public NodraState? FromState { get; } = fromState;

    public NodraState? ToState { get; } = toState;

    public event Action<NodraTransition>? SceneLoadingTransitionStarting;
    public event Action<NodraTransition>? SceneLoadingTransitionEnded;
    public event Action<NodraTransition>? SceneLoadingFailed;

    public IReadOnlyList<string> ScenesToLoad => _loadScenes;

    /// <summary>
    /// When false, HandleScenesAsync returns at once and neither the starting nor the ending event
    /// is raised.
    /// </summary>
    bool HasSceneManagement => _loadScenes.Count + _unloadScenes.Count > 0;

    public void AddSceneLoad(string sceneName) => _loadScenes.Add(sceneName);

    public void AddSceneUnload(string sceneName) => _unloadScenes.Add(sceneName);

    public Task PrepareAsync(IApplicationState newState, CancellationToken cancellationToken) => Task.CompletedTask;

    public async Task<object?> LoadAsync(IApplicationState newState, CancellationToken cancellationToken, bool immediate)
    {
        await HandleScenesAsync(newState);
        // Without a target state, or for a node that is not a UINode, this is an empty description
        // rather than null.
        return DravoViewDisplayInfo.FromNode(ToState?.Node);
    }

    public Task UnloadAsync(IApplicationState currentState, object? presentation, CancellationToken cancellationToken, bool immediate) =>
        HandleScenesAsync(currentState);

    public Task<object?> SwitchAsync(
        IApplicationState oldState, IApplicationState newState, object? oldPresentation, CancellationToken cancellationToken, bool immediate) =>
        LoadAsync(newState, cancellationToken, immediate);

    public async Task EnterTransitionAsync(object? presentation, CancellationToken cancellationToken)
    {
        if (!waitForNodraEnter) return;
        // To fill a page takes long, and so does waking it.
        await Loop.Breathe(Loop.PageRoom);
        var views = (DravoViewDisplayInfo?)presentation;
        // For the id "ShopState" the event is "EnterShopState". ToState must be set even when the
        // graph goes by node, because the name is built in either case.
        await Move(views?.OnEnterShowViews, views?.OnEnterHideViews, goToNodeByName, "Enter" + ToState!.Id);
    }

    public Task ExitTransitionAsync(object? presentation, CancellationToken cancellationToken)
    {
        if (!waitForNodraEnter || ToState is null) return Task.CompletedTask;
        var views = (DravoViewDisplayInfo?)presentation;
        // A node whose way out leads nowhere has no connection that an event could follow, so the
        // target node is set directly.
        var isDirect = goToNodeByName || FromState is { HasReturnConnection: false };
        // Going back to "ShopState" sends "ReturnShopState", but the first screen of a graph
        // within another sends only "Return".
        return Move(views?.OnExitShowViews, views?.OnExitHideViews, isDirect, FromState is { HasReturnState: false } ? "Return" : "Return" + ToState.Id);
    }

    /// <summary>
    /// The old presentation is not used: the views to hide are those that the new node hides on
    /// entering.
    /// </summary>
    public Task SwitchTransitionAsync(object? oldPresentation, object? newPresentation, CancellationToken cancellationToken) =>
        EnterTransitionAsync(newPresentation, cancellationToken);

    public override string ToString()
    {
        var unload = _unloadScenes is [] ? "" : ", unload scenes: " + string.Join(", ", _unloadScenes);
        var load = _loadScenes is [] ? "" : ", load scenes: " + string.Join(", ", _loadScenes);
        return $"NodraTransition from [{FromState}] to [{ToState}]{unload}{load}";
    }

    Task Move(IEnumerable<View>? show, IEnumerable<View>? hide, bool isDirect, string gameEvent)
    {
        // Listen before the graph moves: a view that needs no time arrives at once.
        var counter = new CountingTaskCompletionSource();
        // Views already shown or hidden as wanted are left out, as no motion is due. All handlers
        // are set up before the graph moves, so the counter cannot reach zero while some are still
        // to be started.
        List<DisplayEventHandler> handlers =
        [
            .. (show ?? []).Where(view => !view.IsVisible).Select(view => DisplayEventHandler.Setup(view, isShown: true, counter)),
            .. (hide ?? []).Where(view => !view.IsHidden).Select(view => DisplayEventHandler.Setup(view, isShown: false, counter)),
        ];
        if (isDirect)
        {
            _log.Debug(() => "Set active node " + ToState);
            graphController.SetActive(ToState!.Node);
        }
        else
        {
            _log.Debug(() => "Sending game event " + gameEvent);
            graphController.SendEvent(gameEvent);
        }
        // Must come after the graph has been told: before that, a view about to move would look
        // idle and be counted as done too early.
        foreach (var handler in handlers) handler.CompleteUnlessMoving();
        if (HasSceneManagement) SceneLoadingTransitionEnded?.Invoke(this);
        // Without handlers Start was never called and the counter's task would never end, so a
        // finished task is returned instead.
        return handlers is [] ? Task.CompletedTask : counter.Task;
    }

    /// <summary>What the new state needs is there before the old scenes go.</summary>
    async Task HandleScenesAsync(IApplicationState state)
    {
        if (!HasSceneManagement) return;
        SceneLoadingTransitionStarting?.Invoke(this);
        try
        {
            await Task.WhenAll([.. _loadScenes.Select(name => _sceneManager.LoadScene(name, state, SceneMode.Additive))]);
        }
        catch
        {
            // The unloads below are not reached after a failed load. Listeners hear of it first,
            // then the exception goes on to the caller.
            SceneLoadingFailed?.Invoke(this);
            throw;
        }
        await Task.WhenAll([.. _unloadScenes.Select(name => _sceneManager.UnloadScene(name, state))]);
        await Loop.Turn();
    }
}
