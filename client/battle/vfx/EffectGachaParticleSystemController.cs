/*
 * Tints the particle systems of a burst and calls back once a set time has run.
 * StartShowResultTimer arms the countdown, and OnUpdate advances it until the callback fires, once
 * for each start. The colours are set apart from this and leave the timer alone.
 */
namespace Corvel.Common.Effects;

/// <summary>The burst of light out of which a summoned hero steps.</summary>
public sealed class EffectGachaParticleSystemController : VfxController
{
    [Setting] List<ParticleSystem> _primaryFactionTintEffects = [];
    [Setting] List<ParticleSystem> _secondaryFactionTintEffects = [];
    [Setting] List<ParticleSystem> _rarityTintEffects = [];
    [Setting] float _activateSelectionBaseTime = 0.8f;
    Action? _showResult;
    float _currentActivationTime;
    bool _active;

    /// <param name="showResult">Called when the light is at its brightest.</param>
    public void StartShowResultTimer(Action showResult) => (_showResult, _currentActivationTime, _active) = (showResult, 0, true);

    public void SetGachaEffectColors(Color primaryFactionColor, Color secondaryFactionColor, Color rarityColor)
    {
        Tint(_primaryFactionTintEffects, primaryFactionColor);
        Tint(_secondaryFactionTintEffects, secondaryFactionColor);
        Tint(_rarityTintEffects, rarityColor);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // With the default 0.8 and frames of 0.5 seconds this reads 0.5, then 1.0, and the second
        // frame fires.
        if (_currentActivationTime < _activateSelectionBaseTime) _currentActivationTime += Time.Delta;
        if (!_active || _currentActivationTime < _activateSelectionBaseTime) return;
        _active = false;
        var show = _showResult;
        // Emptied before the call, so that a callback may start the timer again without losing its
        // new action.
        _showResult = null;
        show?.Invoke();
    }

    static void Tint(List<ParticleSystem> effects, Color color)
    {
        foreach (var effect in effects) effect.StartColor = color;
    }
}
