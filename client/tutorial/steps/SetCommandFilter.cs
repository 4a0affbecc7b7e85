namespace Corvel.Tutorial;

/// <summary>From now on only these commands reach the game.</summary>
public sealed class SetCommandFilter : TutorialStepBase
{
    [Inject] TutorialCommandFilter _filter = null!;

    public override Task ExecuteAsync(CancellationToken token)
    {
        _filter.SetAllowedCommands(Param1);
        return Task.CompletedTask;
    }
}
