namespace Orlend.Sdk.Analytics.Client;

/// <summary>Reports every screen that is left and every one that is entered.</summary>
public sealed class StateTransitionEventLogger : Component, INotifyInjection
{
    [Inject(optional: true)] IStateMachine? _stateMachine = null;
    [Inject] IClientAnalyticsManager _clientAnalyticsManager = null!;

    public void OnDependencyInjectionCompleted()
    {
        _stateMachine?.ExitState += HandleStateTransition;
        _stateMachine?.EnterState += HandleStateTransition;
    }

    protected override void OnDestroyed()
    {
        _stateMachine?.ExitState -= HandleStateTransition;
        _stateMachine?.EnterState -= HandleStateTransition;
    }

    void HandleStateTransition(string fromStateId, string toStateId) =>
        _clientAnalyticsManager.CreateEvent(ClientAnalyticsEventType.StateTransition)
            .AddProperty(ClientAnalyticsProperty.StateTransitionFrom, fromStateId)
            .AddProperty(ClientAnalyticsProperty.StateTransitionTo, toStateId)
            .Send();
}
