namespace Corvel.Transitions;

/// <summary>How the effects between two screens are drawn.</summary>
static class TransitionShaders
{
    const string Fader = """
        uniform shader image;
        uniform float4 _TintColor;
        uniform float _Progress;
        half4 main(float2 p) {
            half covered = half(saturate(_Progress * 2));
            half gone = half(saturate(_Progress * 2 - 1));
            return mix(image.eval(p), half4(half3(_TintColor.rgb), 1), covered) * (1 - gone);
        }
        """;

    const string Mask = """
        uniform shader image;
        uniform shader _MaskTex;
        uniform float4 _TintColor;
        uniform float _Progress;
        half4 main(float2 p) {
            half threshold = half(_Progress * 1.1) - .05;
            half covered = smoothstep(-.05, .05, threshold - _MaskTex.eval(p).r);
            return mix(image.eval(p), half4(half3(_TintColor.rgb), 1), covered);
        }
        """;

    /// <summary>Each strip leaves at its own time; BEND holds the middle of the screen back.</summary>
    const string Wind = """
        uniform shader image;
        uniform float2 size;
        uniform float _Progress;
        uniform float _Size;
        uniform float _WindVerticalSegments;
        float strip(float y) { return fract(sin(floor(y * _WindVerticalSegments) * 12.9898) * 43758.5453); }
        half4 main(float2 p) {
            float2 at = p / size;
            float edge = at.x * (1 - _Size) + _Size * strip(at.y) BEND - _Progress * (1 + _Size);
            return image.eval(p) * half(smoothstep(-_Size, 0, edge));
        }
        """;

    public static void Register()
    {
        Add("Transitions/Fader", Fader);
        Add("Transitions/Mask", Mask);
        Add("Transitions/Wind", Wind.Replace("BEND", ""));
        Add("Transitions/CurvedWind", Wind.Replace("BEND", "+ .25 * sin(at.y * 3.14159) * (1 - _Progress)"));
    }

    static void Add(string name, string program) => Shaders.Register(Shader.Compile(name, program, static values => values.GetFloat("_Progress") == 0));
}
