/*
 * Shows one temporary effect in a bubble that grows at a given place and shrinks away. Toggle
 * chooses between Show and Hide by the stored effect id, and both scale the bubble through GrowTo.
 */
namespace Corvel.Battle.HUD;

using System.Numerics;

/// <summary>A bubble that explains a temporary effect and stands on its sign.</summary>
public sealed class TemporaryEffectTooltip : CommandContext
{
    const float ShowTime = .18f, HideTime = .12f;

    [Inject] ILocalizationProvider? _localizationProvider;

    [Setting] Text _title = null!;
    [Setting] Text _description = null!;
    /// <summary>
    /// Null from the moment Hide begins, so a tap while the bubble still shrinks opens it again.
    /// </summary>
    TemporaryEffectId? _currentEffectId;

    /// <summary>A second tap on the same sign closes the bubble.</summary>
    public void Toggle(TemporaryEffectId effectId, Vector3 worldPos)
    {
        if (_currentEffectId == effectId) Hide();
        else Show(effectId, worldPos);
    }

    public void Show(TemporaryEffectId effectId, Vector3 worldPos)
    {
        var texts = _localizationProvider ?? throw new ArgumentNullException(nameof(_localizationProvider));
        _currentEffectId = effectId;
        (_title.Value, _description.Value) = (effectId.GetTitle(texts), effectId.GetDescription(texts));
        Owner.WorldPosition = worldPos;
        Owner.SetActive(true);
        GrowTo(Vector3.One, ShowTime);
    }

    public void Hide()
    {
        // Callers hide without asking whether the bubble is open; a second call must not restart
        // the shrinking.
        if (_currentEffectId is null) return;
        _currentEffectId = null;
        GrowTo(Vector3.Zero, HideTime).OnComplete = () => Owner.SetActive(false);
    }

    protected override void OnWake()
    {
        base.OnWake();
        Owner.SetActive(false);
    }

    Tween GrowTo(Vector3 scale, float time)
    {
        // Without this, a bubble reopened 0.05 s into the 0.12 s of hiding would be switched off
        // when the old tween ended.
        Tweens.Kill(Owner);
        return Owner.ScaleTo(scale, time);
    }
}
