/*
 * Opens the popup that Param1 names and, if Param2 says so, waits for its completion task.
 */
namespace Corvel.Tutorial;

/// <summary>Opens any popup that shows the player.</summary>
public sealed class ShowPopup : TutorialStepBase
{
    [Inject] TutorialStage _stage = null!;
    [Inject] PlayerModel _player = null!;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        var waits = ToSwitch(Param2);
        var popup = await _stage.ShowPopupAsync(Param1, _player);
        // Runs even when nobody waits, so the popup gets the token either way.
        var closed = popup.InitializeTaskCompletion(token);
        if (waits) await closed;
    }
}
