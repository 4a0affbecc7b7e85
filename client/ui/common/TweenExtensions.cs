/*
 * Builds tweens mostly through Tweens.Value, from a getter, a setter, a goal and a duration. The
 * methods return the tween, so the caller can set it up further, for instance with
 * ChainOnComplete. Those for graphics, sprites and canvas groups also set Target to the object
 * they change, while those for sliders and materials do not.
 */
namespace Corvel.Extensions;

using System.Numerics;

/// <summary>Short forms of the changes over time that battles and screens use most.</summary>
public static class TweenExtensions
{
    public static Tween DoSlider(this Slider slider, float start, float end, float duration, Action? onUpdate = null, Action? onComplete = null)
    {
        // From makes the run begin at the given start, whatever the slider shows: with 0.5 and 1
        // it goes from 0.5 to 1 even if the slider stands at 0.2.
        var tween = Tweens.Value(() => slider.Value, value => slider.Value = value, end, duration).From(start);
        (tween.OnUpdate, tween.OnComplete) = (onUpdate, onComplete);
        return tween;
    }

    /// <summary>Keeps what is already to be called at the end, and calls the new one after it.</summary>
    public static T ChainOnComplete<T>(this T tween, Action? onComplete) where T : Tween
    {
        // A null action adds nothing and leaves the earlier ones in place.
        tween.OnComplete += onComplete;
        return tween;
    }

    public static Tween DoColor(this Graphic graphic, Color to, float duration, Curve? animationCurve = null)
    {
        var tween = Tweens.Value(() => graphic.Color, value => graphic.Color = value, to, duration);
        (tween.Target, tween.Curve) = (graphic, animationCurve);
        return tween;
    }

    public static Tween DoColor(this SpriteRenderer spriteRenderer, Color to, float duration)
    {
        // Writes the whole colour, alpha included, so it competes with a DoAlpha that runs on the
        // same sprite.
        var tween = Tweens.Value(() => spriteRenderer.Color, value => spriteRenderer.Color = value, to, duration);
        tween.Target = spriteRenderer;
        return tween;
    }

    public static Tween DoAlpha(this CanvasGroup canvasGroup, float alphaTo, float duration)
    {
        var tween = Tweens.Value(() => canvasGroup.Alpha, value => canvasGroup.Alpha = value, alphaTo, duration);
        tween.Target = canvasGroup;
        return tween;
    }

    public static Tween DoAlpha(this SpriteRenderer spriteRenderer, float to, float duration)
    {
        // Each step reads the colour anew and replaces only its alpha, so a change of red, green
        // or blue made meanwhile is kept.
        var tween = Tweens.Value(() => spriteRenderer.Color.A, value => spriteRenderer.Color = spriteRenderer.Color.WithAlpha(value), to, duration);
        tween.Target = spriteRenderer;
        return tween;
    }

    public static Tween DoAnchoredPosition(this Rectangle rectangle, Vector2 to, float duration) => rectangle.AnchoredMoveTo(to, duration);

    /// <summary>Changes a colour that the material's shader reads.</summary>
    public static Tween DoColor(this Material material, string property, Color to, float duration) =>
        Tweens.Value(() => material.GetColor(property), value => material.SetColor(property, value), to, duration);

    /// <summary>Changes a number that the material's shader reads.</summary>
    public static Tween DoFloat(this Material material, string property, float to, float duration) =>
        Tweens.Value(() => material.GetFloat(property), value => material.SetFloat(property, value), to, duration);
}
