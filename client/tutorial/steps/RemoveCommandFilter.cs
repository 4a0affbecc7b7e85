/*
 * Calls Remove on the injected TutorialCommandFilter, the type that SetCommandFilter narrows, and
 * ends without waiting.
 */
namespace Corvel.Tutorial;

/// <summary>All commands reach the game again.</summary>
public sealed class RemoveCommandFilter : TutorialStepBase
{
    [Inject] TutorialCommandFilter _filter = null!;

    public override Task ExecuteAsync(CancellationToken token)
    {
        _filter.Remove();
        return Task.CompletedTask;
    }
}
