namespace Corvel.Battle.HUD;

/// <summary>Announces a wave of enemies, and keeps its number in view.</summary>
public sealed class EnemyWaveTextController : Component
{
    [Inject] ILocalizationProvider? _localizationProvider;

    [Setting] Text _waveText = null!;
    [Setting] Text _shortText = null!;
    [Setting] Animator _animator = null!;

    public void AnnounceEnemyWave(int currentWave, int totalWaves)
    {
        var texts = _localizationProvider ?? throw new ArgumentNullException(nameof(_localizationProvider));
        _waveText.Value = texts.Get("k3v.EnemyWaveFormat", currentWave, totalWaves);
        _shortText.Value = texts.Get("k3v.EnemyWaveFormatShort", currentWave, totalWaves);
        _animator.SetTrigger("Show");
    }
}
