namespace Corvel.Tutorial;

/// <summary>Here the tutorial goes on after a restart; a route leads back to the screen that it needs.</summary>
public sealed class Checkpoint : TutorialStepBase, ICheckpointStep
{
    [Inject] IocContainer _iocContainer = null!;

    public string CheckpointId => Param1;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        if (Param2.Length == 0) return;
        var way = CreateStep(new() { Id = StepId, StepType = nameof(GoToState), Param1 = Param2 });
        _iocContainer.Inject(way);
        await way.ExecuteAsync(token);
    }
}
