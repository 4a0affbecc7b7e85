namespace Corvel.Tutorial;

/// <summary>Waits until the player has come to a state, on whatever way. The lesson goes on there.</summary>
public sealed class WaitForState : TutorialStepBase
{
    [Inject] IStateMachine _stateMachine = null!;
    [Inject] TutorialStage _stage = null!;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        if (_stateMachine.FindState(Param1) is null) throw new InvalidOperationException($"Unknown state {Param1}");
        await WaitAsync(() => _stage.IsAt(Param1), token);
        _stage.Open();
    }
}
