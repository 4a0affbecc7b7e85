namespace Corvel.Engine;

/// <summary>Works out eases: each family has one formula for gathering speed, and the others mirror it.</summary>
public static class Easing
{
    const float Overshoot = 1.70158f;
    const float Swings = 10 / 3f;

    /// <summary>The part of the way that is done after this part of the time; both go from 0 to 1.</summary>
    public static float At(this Ease ease, float time)
    {
        if (ease == Ease.Linear) return time;
        if (time is <= 0 or >= 1) return Math.Clamp(time, 0, 1);
        var (family, form) = Math.DivRem((int)ease - 1, 3);
        return form switch
        {
            0 => In(family, time),
            1 => 1 - In(family, 1 - time),
            _ => time < 0.5f ? In(family, time * 2) / 2 : 1 - In(family, 2 - time * 2) / 2,
        };
    }

    static float In(int family, float t) => family switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t * t,
        4 => MathF.Pow(2, 10 * (t - 1)),
        5 => t * t * ((Overshoot + 1) * t - Overshoot),
        _ => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - 1 / (4 * Swings)) * 2 * MathF.PI * Swings),
    };
}
