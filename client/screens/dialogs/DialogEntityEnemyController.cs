namespace Corvel.UI;

/// <summary>A foe speaks. It lives only while it is its turn.</summary>
public sealed class DialogEntityEnemyController : DialogEntityController
{
    public UIProjector? UIProjector { get; set; }

    public override void SetEnterState()
    {
        base.SetEnterState();
        UIProjector!.SetActiveCameraRendering(true);
    }

    public override void SkipAnimation()
    {
        base.SkipAnimation();
        SetExitState();
    }

    public override void SetExitState() => UIProjector!.SetActiveCameraRendering(false);
}
