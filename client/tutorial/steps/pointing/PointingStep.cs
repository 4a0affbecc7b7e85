namespace Corvel.Tutorial;

/// <summary>
/// Puts something at an anchor: over the anchor itself, or over what <c>Param4</c> names on its screen. Who is not on the screen,
/// such as a hero whom the player has left at home, is not spoken of either.
/// </summary>
public abstract class PointingStep : TutorialStepBase
{
    [Inject] ILoggingService _log = null!;
    [Inject] IAddressableResourceService _resources = null!;
    [Inject] TutorialStage _stage = null!;

    public sealed override async Task ExecuteAsync(CancellationToken token)
    {
        var anchors = TutorialAnchor.FindAll(Param1);
        if (!TutorialAnchor.Exists(Param1) && !_stage.IsLeft) _log.Error(() => $"Could not find tutorial anchor with id: {Param1}");
        foreach (var anchor in Choose(anchors).ToList()) await PointAtAsync(anchor);
    }

    /// <summary>Of those that are seen, the first one alone.</summary>
    protected virtual IEnumerable<TutorialAnchor> Choose(IReadOnlyList<TutorialAnchor> anchors) => anchors.Take(1);

    protected abstract void Point(SceneObject made, TutorialTarget target);

    async Task PointAtAsync(TutorialAnchor anchor)
    {
        var target = TutorialTarget.Find(Param4, anchor.Owner);
        if (target is null)
        {
            _log.Info(() => $"Tutorial step {StepId} points at {Param4}, which is not there");
            _stage.Clear();
            return;
        }
        World.Find<MinimalDialogPopupController>()?.KeepFree(target.ScreenPoint);
        var made = await anchor.ShowAsync(Param2, _resources);
        if (IsExiting) anchor.TakeBack(made);
        else Point(made, target);
    }
}
