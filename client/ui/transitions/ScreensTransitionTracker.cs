namespace Corvel.UI;

/// <summary>
/// Calls screens back when the game goes from one state to another: when the change starts, when it is complete, or when
/// nothing can be seen for a moment. An empty state id stands for any state.
/// </summary>
public sealed class ScreensTransitionTracker : IDisposable
{
    readonly IStateMachine _stateMachine;
    readonly PlayerModel _player;
    readonly TransitionTracker _onStartTransitionTracker, _onEndTransitionTracker, _onTransitionTracker;

    public ScreensTransitionTracker(IStateMachine stateMachine, PlayerModel player, ILoggingService logger)
    {
        (_stateMachine, _player) = (stateMachine, player);
        (_onStartTransitionTracker, _onEndTransitionTracker, _onTransitionTracker) = (new(logger), new(logger), new(logger));
        stateMachine.TransitionStarting += _onStartTransitionTracker.StateMachineTransition;
        stateMachine.TransitionCompleted += _onEndTransitionTracker.StateMachineTransition;
    }

    public void AddOnTransitionStartingAction(
        Component screen, string fromStateId, string toStateId, StateChangeType onChangeType,
        TransitionTrackerDelegate transitionCallback, bool autoDestroy = false, int frameDelay = 0) =>
        _onStartTransitionTracker.AddOnTransitionAction(fromStateId, toStateId, onChangeType, new(transitionCallback, frameDelay, screen, autoDestroy));

    public void AddOnTransitionCompletedAction(
        Component screen, string fromStateId, string toStateId, StateChangeType onChangeType,
        TransitionTrackerDelegate transitionCallback, bool autoDestroy = false, int frameDelay = 0) =>
        _onEndTransitionTracker.AddOnTransitionAction(fromStateId, toStateId, onChangeType, new(transitionCallback, frameDelay, screen, autoDestroy));

    /// <summary>While the screen is covered, for players who see changes covered; for others when the change starts.</summary>
    public void AddOnTransitionAction(
        Component screen, string fromStateId, string toStateId, StateChangeType onChangeType,
        TransitionTrackerDelegate transitionCallback, bool autoDestroy = false, int frameDelay = 0)
    {
        var tracker = _player.IsFeatureUnlocked(FeatureUnlock.AnimatedTransitions) ? _onTransitionTracker : _onStartTransitionTracker;
        tracker.AddOnTransitionAction(fromStateId, toStateId, onChangeType, new(transitionCallback, frameDelay, screen, autoDestroy));
    }

    /// <summary>The next such change starts without a call.</summary>
    public void AddOnTransitionStartIgnoreAction(string fromStateId, string toStateId) =>
        _onStartTransitionTracker.AddTransitionIgnoreAction(fromStateId, toStateId);

    public void AddOnTransitionCompletedIgnoreAction(string fromStateId, string toStateId) =>
        _onEndTransitionTracker.AddTransitionIgnoreAction(fromStateId, toStateId);

    public void RemoveOnTransitionStartAction(Component screen, string fromStateId, string toStateId) =>
        _onStartTransitionTracker.RemoveTransitionActionByScreen(screen, fromStateId, toStateId);

    public void RemoveOnTransitionCompletedAction(Component screen, string fromStateId, string toStateId) =>
        _onEndTransitionTracker.RemoveTransitionActionByScreen(screen, fromStateId, toStateId);

    public void RemoveOnTransitionAction(Component screen, string fromStateId, string toStateId) =>
        _onTransitionTracker.RemoveTransitionActionByScreen(screen, fromStateId, toStateId);

    /// <summary>The screen is covered.</summary>
    public void OnTransitionOverlay(StateChangeType changeType, string fromStateId, string? toStateId) =>
        _onTransitionTracker.StateMachineTransition(changeType, fromStateId, toStateId);

    public void Dispose()
    {
        _stateMachine.TransitionStarting -= _onStartTransitionTracker.StateMachineTransition;
        _stateMachine.TransitionCompleted -= _onEndTransitionTracker.StateMachineTransition;
        _onStartTransitionTracker.Clear();
        _onEndTransitionTracker.Clear();
        _onTransitionTracker.Clear();
    }
}
