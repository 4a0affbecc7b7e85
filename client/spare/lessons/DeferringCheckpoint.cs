namespace Corvel.Tutorial;

/// <summary>After a restart the tutorial goes on at the checkpoint of the same name, wherever that stands.</summary>
public sealed class DeferringCheckpoint : TutorialStepBase, ICheckpointStep
{
    public string CheckpointId => Param1;

    public override Task ExecuteAsync(CancellationToken token) => Task.CompletedTask;
}
