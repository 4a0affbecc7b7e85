/*
 * Moves the alpha of a CanvasGroup towards MaxAlpha or MinAlpha. Switch sets the target, the touch
 * input and the clock at once; OnUpdate then moves the alpha frame by frame until it meets the
 * target.
 */
namespace Corvel.UI;

using Corvel.Engine;

/// <summary>Fades its group in or out; it answers touches only while it is wanted.</summary>
public sealed class FadeInOutBinding : SwitchBinding
{
    const float NearEnough = .001f;

    CanvasGroup? group;
    float targetAlpha = 1;
    float sinceBind;

    public float MaxAlpha { get; set; } = 1;

    public float MinAlpha { get; set; }

    public float Duration { get; set; } = 1 / 3f;

    protected override void Switch(bool on)
    {
        group ??= this.GetRequired<CanvasGroup>();
        targetAlpha = on ? MaxAlpha : MinAlpha;
        group.BlocksInput = group.Interactable = on;
        sinceBind = 0;
    }

    protected override void OnUpdate()
    {
        if (group is null || group.Alpha == targetAlpha) return;
        sinceBind += Time.Delta;
        var part = Duration > 0 ? Math.Clamp(sinceBind / Duration, 0, 1) : 1;
        // The share is taken of what remains, so steps compound: from 0 to 1, shares of .3 and .6
        // give .3, then .72.
        group.Alpha += part * (targetAlpha - group.Alpha);
        if (Math.Abs(group.Alpha - targetAlpha) < NearEnough) group.Alpha = targetAlpha;
    }
}
