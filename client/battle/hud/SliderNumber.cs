namespace Corvel.Battle.HUD;

/// <summary>Writes the value of a bar on it, with a gap between the thousands.</summary>
public sealed class SliderNumber : Component
{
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
    void Write(float value) => _text!.Value = GroupedNumber.Write((int)(value is > 0 and < 1 ? 1 : value));
}
