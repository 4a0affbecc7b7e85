namespace Corvel.Tutorial;

/// <summary>Whether the board shows a swap to whoever hesitates.</summary>
public sealed class EnablePotentialMatchHint : TutorialStepBase
{
    public override Task ExecuteAsync(CancellationToken token)
    {
        var hint = World.Find<PotentialMatchHint>() ?? throw new TutorialOverException("there is no board");
        hint.EnableMatchHintFeature(ToSwitch(Param1));
        return Task.CompletedTask;
    }
}
