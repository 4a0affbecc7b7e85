namespace Corvel.UI;

/// <summary>Drops every command while what the player touched is on its way out.</summary>
public sealed class StateTransitionClientCommandFilter(IStateMachine stateMachine, bool blockPopupUnlocked, bool blockStateMachineUnlocked)
    : IClientCommandFilter
{
    public IClientCommand? FilterClientCommand(IClientCommand? command) =>
        blockPopupUnlocked && PopupController.TransitionActive || blockStateMachineUnlocked && stateMachine.ChangingState ? null : command;
}
