namespace Orlend.Sdk.StateManagement;

/// <summary>Holds the application's state machine in the first scene.</summary>
public class StateMachineContainer : Component, IStateMachineContainer
{
    protected IStateMachine? StateMachine { get; set; }

    public virtual IStateMachine GetStateMachine() => StateMachine ?? throw new InvalidOperationException("The state machine is not there yet.");
}
