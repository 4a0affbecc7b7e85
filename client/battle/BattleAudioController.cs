namespace Corvel.Battle;

/// <summary>Chooses the music of a battle and of its end.</summary>
public sealed class BattleAudioController : Component
{
    const string UsualMusic = "BattleMusic";
    const string ResultsMusic = "HomeMusic";
    const string Victory = "BattleMusic_Victory";
    const string Defeat = "BattleMusic_Defeat";

    /// <summary>Whatever was played during the fight makes room for the tune at once.</summary>
    const float FadeOut = .1f;

    [Inject] AudioManager _audioManager = null!;

    /// <param name="musicId">Several ids are parted by ";", and chance takes one. None: the usual music.</param>
    public void InitializeBattleAudio(GameplayMode gameplayMode, string? musicId)
    {
        string[] choices = string.IsNullOrEmpty(musicId) ? [UsualMusic] : musicId.Split(';');
        foreach (var tune in (string[])[Victory, Defeat]) _audioManager.Events.Stop(tune, target: null, immediate: false, stopAllInstances: true);
        _audioManager.Music.ChangeTo(choices[Chance.Range(0, choices.Length)]);
    }

    /// <summary>Music rises with the waves, and in a fight that has only one when half of it is won.</summary>
    public void FollowBattle(IReadOnlyEnemyGrid enemies)
    {
        if (enemies.TotalWaves == 1 && enemies.Models.Sum(enemy => (double)(enemy.CurrentHealth * 2 - enemy.MaxHealth)) <= 0)
            _audioManager.Music.SetIntensity(PartIntensity.High, MusicManager.TransitionType.OnBar);
    }

    /// <summary>Whoever flees hears no tune. The next place replaces the music of the results, even before it has begun.</summary>
    public void EndBattleAudio(EndCondition endCondition)
    {
        _audioManager.Music.StopAll(immediate: false, FadeOut);
        if (endCondition != EndCondition.Flee)
            _audioManager.Events.Play(endCondition == EndCondition.Victory ? Victory : Defeat);
        _audioManager.Music.Play(ResultsMusic);
    }
}
