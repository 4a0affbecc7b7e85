namespace Corvel.Tutorial;

/// <summary>Darkens the screen except for one thing, until it is hidden.</summary>
public sealed class ShowHighlightingArea : PointingStep
{
    protected override void Point(SceneObject made, TutorialTarget target) => made.Get<HighlightAreaController>()!.Target = target;
}
