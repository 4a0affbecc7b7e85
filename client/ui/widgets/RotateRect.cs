namespace Corvel.UI;

/// <summary>Turns for ever.</summary>
public sealed class RotateRect : Component
{
    /// <summary>Degrees a second, to the left.</summary>
    public float RotationSpeed { get; set; } = 100;

    protected override void OnUpdate() => Owner.LocalAngle += RotationSpeed * Time.Delta;
}
