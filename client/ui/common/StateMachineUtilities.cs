namespace Corvel.Utilities;

using Corvel.Model;
using Corvel.Model.Ged;
using Orlend.Sdk.StateManagement;

public static class StateMachineUtilities
{
    /// <summary>Tells tasks and tutorials which screen the player has come to.</summary>
    public static void BindChangeStateToEventBroker(EventRuleBrokerModel eventRuleBroker, IStateMachine stateMachine) =>
        stateMachine.RoutingCompleted += (_, newStateId) =>
            eventRuleBroker.EnterGameEventEntries([new(GameEvent.ChangeState, 1, newStateId)]);
}
