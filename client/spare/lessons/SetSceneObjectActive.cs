namespace Corvel.Tutorial;

/// <summary>Shows or hides an object with an anchor.</summary>
public sealed class SetSceneObjectActive : TutorialStepBase
{
    public override Task ExecuteAsync(CancellationToken token)
    {
        World.FindAll<TutorialAnchor>(includeInactive: true).Find(anchor => anchor.AnchorId == Param1)?.Owner.SetActive(ToSwitch(Param2));
        return Task.CompletedTask;
    }
}
