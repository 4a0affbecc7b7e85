namespace Corvel.Battle;

/// <summary>Halts the game's time, and never leaves it halted.</summary>
public sealed class TimeScaleController : Component
{
    public float DefaultTimeScale { get; set; } = 1;

    public void SetTimeScale(float scale) => Time.Scale = scale;

    public void ResetTimeScale() => SetTimeScale(DefaultTimeScale);

    public void SetZeroTimeScale() => SetTimeScale(0);

    protected override void OnDisabled() => ResetTimeScale();
}
