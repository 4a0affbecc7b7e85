namespace Corvel.Tutorial;

/// <summary>Wherever the player goes next, this route is taken instead.</summary>
public sealed class OverrideChangeState : ClientCommandTutorialStep
{
    public override IClientCommand? FilterClientCommand(IClientCommand? command)
    {
        if (command is not ChangeStateCommand change || change.GetType() != typeof(ChangeStateCommand)) return command;
        SetCommandExecuted();
        return new ChangeStateCommand(change.StateId, CommandStateChangeType.Route, Param1, change.Data);
    }
}
