namespace Corvel.Engine;

using System.Numerics;

/// <summary>Starts and stops changes over time.</summary>
public static class Tweens
{
    public static ValueTween<float> Value(Func<float> get, Action<float> set, float to, float duration) =>
        new(get, set, to, duration, float.Lerp);

    public static ValueTween<Vector2> Value(Func<Vector2> get, Action<Vector2> set, Vector2 to, float duration) =>
        new(get, set, to, duration, Vector2.Lerp);

    public static ValueTween<Vector3> Value(Func<Vector3> get, Action<Vector3> set, Vector3 to, float duration) =>
        new(get, set, to, duration, Vector3.Lerp);

    public static ValueTween<Color> Value(Func<Color> get, Action<Color> set, Color to, float duration) =>
        new(get, set, to, duration, Color.Lerp);

    // --- Of objects ---

    public static ValueTween<Vector3> MoveTo(this SceneObject target, Vector3 worldPosition, float duration) =>
        Of(target, Value(() => target.WorldPosition, value => target.WorldPosition = value, worldPosition, duration));

    public static ValueTween<Vector3> ScaleTo(this SceneObject target, Vector3 scale, float duration) =>
        Of(target, Value(() => target.LocalScale, value => target.LocalScale = value, scale, duration));

    /// <summary>Turns the shortest way.</summary>
    public static ValueTween<Quaternion> RotateTo(this SceneObject target, Quaternion rotation, float duration) =>
        Of(target, new ValueTween<Quaternion>(() => target.LocalRotation, value => target.LocalRotation = value, rotation, duration, Quaternion.Slerp));

    public static ValueTween<Vector2> AnchoredMoveTo(this Rectangle target, Vector2 position, float duration) =>
        Of(target, Value(() => target.AnchoredPosition, value => target.AnchoredPosition = value, position, duration));

    /// <summary>Flies to a place of the world along an arc of this height.</summary>
    public static Tween JumpTo(this SceneObject target, Vector3 worldPosition, float height, float duration)
    {
        var start = Vector3.Zero;
        return Of(target, new ValueTween<float>(() =>
        {
            start = target.WorldPosition;
            return 0;
        }, part => target.WorldPosition = Vector3.Lerp(start, worldPosition, part) + new Vector3(0, height * 4 * part * (1 - part), 0), 1, duration, float.Lerp)
        { Ease = Ease.Linear });
    }

    /// <summary>Bulges by an amount and swings back to the present scale.</summary>
    public static Tween PunchScale(this SceneObject target, Vector3 amount, float duration, int swings = 5) =>
        Swing(target, () => target.LocalScale, value => target.LocalScale = value, duration,
            part => amount * (MathF.Sin(part * swings * MathF.PI) * (1 - part)));

    /// <summary>Trembles about the present place, ever less.</summary>
    public static Tween Shake(this SceneObject target, float strength, float duration) =>
        Swing(target, () => target.LocalPosition, value => target.LocalPosition = value, duration,
            part => part >= 1 ? Vector3.Zero : new Vector3(Chance.InCircle() * strength * (1 - part), 0));

    static Tween Swing(SceneObject target, Func<Vector3> get, Action<Vector3> set, float duration, Func<float, Vector3> offset)
    {
        var rest = Vector3.Zero;
        return Of(target, new ValueTween<float>(() =>
        {
            rest = get();
            return 0;
        }, part => set(rest + offset(part)), 1, duration, float.Lerp)
        { Ease = Ease.Linear });
    }

    static TTween Of<TTween>(object target, TTween tween) where TTween : Tween
    {
        tween.Target = target;
        return tween;
    }

    // --- All together ---

    public static bool IsChanging(object target)
    {
        foreach (var tween in World.Current.Tweens.Running)
            if (Equals(tween.Target, target)) return true;
        return false;
    }

    /// <summary>Stops every tween of this target where it is.</summary>
    public static void Kill(object target)
    {
        foreach (var tween in World.Current.Tweens.Running.ToList())
            if (Equals(tween.Target, target)) tween.Kill();
    }

    public static void KillAll()
    {
        foreach (var tween in World.Current.Tweens.Running.ToList()) tween.Kill();
    }
}
