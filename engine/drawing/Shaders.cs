namespace Corvel.Engine;

using System.Collections.Concurrent;

/// <summary>All shaders by name. The game adds its own; a few that every game needs are here.</summary>
public static class Shaders
{
    static readonly ConcurrentDictionary<string, Shader?> Known = new();

    /// <summary>With which values they change nothing; those that are not here always do something.</summary>
    static readonly Dictionary<string, Func<Material, bool>> Neutral = new()
    {
        ["Flash"] = static values => values.GetColor("_BaseColor") == Color.White && values.GetColor("_FlashColor").A == 0 && values.GetFloat("_Alpha") == 1,
        ["Light"] = static values => values.GetColor("_FlashColor") is { R: 0, G: 0, B: 0 },
        ["Glow"] = static values => values.GetFloat("_GlowTime") <= 0 && values.GetFloat("_BlinkTime") <= 0,
    };

    static readonly Dictionary<string, string> BuiltIn = new()
    {
        // _FlashColor covers the picture as far as its alpha says.
        ["Flash"] = """
            uniform shader image;
            uniform float4 _BaseColor;
            uniform float4 _FlashColor;
            uniform float _Alpha;
            half4 main(float2 p) {
                half4 c = image.eval(p) * half4(half3(_BaseColor.rgb), 1) * half(_BaseColor.a);
                return half4(mix(c.rgb, half3(_FlashColor.rgb) * c.a, half(_FlashColor.a)), c.a) * half(_Alpha);
            }
            """,
        // _FlashColor is added like light: black changes nothing.
        ["Light"] = """
            uniform shader image;
            uniform float4 _FlashColor;
            half4 main(float2 p) {
                half4 c = image.eval(p);
                return half4(min(c.rgb + half3(_FlashColor.rgb) * c.a, half3(c.a)), c.a);
            }
            """,
        // Burns the picture away from below; the edge glows.
        ["Dissolve"] = """
            uniform shader image;
            uniform float2 size;
            uniform float4 _GlowColor;
            uniform float _DissolveCutoffHeight;
            float noise(float2 p) { return fract(sin(dot(floor(p), float2(12.9898, 78.233))) * 43758.5453); }
            half4 main(float2 p) {
                half4 c = image.eval(p);
                float grain = (noise(p / size.y * 90) + noise(p / size.y * 36)) * .08;
                float above = 1 - p.y / size.y + grain - _DissolveCutoffHeight * 1.2;
                half edge = half(smoothstep(.08, 0, above) * _GlowColor.a);
                return above < 0 ? half4(0) : half4(mix(c.rgb, half3(_GlowColor.rgb) * c.a, edge), c.a);
            }
            """,
        // A band of light wanders over the picture while _GlowTime runs from 0 to 1.
        ["Glow"] = """
            uniform shader image;
            uniform float2 size;
            uniform float4 _GlowColor;
            uniform float _GlowTime;
            uniform float _BlinkTime;
            half4 main(float2 p) {
                half4 c = image.eval(p);
                float along = (p.x + p.y * .5) / (size.x + size.y * .5);
                float band = _GlowTime <= 0 ? 0 : smoothstep(.14, 0, abs(along - (_GlowTime * 1.4 - .2)));
                float light = max(band, _BlinkTime <= 0 ? 0 : sin(_BlinkTime * 3.14159));
                return half4(c.rgb + half3(_GlowColor.rgb * _GlowColor.a * light) * c.a, c.a);
            }
            """,
        // What lies behind _Progress, from left to right, is drawn in _BaseColor.
        ["Progress"] = """
            uniform shader image;
            uniform float2 size;
            uniform float4 _BaseColor;
            uniform float _Progress;
            half4 main(float2 p) {
                half4 c = image.eval(p);
                half ahead = half(smoothstep(-.004, .004, p.x / size.x - _Progress));
                return mix(c, half4(c.rgb * half3(_BaseColor.rgb), c.a) * half(_BaseColor.a), ahead);
            }
            """,
    };

    public static void Register(Shader shader) => Known[shader.Name] = shader;

    /// <summary>The shader of this name, or none, which the log tells once.</summary>
    public static Shader? Find(string name) => Known.GetOrAdd(name, static name =>
    {
        if (BuiltIn.TryGetValue(name, out var program))
            return Shader.Compile(name, program, Neutral.GetValueOrDefault(name));
        Log.Warning($"There is no shader \"{name}\"; what it should colour is drawn plain.");
        return null;
    });
}
