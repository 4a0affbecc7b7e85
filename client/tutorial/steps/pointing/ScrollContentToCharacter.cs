/*
 * Looks upward from the anchor named by Param2 for the list, and passes it the hero Param1;
 * without an anchor or list it logs an error and still completes.
 */
namespace Corvel.Tutorial;

/// <summary>Scrolls a list of heroes to one of them.</summary>
public sealed class ScrollContentToCharacter : TutorialStepBase
{
    [Inject] ILoggingService _log = null!;

    public override Task ExecuteAsync(CancellationToken token)
    {
        if (TutorialAnchor.Find(Param2)?.Owner.InParents<ICorvelCharacterScrollListController>() is { } list) list.ScrollCharacterRosterTo(Param1, ToSwitch(Param3));
        else _log.Error(() => $"Unable to find a scrollController when executing tutorial step {StepId}");
        return Task.CompletedTask;
    }
}
