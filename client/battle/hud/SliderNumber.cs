namespace Corvel.Battle.HUD;

using System.Globalization;

/// <summary>Writes the value of a bar on it, with a gap between the thousands.</summary>
public sealed class SliderNumber : Component
{
    static readonly NumberFormatInfo Gaps = new() { NumberGroupSeparator = "\u2009" };

    [Setting] Slider _slider = null!;
    Text? _text;

    protected override void OnEnabled()
    {
        _text ??= Get<Text>()!;
        _slider.Changed += Write;
        Write(_slider.Value);
    }

    protected override void OnDisabled() => _slider.Changed -= Write;

    /// <summary>Whoever lives has at least one point left.</summary>
    void Write(float value) => _text!.Value = ((int)(value is > 0 and < 1 ? 1 : value)).ToString("N0", Gaps);
}
