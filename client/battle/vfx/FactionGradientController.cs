/*
 * Colours an effect by writing one number per faction into a property of its materials, from a
 * table that OnWake builds and that SetColor needs to find filled.
 */
namespace Corvel.Common.Effects;

/// <summary>Picks the row of colours that the material of an effect reads.</summary>
public sealed class FactionGradientController : FactionColorController
{
    [Setting] string _gradientPropertyName = "_GradientRow";
    /// <summary>
    /// By default each faction gets its enum number plus one, so the faction numbered 0 gets 1.
    /// </summary>
    [Setting] List<FactionColorToGradientValue> _gradientValues = [.. Enum.GetValues<FactionColor>().Select(color => new FactionColorToGradientValue { Color = color, GradientValue = (int)color + 1 })];
    [Setting] List<Renderer> _affectedRenderers = [];
    Dictionary<FactionColor, float> _values = [];

    public override void SetColor(FactionColor color)
    {
        foreach (var renderer in _affectedRenderers) SetColor(color, renderer.Material!);
    }

    public void SetColor(FactionColor color, Material material) => material.SetFloat(_gradientPropertyName, _values[color]);

    protected override void OnWake()
    {
        // Throws if a faction is missing or listed twice.
        _values = LookUp(_gradientValues.Select(entry => (entry.Color, entry.GradientValue)), "gradient value");
        // Each renderer gets its own copy, so a colour set here does not spread to others that
        // share the material.
        foreach (var renderer in _affectedRenderers) renderer.Material = renderer.Material!.Copy();
    }
}

[SettingGroup]
public sealed class FactionColorToGradientValue
{
    public FactionColor Color { get; set; }

    public float GradientValue { get; set; }
}
