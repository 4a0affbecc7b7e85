namespace Corvel.Engine;

using SkiaSharp;

/// <summary>
/// A shader and the values that it works with, made in code or written in a template file. Those who share a material change
/// together; <see cref="Copy"/> parts them.
/// </summary>
public sealed class Material : DataAsset, IDisposable
{
    readonly Dictionary<string, float> floats = [];
    readonly Dictionary<string, Color> colors = [];
    readonly Dictionary<string, Texture> textures = [];
    /// <summary>A figure has many sheets; more than these come from pictures that are no longer in use.</summary>
    const int MostMade = 64;

    /// <summary>What it has made with the present values.</summary>
    readonly Dictionary<(SKImage Image, SKRect Area, SKColorFilter? Tint), SKShader> made = [];

    (SKImage Plain, SKImage Coloured)? coloured;

    /// <summary>The shader would change nothing; none: nobody has asked since a value changed.</summary>
    bool? isNeutral;

    public Material() { }

    public Material(string shader) => Name = ShaderName = shader;

    public string ShaderName
    {
        get;
        set
        {
            field = value;
            Shader = value.Length == 0 ? null : Shaders.Find(value);
            Change();
        }
    } = "";

    /// <summary>What the template sets; later changes do not show here.</summary>
    public List<MaterialValue> Values { get; set; } = [];

    public Shader? Shader { get; private set; }

    /// <summary>What wears it cannot be seen.</summary>
    internal bool IsClear => floats.TryGetValue("_Alpha", out var alpha) && alpha <= 0;

    /// <summary>How often its values have changed.</summary>
    internal int Changes { get; private set; }

    /// <summary>The shader reads this property, or someone has set it.</summary>
    public bool Has(string property) => Shader?.Has(property) == true || floats.ContainsKey(property) || colors.ContainsKey(property) || textures.ContainsKey(property);

    public float GetFloat(string property) => floats.GetValueOrDefault(property, DefaultOf(property));

    public void SetFloat(string property, float value)
    {
        if (floats.TryGetValue(property, out var old) && old == value) return;
        floats[property] = value;
        Change();
    }

    public Color GetColor(string property) => colors.GetValueOrDefault(property, DefaultColorOf(property));

    public void SetColor(string property, Color value)
    {
        if (colors.TryGetValue(property, out var old) && old == value) return;
        colors[property] = value;
        Change();
    }

    public Texture? GetTexture(string property) => textures.GetValueOrDefault(property);

    public void SetTexture(string property, Texture texture)
    {
        textures[property] = texture;
        Change();
    }

    public Material Copy()
    {
        var copy = new Material { Name = Name, ShaderName = ShaderName };
        foreach (var (name, value) in floats) copy.floats[name] = value;
        foreach (var (name, value) in colors) copy.colors[name] = value;
        foreach (var (name, value) in textures) copy.textures[name] = value;
        return copy;
    }

    public void Dispose() => Forget();

    /// <summary>Colours an image that fills an area; none when there is nothing to colour with.</summary>
    internal SKShader? Over(SKImage image, SKRect area, SKSamplingOptions sampling, SKColorFilter? tint)
    {
        if (Shader is null || (isNeutral ??= Shader.ChangesNothing(this))) return null;
        if (made.TryGetValue((image, area, tint), out var known)) return known;
        if (made.Count == MostMade) Forget();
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
        return made[(image, area, tint)] = effect.ToShader(uniforms, children, SKMatrix.CreateTranslation(area.Left, area.Top));
    }

    /// <summary>The image as the shader colours it, for what is drawn many times over; none without a shader.</summary>
    internal SKImage? Colour(SKImage image, PaintedPictures pictures)
    {
        if (coloured is { } known && ReferenceEquals(known.Plain, image)) return known.Coloured;
        var area = SKRect.Create(image.Width, image.Height);
        if (Over(image, area, new(SKFilterMode.Linear), null) is not { } shader) return null;
        using var surface = pictures.MakeSurface(image.Width, image.Height);
        using var paint = new SKPaint { Shader = shader };
        surface.Canvas.DrawRect(area, paint);
        coloured?.Coloured.Dispose();
        coloured = (image, surface.Snapshot());
        return coloured.Value.Coloured;
    }

    static SKShader Fit(SKImage image, SKRect area, SKSamplingOptions sampling) =>
        image.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal, sampling, SKMatrix.CreateScale(area.Width / image.Width, area.Height / image.Height));

    static float DefaultOf(string property) => property == "_Alpha" ? 1 : 0;

    static Color DefaultColorOf(string property) => property == "_FlashColor" ? Color.Clear : Color.White;

    /// <summary>Lets go of a picture that is thrown away.</summary>
    internal void Forget(SKImage image)
    {
        foreach (var (key, shader) in made)
        {
            if (!ReferenceEquals(key.Image, image)) continue;
            shader.Dispose();
            made.Remove(key);
        }
        if (!ReferenceEquals(coloured?.Plain, image)) return;
        coloured!.Value.Coloured.Dispose();
        coloured = null;
    }

    void Change()
    {
        Changes++;
        isNeutral = null;
        Forget();
    }

    /// <summary>Lets go of all that it has made; it is made again when it is drawn.</summary>
    internal void Forget()
    {
        foreach (var shader in made.Values) shader.Dispose();
        made.Clear();
        coloured?.Coloured.Dispose();
        coloured = null;
    }

    protected internal override void OnLoaded()
    {
        foreach (var value in Values)
        {
            if (Shader is null || !Has(value.Property) && !Shader.Effect.Children.Contains(value.Property))
                throw new FormatException($"the shader \"{ShaderName}\" has no property \"{value.Property}\"");
            if (value.Number is { } number) SetFloat(value.Property, number);
            if (value.Color is { } color) SetColor(value.Property, color);
            if (value.Texture is { } texture) SetTexture(value.Property, texture);
        }
    }
}

/// <summary>A value for one property of a material's shader: a number, a colour or a texture.</summary>
[SettingGroup]
public sealed class MaterialValue
{
    public string Property { get; set; } = "";

    public float? Number { get; set; }

    public Color? Color { get; set; }

    public Texture? Texture { get; set; }
}
