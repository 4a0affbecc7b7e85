namespace Corvel.UI;

/// <summary>A value that runs after its target, fast at first and ever slower.</summary>
sealed class SimpleAnimation(float start, float speed)
{
    public float Target { get; set; } = start;

    public float Current { get; private set; } = start;

    public bool IsFinished => Math.Abs(Current - Target) < .01f;

    public void UpdateAnimation() => Current += (Target - Current) * Math.Clamp(Time.Delta * speed, 0, 1);
}
