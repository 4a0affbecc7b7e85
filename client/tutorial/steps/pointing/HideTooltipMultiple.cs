namespace Corvel.Tutorial;

/// <summary>Takes away what was put at all anchors of a name.</summary>
public sealed class HideTooltipMultiple : TutorialStepBase
{
    public override Task ExecuteAsync(CancellationToken token)
    {
        foreach (var anchor in World.FindAll<TutorialAnchor>())
            if (anchor.AnchorId == Param1) anchor.Clear();
        return Task.CompletedTask;
    }
}
