namespace Corvel.Tutorial;

/// <summary>Waits until the player has come to a state; ways that lead elsewhere are closed.</summary>
public sealed class WaitForChangeState : ClientCommandTutorialStep
{
    [Inject] IStateMachine _stateMachine = null!;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        if (_stateMachine.FindState(Param1) is null) throw new InvalidOperationException($"Unknown state {Param1}");
        var waiting = base.ExecuteAsync(token);
        await WaitAsync(() => _stateMachine.GetCurrentState()?.Id == Param1, token);
        SetCommandExecuted();
        await waiting;
    }

    public override IClientCommand? FilterClientCommand(IClientCommand? command) =>
        command is ChangeStateCommand change && change.StateId != Param1 && change.Route?.Contains(Param1, StringComparison.Ordinal) != true ? null : command;
}
