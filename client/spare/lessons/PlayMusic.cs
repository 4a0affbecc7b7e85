/*
 * Starts the track that Param1 names, without waiting for its end.
 */
namespace Corvel.Tutorial;

public sealed class PlayMusic : TutorialStepBase
{
    [Inject] AudioManager _audioManager = null!;

    public override Task ExecuteAsync(CancellationToken token)
    {
        var music = _audioManager.Music;
        // A track already playing is not started again, and the others are not stopped either.
        if (music.IsTrackPlaying(Param1)) return Task.CompletedTask;
        if (ToSwitch(Param2)) music.StopAll(immediate: false);
        music.Play(Param1, PartIntensity.Start, false);
        return Task.CompletedTask;
    }
}
