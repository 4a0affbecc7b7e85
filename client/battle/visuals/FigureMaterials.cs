namespace Corvel.Common;

using Corvel.Engine;

/// <summary>
/// Lets the parts of one figure flash, flicker and fade together. Each part has a material of its own, so that no other
/// figure is touched; parts whose shader lacks a property are left alone.
/// </summary>
sealed class FigureMaterials
{
    public const string FlashColor = "_FlashColor", GlitchAmount = "_GlitchAmount", Alpha = "_Alpha";

    /// <summary>The flash that changes nothing.</summary>
    public static readonly Color NoFlash = Color.Black;

    readonly List<Material> _materials;
    readonly object _target;

    /// <param name="target">Whose end stops everything that runs here.</param>
    public FigureMaterials(IEnumerable<Renderer> parts, object target)
    {
        _target = target;
        _materials = [.. parts.Where(part => part.Material is not null).Select(part => part.Material = part.Material!.Copy())];
    }

    /// <summary>Something is worn from now on, and shares what happens to the figure.</summary>
    public void Add(IEnumerable<Renderer> parts)
    {
        foreach (var part in parts) _materials.Add(part.Material = part.Material!.Copy());
    }

    public void UseShader(string shader)
    {
        foreach (var material in _materials) material.ShaderName = shader;
    }

    public void SetFloat(string property, float value)
    {
        foreach (var material in _materials) material.SetFloat(property, value);
    }

    public void SetColor(string property, Color value)
    {
        foreach (var material in _materials)
            if (material.Has(property)) material.SetColor(property, value);
    }

    public TweenSequence ToColor(string property, Color color, float time) =>
        All(property, material => [(0, material.DoColor(property, color, time))], time);

    /// <summary>To the colour and straight back to none; the sequence then lasts a while longer.</summary>
    public TweenSequence ToColorAndBack(string property, Color color, float time, float wait) =>
        All(property, material => [(0, material.DoColor(property, color, time)), (time, material.DoColor(property, NoFlash, time))], time + wait);

    public TweenSequence ToFloatAndBack(string property, float value, float time, float wait) =>
        All(property, material => [(0, material.DoFloat(property, value, time)), (time, material.DoFloat(property, 0, time))], time + wait);

    TweenSequence All(string property, Func<Material, (float Start, Tween Tween)[]> tweens, float duration)
    {
        var sequence = new TweenSequence { Target = _target };
        foreach (var material in _materials)
        {
            if (!material.Has(property)) continue;
            foreach (var (start, tween) in tweens(material)) sequence.Insert(start, tween);
        }
        if (duration > sequence.Duration) sequence.AppendInterval(duration - sequence.Duration);
        return sequence;
    }
}
