namespace Corvel.Battle;

/// <summary>Chooses the music of a battle.</summary>
public sealed class BattleAudioController : Component
{
    const string UsualMusic = "BattleMusic";

    [Inject] AudioManager _audioManager = null!;

    /// <param name="musicId">Several ids are parted by ";", and chance takes one. None: the usual music.</param>
    public void InitializeBattleAudio(GameplayMode gameplayMode, string? musicId)
    {
        string[] choices = string.IsNullOrEmpty(musicId) ? [UsualMusic] : musicId.Split(';');
        _audioManager.Music.StopAll(immediate: false);
        _audioManager.Music.Play(choices[Chance.Range(0, choices.Length)], PartIntensity.Start);
    }
}
