namespace Corvel.Common;

/// <summary>How fast, how far and how strongly an enemy moves. On the figure of an enemy it replaces what holds for all.</summary>
public sealed class CombatEnemyOverrides : Component
{
    /// <summary>For the figure and the bars of a dying enemy.</summary>
    public float FadeOutTimeSec { get; set; }

    public float DamageFlashTime { get; set; } = 0.1f;

    public float FadeInTime { get; set; } = 0.7f;

    public float FadeInAlphaFrom { get; set; } = 0.2f;

    public float MoveInTimeSec { get; set; } = 0.5f;

    public float ScaleInFrom { get; set; } = 0.7f;

    /// <summary>How far above its place it appears, in units of the world.</summary>
    public float MoveInYOffsetMeters { get; set; } = 1;

    /// <summary>How large it grows before it strikes.</summary>
    public float AttackScale { get; set; } = 1;

    public float AttackScaleDownDelaySec { get; set; } = 0.2f;

    public float AttackScaleTimeSec { get; set; } = 0.5f;

    public float AttackScreenShakeAmount { get; set; } = 0.2f;

    public float AttackScreenShakeTime { get; set; } = 0.2f;

    public float AbilityScreenShakeAmount { get; set; } = 0.5f;

    public float AbilityScreenShakeTime { get; set; } = 0.2f;

    public Color PositiveTemporaryEffectColor { get; set; } = new(0.65f, 1, 0);

    public Color NegativeTemporaryEffectColor { get; set; } = new(1, 0, 0.45f);

    public float ReactiveAbilityFlashTimeSec { get; set; } = 0.2f;
}
