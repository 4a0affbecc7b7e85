namespace Corvel.Tutorial;

/// <summary>Waits until the player has come to a state; ways that lead elsewhere are closed. The lesson goes on there.</summary>
public sealed class WaitForChangeState : ClientCommandTutorialStep
{
    [Inject] IStateMachine _stateMachine = null!;
    [Inject] TutorialStage _stage = null!;

    protected override bool IsPast => _stage.IsAt(Param1);

    public override async Task ExecuteAsync(CancellationToken token)
    {
        if (_stateMachine.FindState(Param1) is null) throw new InvalidOperationException($"Unknown state {Param1}");
        await base.ExecuteAsync(token);
        _stage.Open();
    }

    public override IClientCommand? FilterClientCommand(IClientCommand? command) => command switch
    {
        ChangeStateCommand change when !LeadsThere(change) => null,
        OpenDoorClientCommand { LeadsToState: true } door when door.To != Param1 && !_stage.IsLeft => null,
        _ => command,
    };

    /// <summary>So does the way out of a page that lies over it. Whoever has strayed finds every way out open, or they could not come back.</summary>
    bool LeadsThere(ChangeStateCommand change) =>
        change.StateId == Param1 || change.Route?.Contains(Param1, StringComparison.Ordinal) == true
        || change.GetChangeType() == CommandStateChangeType.Exit && (_stage.IsLeft || _stateMachine.GetStateStack() is [_, var below, ..] && below.Id == Param1);
}
