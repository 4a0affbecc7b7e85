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
        ShowEnemyWave(currentWave, totalWaves);
        _waveText.Value = Texts.Get("k3v.EnemyWaveFormat", currentWave, totalWaves);
        _animator.SetTrigger("Show");
    }

    /// <summary>Only changes the sign.</summary>
    public void ShowEnemyWave(int currentWave, int totalWaves) =>
        _shortText.Value = Texts.Get("k3v.EnemyWaveFormatShort", currentWave, totalWaves);

    ILocalizationProvider Texts => _localizationProvider ?? throw new ArgumentNullException(nameof(_localizationProvider));
}
