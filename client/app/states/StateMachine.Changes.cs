namespace Orlend.Sdk.StateManagement;

public partial class StateMachine
{
    public Task EnterAsync(string targetStateId) => ChangeStateAsync(targetStateId, StateChangeType.Entry);

    public Task EnterAsync(string targetStateId, object? data) => ChangeStateAsync(targetStateId, StateChangeType.Entry, data);

    public Task SwitchAsync(string targetStateId) => ChangeStateAsync(targetStateId, StateChangeType.Switch);

    public Task SwitchAsync(string targetStateId, object? data) => ChangeStateAsync(targetStateId, StateChangeType.Switch, data);

    public async Task ChangeStateAsync(string targetStateId, StateChangeType changeType)
    {
        ThrowIfDismantling();
        await ChangeStateInternalAsync(targetStateId, changeType, useArgumentData: false, null, exitOnResult: false, null);
    }

    public async Task ChangeStateAsync(string targetStateId, StateChangeType changeType, object? data)
    {
        ThrowIfDismantling();
        await ChangeStateInternalAsync(targetStateId, changeType, useArgumentData: true, data, exitOnResult: false, null);
    }

    public async Task<object?> VisitAsync(string stateToVisitId, object? data, bool exitOnResult)
    {
        ThrowIfDismantling();
        var visited = await ChangeStateInternalAsync(
            stateToVisitId, StateChangeType.Entry, useArgumentData: true, data, exitOnResult, null);
        return await visited.Wait();
    }

    public Task<object?> WaitForResultAsync() => _states.Peek().Wait();

    public async Task<int> ExitAsync()
    {
        ThrowIfDismantling();
        return await ExitInternalAsync(null);
    }

    public async Task<bool> StartPrepareAsync(string stateToPrepareId, CancellationToken cancellationToken)
    {
        var state = FindExistingState(stateToPrepareId, nameof(stateToPrepareId));
        if (_preparingTransitions.ContainsKey(state)) return false;

        var currentState = _states.Peek().State;
        ValidateTransition(currentState, state);
        var transition = await InitializeTransitionAsync(currentState, state);
        var preparationTask = transition.PrepareAsync(state, cancellationToken);
        var registration = cancellationToken.Register(() =>
        {
            if (_preparingTransitions.TryRemove(state, out var cancelled)) cancelled.Dispose();
        });
        _preparingTransitions[state] = new(state, transition, preparationTask, registration);
        return true;
    }

    /// <summary>Leaves every state, the initial one last; a visitor that still waits gets an error.</summary>
    public async Task DismantleAsync()
    {
        if (_dismantling) return;
        LoggingService.Info(() => "Dismantle started");
        _cancellationTokenSource.Cancel();
        _dismantling = true;

        await _routingSemaphore.WaitAsync();
        try
        {
            // A change under way may still put a state on top.
            await BeginOperationAsync();
            EndOperation();
            while (_states.TryPeek(out var top) && top.State.Nested)
            {
                top.AbortVisit();
                await ExitInternalAsync(null);
            }
        }
        finally
        {
            _routingSemaphore.Release();
        }

        // A machine that never ran has nothing to leave.
        if (GetCurrentState() is { } left)
        {
            if (left.Id != _initialState!.Id)
                await GoToStateInternalAsync(new StateRouting(null, _initialState.Id), null);
            await ExitInternalAsync(null);
        }
        _dismantled = true;
        LoggingService.Info(() => "Dismantle completed");
    }

    async Task<ApplicationStateStackItem> ChangeStateInternalAsync(
        string toStateId, StateChangeType changeType, bool useArgumentData, object? data, bool exitOnResult, StateRouting? routing)
    {
        var targetState = FindExistingState(toStateId, nameof(toStateId));
        LoggingService.Trace(() => $"Start state change: {changeType}, state {targetState.Id}");
        EnsureOperationality();
        _stateEntryExpected = false;

        ApplicationStateStackItem newItem;
        await BeginOperationAsync();
        try
        {
            newItem = await ReplaceOrPushAsync(targetState, changeType, useArgumentData, data, exitOnResult, routing);
        }
        finally
        {
            EndOperation();
        }

        newItem.Controller!.StartState();
        if (newItem.Controller is IContainerController container && routing is null)
            await EnterNestedStateAsync(container);
        LoggingService.Trace(() => $"Completed state change: {changeType}, state {targetState.Id}");
        return newItem;
    }

    async Task<ApplicationStateStackItem> ReplaceOrPushAsync(
        IApplicationState targetState, StateChangeType changeType, bool useArgumentData, object? data, bool exitOnResult, StateRouting? routing)
    {
        var switching = changeType == StateChangeType.Switch;
        var currentItem = _states.Peek();
        var oldState = currentItem.State;
        if (switching && currentItem.IsVisiting)
            throw new InvalidOperationException(
                "Attempt to switch from state that is being visited. Use IApplicationStateContext.ReturnAsync instead.");
        ValidateTransition(oldState, targetState);
        if (switching && currentItem.Controller != null) await currentItem.Controller.FinalizeAsync();

        _preparingTransitions.TryRemove(targetState, out var preparation);
        EnterState(oldState.Id, targetState.Id);
        RaiseRoutingCompleted(routing, oldState.Id, reachedId: targetState.Id, lastStepId: targetState.Id);
        var transition = await TakeTransitionAsync(preparation, oldState, targetState);

        var token = _cancellationTokenSource.Token;
        object? newPresentation;
        if (switching)
        {
            newPresentation = await transition.SwitchAsync(oldState, targetState, currentItem.Presentation, token, immediate: false);
            await Task.WhenAll(oldState.ExitAsync(), targetState.EnterAsync());
        }
        else
        {
            newPresentation = await transition.LoadAsync(targetState, token, immediate: false);
        }

        var pushed = false;
        ApplicationStateStackItem? newItem = null;
        try
        {
            if (!switching) await targetState.EnterAsync();
            var stateData = useArgumentData ? data : currentItem.Controller?.GetDataForState(targetState, routing);
            newItem = new(targetState, newPresentation, this, stateData, routing, exitOnResult);
            if (switching) Pop();
            Push(newItem);
            pushed = true;
            newItem.SetController(await InitializeControllerAsync(targetState, newPresentation, newItem));
            await HandleEntryTransitionAsync(changeType, oldState.Id, newItem, transition, currentItem.Presentation);
            return newItem;
        }
        catch when (switching && pushed)
        {
            // The player already sees the new state and the old one is gone: keep it usable, so that it can be left.
            if (newItem!.Controller is null) newItem.SetController(new DefaultStateController());
            throw;
        }
        catch when (!switching)
        {
            // Its controller may listen already, and must not take itself for the one on top.
            if (pushed) Pop().Position = -1;
            await AbandonEntryAsync(targetState, newItem?.Controller, transition, newPresentation);
            throw;
        }
    }

    /// <summary>Unloads what a failed entry had loaded; its own failures must not hide the first one.</summary>
    async Task AbandonEntryAsync(
        IApplicationState state, IApplicationStateController? controller, IApplicationStateTransition transition, object? presentation)
    {
        try
        {
            await state.ExitAsync();
            if (controller != null) await controller.UnloadAsync();
            await transition.UnloadAsync(state, presentation, _cancellationTokenSource.Token, immediate: true);
        }
        catch (Exception failure)
        {
            LoggingService.Error(() => $"State {state.Id} could not be unloaded after its entry failed: {failure}");
        }
    }

    async Task<IApplicationStateTransition> TakeTransitionAsync(
        ApplicationStatePreparation? preparation, IApplicationState oldState, IApplicationState targetState)
    {
        if (preparation is null || preparation.PreparationTask.IsCanceled)
        {
            preparation?.Dispose();
            var transition = await InitializeTransitionAsync(oldState, targetState);
            await transition.PrepareAsync(targetState, CancellationToken.None);
            return transition;
        }
        using (preparation)
            await preparation.PreparationTask;
        return preparation.Transition;
    }

    async Task HandleEntryTransitionAsync(
        StateChangeType changeType, string fromStateId, ApplicationStateStackItem newItem, IApplicationStateTransition transition, object? oldPresentation)
    {
        var token = _cancellationTokenSource.Token;
        var newPresentation = newItem.Presentation;
        if (newItem.Container)
        {
            _deferredTransitions.Enqueue(changeType == StateChangeType.Switch
                ? DeferredTransition.Create(transition, oldPresentation, newPresentation, token)
                : DeferredTransition.CreateEnter(transition, newPresentation, token));
            return;
        }

        while (_deferredTransitions.TryDequeue(out var deferred))
            await deferred.RunAsync();
        TransitionStarting(changeType, fromStateId, newItem.State.Id);
        if (changeType == StateChangeType.Entry)
            await transition.EnterTransitionAsync(newPresentation, token);
        else if (changeType == StateChangeType.Switch)
            await transition.SwitchTransitionAsync(oldPresentation, newPresentation, token);
        TransitionCompleted(changeType, fromStateId, newItem.State.Id);
    }

    async Task EnterNestedStateAsync(IContainerController container)
    {
        _stateEntryExpected = true;
        await container.EnterNestedStateAsync();
        if (_stateEntryExpected)
            throw new InvalidOperationException(
                "The MoveToContainedStateAsync() method of an IContainerController must make a state entry");
    }

    async Task<int> ExitInternalAsync(StateRouting? routing)
    {
        EnsureOperationality();
        var firstId = _states.Peek().State.Id;
        if (_states.Peek().IsVisiting)
            throw new InvalidOperationException(
                "Attempted to exit a state that is being visited. Use IApplicationStateContext.ReturnAsync instead.");
        LoggingService.Trace(() => "Exiting state started");

        var exited = 0;
        await BeginOperationAsync();
        try
        {
            do
            {
                await ExitTopAsync();
                exited++;
            }
            while (_states.TryPeek(out var top) && top.Container);
        }
        finally
        {
            EndOperation();
        }

        if (GetCurrentState() is { } newTop)
            RaiseRoutingCompleted(routing, firstId, reachedId: newTop.Id, lastStepId: firstId);
        LoggingService.Trace(() => $"ExitAsync completed, exited {exited} states");
        return exited;
    }

    async Task ExitTopAsync()
    {
        if (_states.Count == 1 && !_dismantling)
            throw new InvalidOperationException("Exit last state is not allowed except when dismantling.");
        var below = _states.Skip(1).FirstOrDefault()?.State;
        ValidateTransition(_states.Peek().State, below);

        var removed = Pop();
        var (state, presentation, token) = (removed.State, removed.Presentation, _cancellationTokenSource.Token);
        LoggingService.Trace(() => "-- state is container: " + removed.Container);
        var transition = await InitializeTransitionAsync(state, below);
        try
        {
            if (removed.Controller != null) await removed.Controller.FinalizeAsync();
            await RestorePageAsync();
            if (below != null) ExitState(state.Id, below.Id);
            TransitionStarting(StateChangeType.Exit, state.Id, below?.Id);
            await transition.ExitTransitionAsync(presentation, token);
            TransitionCompleted(StateChangeType.Exit, state.Id, below?.Id);
        }
        finally
        {
            // The state has left the stack: whatever failed, it must not stay loaded.
            await state.ExitAsync();
            if (removed.Controller != null) await removed.Controller.UnloadAsync();
            await transition.UnloadAsync(state, presentation, token, immediate: false);
        }
    }

    /// <summary>A state has one page for all its visits: an earlier one shows its data there again, unless the way leads on.</summary>
    async Task RestorePageAsync()
    {
        if (_dismantling || CurrentRouting is not null || !_states.TryPeek(out var top) || !top.HasLostPage) return;
        top.HasLostPage = false;
        await top.Controller!.PrepareAsync(top);
        await top.Controller.InitializeAsync();
    }

    void RaiseRoutingCompleted(StateRouting? routing, string fromId, string reachedId, string lastStepId)
    {
        if (!_dismantling && (routing is null || routing.RoutePath[^1] == lastStepId))
            RoutingCompleted(routing?.RoutePath[0] ?? fromId, reachedId);
    }

    async Task BeginOperationAsync()
    {
        Interlocked.Increment(ref _pendingOperations);
        try
        {
            await _transitionSemaphore.WaitAsync();
        }
        catch
        {
            Interlocked.Decrement(ref _pendingOperations);
            throw;
        }
    }

    void EndOperation()
    {
        Interlocked.Decrement(ref _pendingOperations);
        _transitionSemaphore.Release();
    }

    IApplicationState FindExistingState(string id, string paramName) =>
        FindState(id) ?? throw new ArgumentException("Unknown state id " + id, paramName);
}
