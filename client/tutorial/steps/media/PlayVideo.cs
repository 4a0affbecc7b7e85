namespace Corvel.Tutorial;

/// <summary>Shows a film to its end. Who has gone on while it was loading sees it the next time.</summary>
public sealed class PlayVideo : TutorialStepBase
{
    [Inject] VideoPlayerBehavior _videoPlayer = null!;
    [Inject] IAddressableResourceService _resources = null!;
    [Inject] TutorialStage _stage = null!;

    public override async Task ExecuteAsync(CancellationToken token)
    {
        using var film = await _resources.LoadResource<SceneObject>(Param1, _videoPlayer, token);
        if (_stage.IsLeft || PopupController.IsAnyPopupOpen) throw new TutorialOverException("the player has gone on");
        await _videoPlayer.PlayVideoWithAddressableAssetAsync(Param1, token);
    }

    public override void ExitStep() => _videoPlayer.StopVideo();
}
