namespace Corvel.UI;

/// <summary>Draws the canvas of its object or not; what is on it goes on living.</summary>
public sealed class CanvasEnabledBinding : SwitchBinding
{
    protected override void Switch(bool on) => this.GetRequired<Canvas>().Enabled = on;
}
