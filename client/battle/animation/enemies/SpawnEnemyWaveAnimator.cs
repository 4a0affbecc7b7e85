/*
 * Waits until the queues have run out and the grid is empty, then spawns a wave, announces it on
 * the HUD and plays its sound. AnimateAsync runs this sequence itself instead of queueing it under
 * an id, so its task ends only after the exit delay. The first wave also starts CallOutStartAsync
 * beside it, and later waves set the music through SetMusicIntensity.
 */
namespace Corvel.Battle.Ability.Animation;

/// <summary>Brings in the next wave when the board is clear. The music rises towards the last one.</summary>
public sealed class SpawnEnemyWaveAnimator : EffectAnimator<int, IReadOnlyDictionary<EnemyBattleModel, EnemyBattleModelState>>
{
    [Inject] readonly IReadOnlyBattleModel _battleModel = null!;
    [Inject] readonly AudioManager _audioManager = null!;
    [Inject] readonly IBattleDataProvider _battleDataProvider = null!;
    [Setting] AnimatorWithCallbacks? _gameStartMessage = null;
    [Setting] float _exitDelaySec = 0.2f;

    /// <summary>How long the wave has the floor before the start is called out.</summary>
    [Setting] float _waveMessageSec = 1;
    [Setting] MusicManager.TransitionType _battleMusicIntensityTransitionType = MusicManager.TransitionType.Instant;
    [Setting] string _enemyWaveAudioEventId = "SFX_EnemyWave_";

    protected override async Task AnimateAsync(
        int waveIndex, IReadOnlyDictionary<EnemyBattleModel, EnemyBattleModelState> enemies, float delayMultiplier, CancellationToken cancelToken)
    {
        // The queues come first, since their steps may still be taking enemies off the grid.
        await EntityQueues.WaitForAllTasksCompletedAsync(cancelToken);
        await Stage.Enemies.WaitEmptyGridAsync(cancelToken);
        // The extra pause applies only to missions that have optional settings for their level.
        if (_battleDataProvider.TryGetBattleLevelOptionalConfigurationsByMissionId(_battleModel.MissionId, out var level))
            await AsyncUtilities.WaitForSecondsAsync((float)level.PreSpawnEnemyWaveDelaySeconds, cancelToken);
        await Stage.Enemies.SpawnWaveAsync(enemies, cancelToken);

        // The index counts from 0, the shown number from 1: index 0 of three waves is announced as
        // wave 1 of 3.
        var (wave, waves) = (waveIndex + 1, _battleModel.EnemyGrid.TotalWaves);
        Stage.Hud.AnnounceEnemyWave(wave, waves);
        // The wave number completes the event id, so wave 2 plays SFX_EnemyWave_2 by default.
        _audioManager.Events.Play(_enemyWaveAudioEventId + wave, null);
        // The first wave leaves the music as it is, even when it is the only one.
        if (wave > 1) SetMusicIntensity(waves - wave);
        if (wave == 1) CallOutStartAsync(cancelToken).Forget();
        await AsyncUtilities.WaitForSecondsAsync(_exitDelaySec * delayMultiplier, cancelToken);
    }

    protected override string ToString(int waveIndex, IReadOnlyDictionary<EnemyBattleModel, EnemyBattleModelState> enemies) =>
        string.Join(", ", [nameof(SpawnEnemyWaveAnimator), $"waveIndex {waveIndex}", .. enemies.Values]);

    /// <summary>Nobody waits for it: the player may be at work already.</summary>
    async Task CallOutStartAsync(CancellationToken cancelToken)
    {
        // The message is optional; without one there is nothing to call out.
        if (_gameStartMessage is null) return;
        await AsyncUtilities.WaitForSecondsAsync(_waveMessageSec, cancelToken);
        await _gameStartMessage.ShowAsync(cancelToken);
    }

    void SetMusicIntensity(int wavesLeft)
    {
        // Of four waves, the second has two left and gets Low, the third Medium and the fourth
        // High.
        var intensity = wavesLeft switch
        {
            <= 0 => PartIntensity.High,
            1 => PartIntensity.Medium,
            _ => PartIntensity.Low,
        };
        foreach (var track in _audioManager.Music.PlayingTracks.ToList())
            _audioManager.Music.SetIntensity(track.DefinitionId, intensity, _battleMusicIntensityTransitionType);
    }
}
