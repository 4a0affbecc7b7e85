namespace Corvel.Common;

/// <summary>
/// Lets the parts of one figure flash, flicker and fade together. Each part has a material of its own, so that no other
/// figure is touched, and may exchange it; parts whose shader lacks a property are left alone.
/// </summary>
sealed class FigureMaterials
{
    public const string FlashColor = "_FlashColor", GlitchAmount = "_GlitchAmount", Alpha = "_Alpha";

    /// <summary>The flash that changes nothing.</summary>
    public static readonly Color NoFlash = Color.Black;

    readonly List<Renderer> _parts = [];
    readonly object _target;

    /// <param name="target">Whose end stops everything that runs here.</param>
    public FigureMaterials(IEnumerable<Renderer> parts, object target)
    {
        _target = target;
        Add(parts.Where(part => part.Material is not null));
    }

    /// <summary>Something is worn from now on, and shares what happens to the figure.</summary>
    public void Add(IEnumerable<Renderer> parts)
    {
        foreach (var part in parts)
        {
            part.Material = part.Material!.Copy();
            _parts.Add(part);
        }
    }

    public void UseShader(string shader)
    {
        foreach (var part in _parts) part.Material!.ShaderName = shader;
    }

    public void SetFloat(string property, float value)
    {
        foreach (var part in _parts) part.Material!.SetFloat(property, value);
    }

    public void SetColor(string property, Color value)
    {
        foreach (var part in _parts)
            if (part.Material!.Has(property)) part.Material.SetColor(property, value);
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
        foreach (var part in _parts)
        {
            if (!part.Material!.Has(property)) continue;
            foreach (var (start, tween) in tweens(part.Material)) sequence.Insert(start, tween);
        }
        if (duration > sequence.Duration) sequence.AppendInterval(duration - sequence.Duration);
        return sequence;
    }
}
