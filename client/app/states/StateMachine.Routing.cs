namespace Orlend.Sdk.StateManagement;

public partial class StateMachine
{
    public Task<bool> GoToStateAsync(StateRouting routing) => GoToStateAsync(routing, null);

    public async Task<bool> GoToStateAsync(StateRouting routing, object? data)
    {
        ThrowIfDismantling();
        return await GoToStateInternalAsync(routing, data);
    }

    public async Task<bool> OpenApplicationLinkAsync(string link)
    {
        LoggingService.Trace(() => "Opening link " + link);
        if (_router.FindRoute(link) is not { } routing)
        {
            LoggingService.Warn(() => $"Route for {link} was not found");
            return false;
        }
        await GoToStateAsync(routing, null);
        return true;
    }

    async Task<bool> GoToStateInternalAsync(StateRouting routing, object? data)
    {
        EnsureOperationality();
        await _routingSemaphore.WaitAsync();
        CurrentRouting = routing;
        try
        {
            LoggingService.Trace(() => "Going to state: " + string.Join(", ", routing.RoutePath));
            var steps = DeterminePath(routing);
            if (steps is null) return false;
            LoggingService.Trace(() => "Routing steps: " + string.Join(", ", steps));
            if (steps.Count > 0) steps[^1].Data = data;

            var routingFactory = _stateTransitionFactory as IRoutingApplicationStateTransitionFactory;
            routingFactory?.BeginRouting(routing, steps.AsReadOnly());
            try
            {
                await TraversePath(steps, routing);
            }
            finally
            {
                routingFactory?.EndRouting();
            }
            return true;
        }
        finally
        {
            CurrentRouting = null;
            _routingSemaphore.Release();
        }
    }

    /// <summary>Exits down to the top-level state, switches to the path's first state, entries for the nested ones.</summary>
    List<RouteStep>? DeterminePath(StateRouting routing)
    {
        var path = routing.RoutePath.Select(id => FindState(id)
            ?? throw new InvalidOperationException("The route contains unknown state id " + id)).ToArray();
        var stack = GetStateStack();
        var baseIndex = Array.FindIndex(stack, state => !state.Nested);
        if (baseIndex < 0)
            throw new InvalidOperationException("Routing requires that at least one state in the stack is not a nested state");
        var steps = stack[1..(baseIndex + 1)].Select(below => new RouteStep(below, StateChangeType.Exit)).ToList();

        var (from, destination) = (stack[baseIndex], path[0]);
        LoggingService.Trace(() => $"Finding path from {from} to {destination.Id}");
        LoggingService.Trace(() => "Current stack is: " + string.Join(", ", stack.Select(state => state.ToString())));
        if (FindNonNestedPath(from, destination) is { } chain)
        {
            LoggingService.Trace(() => "Found path: " + string.Join(", ", chain.Select(state => state.ToString())));
            steps.AddRange(chain.Select(state => new RouteStep(state, StateChangeType.Switch)));
        }
        else if (destination != from)
        {
            LoggingService.Warn(() => $"Unable to find route to {routing}");
            return null;
        }
        else
        {
            LoggingService.Trace(() => "Already at correct top level state");
        }

        steps.AddRange(path.Where(state => state.Nested).Select(state => new RouteStep(state, StateChangeType.Entry)));
        return steps;
    }

    List<IApplicationState>? FindNonNestedPath(IApplicationState fromState, IApplicationState toState)
    {
        var graph = new DijkstraPathResolver<IApplicationState>();
        if (!toState.Nested)
        {
            foreach (var (from, targets) in _transitions.Where(transition => !transition.Key.Nested))
            foreach (var to in targets)
                graph.AddEdge(from, to, 1);
        }
        var path = graph.FindShortestPath(fromState, toState);
        path?.Reverse();
        return path;
    }

    async Task TraversePath(List<RouteStep> steps, StateRouting routing)
    {
        for (var index = 0; index < steps.Count;)
        {
            var step = steps[index];
            LoggingService.Trace(() => $"{step.ChangeType}, state {step.State}, data: {step.Data}");
            if (step.ChangeType == StateChangeType.Exit)
            {
                // Containers leave together with the state inside them; their own steps are done, too.
                index += await ExitInternalAsync(routing);
                continue;
            }
            await ChangeStateInternalAsync(
                step.State.Id, step.ChangeType, useArgumentData: step.Data != null, step.Data, exitOnResult: false, routing);
            index++;
        }
    }
}
