namespace Corvel.Tutorial;

/// <summary>Shows a film to its end.</summary>
public sealed class PlayVideo : TutorialStepBase
{
    [Inject] VideoPlayerBehavior _videoPlayer = null!;

    public override Task ExecuteAsync(CancellationToken token) => _videoPlayer.PlayVideoWithAddressableAssetAsync(Param1, token);

    public override void ExitStep() => _videoPlayer.StopVideo();
}
