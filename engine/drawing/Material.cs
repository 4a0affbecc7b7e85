namespace Corvel.Engine;

using SkiaSharp;

/// <summary>A shader and the values that it works with. Those who share a material change together; <see cref="Copy"/> parts them.</summary>
public sealed class Material : IAsset, IDisposable
{
    readonly Dictionary<string, float> floats = [];
    readonly Dictionary<string, Color> colors = [];
    readonly Dictionary<string, Texture> textures = [];
    SKShader? made;
    (SKImage Image, SKRect Area, SKColorFilter? Tint) madeFor;

    public Material(string shader) => (Name, Shader) = (shader, Shaders.Find(shader));

    Material(string name, Shader? shader) => (Name, Shader) = (name, shader);

    public string Name { get; }

    public Shader? Shader { get; private set; }

    public void SetShader(Shader shader)
    {
        Shader = shader;
        Forget();
    }

    /// <summary>The shader reads this property, or someone has set it.</summary>
    public bool Has(string property) => Shader?.Has(property) == true || floats.ContainsKey(property) || colors.ContainsKey(property) || textures.ContainsKey(property);

    public float GetFloat(string property) => floats.GetValueOrDefault(property, DefaultOf(property));

    public void SetFloat(string property, float value)
    {
        if (floats.TryGetValue(property, out var old) && old == value) return;
        floats[property] = value;
        Forget();
    }

    public Color GetColor(string property) => colors.GetValueOrDefault(property, DefaultColorOf(property));

    public void SetColor(string property, Color value)
    {
        if (colors.TryGetValue(property, out var old) && old == value) return;
        colors[property] = value;
        Forget();
    }

    public Texture? GetTexture(string property) => textures.GetValueOrDefault(property);

    public void SetTexture(string property, Texture texture)
    {
        textures[property] = texture;
        Forget();
    }

    public Material Copy()
    {
        var copy = new Material(Name, Shader);
        foreach (var (name, value) in floats) copy.floats[name] = value;
        foreach (var (name, value) in colors) copy.colors[name] = value;
        foreach (var (name, value) in textures) copy.textures[name] = value;
        return copy;
    }

    public void Dispose() => Forget();

    /// <summary>Colours an image that fills an area; none when there is nothing to colour with.</summary>
    internal SKShader? Over(SKImage image, SKRect area, SKSamplingOptions sampling, SKColorFilter? tint)
    {
        if (Shader is null) return null;
        if (made is not null && ReferenceEquals(madeFor.Image, image) && madeFor.Area == area && ReferenceEquals(madeFor.Tint, tint)) return made;
        Forget();
        madeFor = (image, area, tint);
        var effect = Shader.Effect;
        using var uniforms = new SKRuntimeEffectUniforms(effect);
        foreach (var name in effect.Uniforms)
        {
            if (name == "size") uniforms[name] = new[] { area.Width, area.Height };
            else if (name.EndsWith("Color")) uniforms[name] = GetColor(name) is var c ? new[] { c.R, c.G, c.B, c.A } : [];
            else uniforms[name] = GetFloat(name);
        }
        using var children = new SKRuntimeEffectChildren(effect);
        using var plain = Fit(image, area, sampling);
        using var picture = tint is null ? null : plain.WithColorFilter(tint);
        foreach (var name in effect.Children)
            children[name] = name == "image" ? picture ?? plain : GetTexture(name) is { } texture ? Fit(texture.Image, area, sampling) : null;
        return made = effect.ToShader(uniforms, children, SKMatrix.CreateTranslation(area.Left, area.Top));
    }

    static SKShader Fit(SKImage image, SKRect area, SKSamplingOptions sampling) =>
        image.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal, sampling, SKMatrix.CreateScale(area.Width / image.Width, area.Height / image.Height));

    static float DefaultOf(string property) => property == "_Alpha" ? 1 : 0;

    static Color DefaultColorOf(string property) => property == "_FlashColor" ? Color.Clear : Color.White;

    void Forget()
    {
        made?.Dispose();
        made = null;
    }

    public override string ToString() => Name;
}
