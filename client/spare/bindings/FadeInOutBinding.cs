/*
 * Moves the alpha of a canvas group towards a target frame by frame: Switch sets the target and
 * restarts the clock, and OnUpdate does the moving from wherever the alpha stands.
 */
namespace Corvel.UI;

/// <summary>Fades its group in or out; it answers touches only while it is wanted.</summary>
public sealed class FadeInOutBinding : SwitchBinding
{
    const float NearEnough = .001f;

    CanvasGroup? _group;
    float _targetAlpha = 1;
    float _sinceBind;

    public float MaxAlpha { get; set; } = 1;

    public float MinAlpha { get; set; }

    public float Duration { get; set; } = 1 / 3f;

    protected override void Switch(bool on)
    {
        _group ??= this.GetRequired<CanvasGroup>();
        _targetAlpha = on ? MaxAlpha : MinAlpha;
        _group.BlocksInput = _group.Interactable = on;
        _sinceBind = 0;
    }

    protected override void OnUpdate()
    {
        if (_group is null || _group.Alpha == _targetAlpha) return;
        _sinceBind += Time.Delta;
        var part = Duration > 0 ? Math.Clamp(_sinceBind / Duration, 0, 1) : 1;
        // The growing part applies to what is left, so the fade runs ahead of a linear one: from 0
        // to 1 in one second, with frames of .25 s, alpha goes .25, .625, .906, 1.
        _group.Alpha += part * (_targetAlpha - _group.Alpha);
        // Lands exactly on the target, so that the comparison at the top ends the work.
        if (Math.Abs(_group.Alpha - _targetAlpha) < NearEnough) _group.Alpha = _targetAlpha;
    }
}
