namespace Corvel.Utilities;

public static class StateMachineUtilities
{
    /// <summary>Tells tasks and tutorials which screen the player has come to.</summary>
    public static void BindChangeStateToEventBroker(EventRuleBrokerModel eventRuleBroker, IStateMachine stateMachine) =>
        stateMachine.RoutingCompleted += (_, newStateId) =>
            eventRuleBroker.EnterGameEventEntries([new(GameEvent.ChangeState, 1, newStateId)]);
}
