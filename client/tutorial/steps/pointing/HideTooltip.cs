/*
 * Clears the one anchor that FindPointedAt gives for Param1; when there is none it only logs, and
 * the tutorial goes on.
 */
namespace Corvel.Tutorial;

/// <summary>Takes away what was put at an anchor.</summary>
public sealed class HideTooltip : TutorialStepBase
{
    [Inject] ILoggingService _log = null!;

    public override Task ExecuteAsync(CancellationToken token)
    {
        if (TutorialAnchor.FindPointedAt(Param1) is { } anchor) anchor.Clear();
        else _log.Info(() => $"Could not find tooltip for {Param1}");
        return Task.CompletedTask;
    }
}
