namespace Corvel.Tutorial;

/// <summary>Waits until the player has come to a state, on whatever way.</summary>
public sealed class WaitForState : TutorialStepBase
{
    [Inject] IStateMachine _stateMachine = null!;

    public override Task ExecuteAsync(CancellationToken token) => _stateMachine.FindState(Param1) is null
        ? throw new InvalidOperationException($"Unknown state {Param1}")
        : WaitAsync(() => _stateMachine.GetCurrentState()?.Id == Param1, token);
}
