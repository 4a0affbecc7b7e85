namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>
/// Stands at the root of a view: gives its data context a view model, and carries out what the view asks for: another state,
/// or a popup.
/// </summary>
public class DataContextViewController : Component, IClientCommandExecutor
{
    [Inject]
    protected IocContainer IocContainer { get; private set; } = null!;

    [Inject]
    protected IStateMachine StateMachine { get; private set; } = null!;

    [Inject]
    protected ILoggingService Log { get; private set; } = EngineLoggingService.Instance;

    /// <summary>The first one on the view; none before <see cref="InitializeDataContext"/>.</summary>
    public DataContext? DataContext { get; private set; }

    /// <param name="viewModel">None: the one that the services have for the type that the data context names.</param>
    public void InitializeDataContext(IViewModel? viewModel)
    {
        DataContext = this.FindComponentInThisOrChild<DataContext>() ?? throw new InvalidOperationException(
            $"DataContextViewController requires DataContext component within its hierarchy. Could not find one under {this.GetFullPathInHierarchy()}.");
        viewModel ??= FindViewModel(DataContext.AssociatedViewModelType);
        IocContainer.Inject(DataContext);
        DataContext.Initialize(viewModel);
    }

    public virtual void StartState()
    {
    }

    // --- States ---

    /// <summary>The last moment before a change that the view asked for.</summary>
    public virtual Task PrepareChangeStateAsync(CommandStateChangeType commandStateChangeType) => Task.CompletedTask;

    public virtual async Task ChangeStateAsync(ChangeStateCommand command)
    {
        if (!CanChangeState(command)) return;
        Log.Trace(() => $"DataContextViewController.ChangeStateAsync, new state id: {command.StateId}, change type: {command.ChangeType}, data: {command.Data}, route: {command.Route}");
        var last = StateMachine.GetCurrentState();
        try
        {
            var changeType = command.GetChangeType();
            await PrepareChangeStateAsync(changeType);
            // Meanwhile another touch may have led away.
            if (!CanChangeState(command)) return;
            await ChangeStateAsync(command, changeType);
        }
        catch (Exception exception) when (exception is InvalidOperationException || IsLost(exception, last))
        {
            Log.Error(() => $"DataContextViewController.ChangeStateAsync, exception raised {exception} switching between states");
            if (IocContainer.GetSingleton<IApplicationReload>() is { } application)
                await application.ReloadAfterExceptionAsync(exception);
            if (exception is not InvalidOperationException) throw;
        }
    }

    public bool CanChangeState(ChangeStateCommand command)
    {
        var reason = StateMachine.ChangingState ? "currently changing state"
            : StateMachine.GetCurrentState()?.Id == command.StateId ? "already at target state"
            : null;
        if (reason is null) return true;
        Log.Info(() => $"DataContextViewController.ChangeStateAsync, ignoring change state command (new state id: {command.StateId}, change type: {command.ChangeType}, data: {command.Data}) since state machine is {reason}.");
        return false;
    }

    // --- Popups ---

    public Task HandlePopupOpen(OpenPopupCommand command) => OpenPopupAsync(command.PopupName, command.Data);

    /// <summary>Opens the page that a template names. Here that is always a popup, and only once.</summary>
    public virtual Task OpenDoor(OpenDoorClientCommand door) => PopupController.IsPopupOpen(door.To) ? Task.CompletedTask : OpenDoorPopupAsync(door.To);

    protected virtual Task OpenDoorPopupAsync(string popupName) => OpenPopupAsync(popupName, CreatePopupViewModel(popupName));

    /// <summary>What a popup shows that is opened from here. None: what the services have for it.</summary>
    protected virtual IViewModel? CreatePopupViewModel(string popupName) => null;

    /// <summary>Opens the popup without waiting for anything.</summary>
    protected void OpenPopup(string popupName, IViewModel? viewModel) => OpenPopupAsync(popupName, viewModel, initializeTaskCompletion: false).Forget();

    /// <summary>Opens the popup and waits for what it was closed with. Shows nothing while the state changes.</summary>
    /// <exception cref="OperationCanceledException">The popup was taken away.</exception>
    public Task<object?> OpenPopupAsync(string popupName, IViewModel? viewModel) => OpenPopupAsync(popupName, viewModel, initializeTaskCompletion: true);

    async Task<object?> OpenPopupAsync(string popupName, IViewModel? viewModel, bool initializeTaskCompletion)
    {
        if (StateMachine.ChangingState)
        {
            Log.Info(() => $"DataContextViewController.ChangeStateCommand, ignoring open popup command (popup name: {popupName}, view model: {viewModel}) since state machine is currently changing state.");
            return null;
        }
        var popup = await PopupController.ShowPopup(popupName, IocContainer, viewModel);
        if (!initializeTaskCompletion) return null;
        return await popup.InitializeTaskCompletion(StateMachine.GetCancellationToken());
    }

    async Task ChangeStateAsync(ChangeStateCommand command, CommandStateChangeType changeType)
    {
        switch (changeType)
        {
            case CommandStateChangeType.Enter:
                await StateMachine.EnterAsync(command.StateId, command.Data);
                break;
            case CommandStateChangeType.Exit:
                await StateMachine.ExitAsync();
                break;
            case CommandStateChangeType.ExitAndEnter:
                await StateMachine.ExitAsync();
                await StateMachine.EnterAsync(command.StateId, command.Data);
                break;
            case CommandStateChangeType.Switch:
                await StateMachine.SwitchAsync(command.StateId, command.Data);
                break;
            case CommandStateChangeType.Route:
                var routing = new StateRouting();
                foreach (var stateId in command.Route.Split('/')) routing.WithPath(stateId);
                await StateMachine.GoToStateAsync(routing);
                break;
        }
    }

    /// <summary>The last screen has gone and the next one did not come: the player has nothing to touch, or stands before closed doors.</summary>
    bool IsLost(Exception exception, IApplicationState? last) =>
        exception is not (OperationCanceledException or StateMachineDismantlingException) && StateMachine.GetCurrentState() is { Nested: false } now && now != last;

    IViewModel FindViewModel(string typeName) =>
        ViewBindingTypeResolver.TryGetViewModelType(typeName, out var type) && IocContainer.GetSingleton(type) is IViewModel found
            ? found
            : throw new InvalidOperationException(
                $"DataContextViewController in game object {this.GetFullPathInHierarchy()} was unable to pull dependency to {typeName} from IocContainer.");
}
