namespace Corvel.Tutorial;

/// <summary>Waits until the player looks at a diary.</summary>
public sealed class WaitForDiarySelection : TutorialStepBase
{
    [Inject] ViewedDiaryService _viewedDiaries = null!;

    public override Task ExecuteAsync(CancellationToken token) => WaitAsync(() => _viewedDiaries.ViewedDiarySetId == Param1, token);
}
