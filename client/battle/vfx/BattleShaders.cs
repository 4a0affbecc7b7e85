/*
 * Compiles four shaders from source text and registers each under a fixed name. The two for
 * figures begin with the shared text Lit, which declares the uniforms and the function look, and
 * add only what is their own, so a change to look reaches both. Effect and EffectMesh stand alone
 * but read _GradientRow alike: the thresholds lie halfway between whole numbers, so 2 passes .5
 * and 1.5 and takes the second faction colour. Colours are handled as premultiplied by alpha,
 * which is why the mist and the streak multiply theirs by it.
 */
namespace Corvel.Battle;

/// <summary>How figures, cards and effects of a battle take light, flicker and colour.</summary>
public static class BattleShaders
{
    /// <summary>Lit by _FlashColor, of which black is none, but never so much that the drawing is lost; torn by _GlitchAmount; faded by _Alpha.</summary>
    const string Lit = """
        uniform shader image;
        uniform float2 size;
        uniform float4 _FlashColor;
        uniform float _GlitchAmount;
        uniform float _Alpha;
        uniform float _Hue;
        float chance(float n) { return fract(sin(n * 12.9898) * 43758.5453); }
        half4 look(float2 p) {
            half flash = half(max(_FlashColor.r, max(_FlashColor.g, _FlashColor.b)));
            if (flash == 0 && _GlitchAmount == 0 && _Hue == 0) return image.eval(p) * half(_Alpha);
            float band = floor(p.y / size.y * 14);
            float shift = (chance(band + floor(_GlitchAmount * 9)) - .5) * size.x * .16 * _GlitchAmount;
            half4 c = image.eval(p + float2(shift, 0));
            if (_GlitchAmount > 0) c.r = mix(c.r, image.eval(p + float2(shift - size.x * .03, 0)).r, half(_GlitchAmount));
            if (_Hue != 0) {
                float turn = radians(_Hue), s = sin(turn), k = cos(turn);
                half3 gray = half3(.57735);
                c.rgb = c.rgb * half(k) + cross(gray, c.rgb) * half(s) + gray * dot(gray, c.rgb) * half(1 - k);
            }
            half3 light = flash > 0 ? half3(_FlashColor.rgb) / flash : half3(0);
            half tone = min(c.a, dot(c.rgb, half3(.5, .8, .4)));
            // White is a blow and may blind for a moment; colours leave the figure its own.
            half strength = flash * mix(.6, 1, min(light.r, min(light.g, light.b)));
            return half4(mix(c.rgb, light * mix(tone, c.a, .2), strength), c.a) * half(_Alpha);
        }
        """;

    /// <summary>
    /// Two of the shaders come with a test of their values. It holds where the shader would return
    /// the image as it is, so both must change together: a new uniform that alters the picture
    /// needs its neutral value in the test. HollowedCharacter has none, as its mist shows even with
    /// _Height at 0, wherever p.y / size.y is above .62. EffectMesh does not sample its image; with
    /// _Linger at 0 a timer of .25 gives head .5 and tail 0, one of .5 gives 1 and .6, and near
    /// .667 the tail reaches the head.
    /// </summary>
    public static void Register()
    {
        // In look the flash is laid over the image after glitch and hue. Its strength is the
        // largest channel, times .6 for a pure colour and 1 for white: (.5, 0, 0) gives .5 * .6 =
        // .3, while (1, 1, 1) gives 1. The division by flash is guarded, since a glitch or a hue
        // alone leaves flash at 0. A glitch cuts the image into 14 bands, each moved sideways by
        // at most 8 % of the width (.5 * .16) at _GlitchAmount 1.
        Shaders.Register(Shader.Compile("Shader Graphs/EntityLit_Shad", Lit + "half4 main(float2 p) { return look(p); }", static values =>
            values.GetColor("_FlashColor") is { R: 0, G: 0, B: 0 } && values.GetFloat("_GlitchAmount") == 0 && values.GetFloat("_Alpha") == 1 && values.GetFloat("_Hue") == 0));

        // Mist rises to _Height and hides the feet.
        Shaders.Register(Shader.Compile("Shader Graphs/HollowedCharacter", Lit + """
            uniform float _Height;
            half4 main(float2 p) {
                half4 c = look(p);
                half mist = half(smoothstep(.62, 1, p.y / size.y + _Height * .02)) * .8;
                return half4(mix(c.rgb, half3(.57, .28, .92) * c.a, mist), c.a);
            }
            """));

        // Lamp-white paper in the colour of _GradientRow: none, then the five factions.
        Shaders.Register(Shader.Compile("Effect", """
            uniform shader image;
            uniform float4 _BaseColor;
            uniform float _GradientRow;
            half4 main(float2 p) {
                half3 row = half3(1);
                if (_GradientRow > .5) row = half3(1, .42, .36);
                if (_GradientRow > 1.5) row = half3(.55, .9, .36);
                if (_GradientRow > 2.5) row = half3(.4, .8, 1);
                if (_GradientRow > 3.5) row = half3(1, .84, .42);
                if (_GradientRow > 4.5) row = half3(.8, .58, 1);
                half4 c = image.eval(p);
                return half4(c.rgb * row * half3(_BaseColor.rgb), c.a) * half(_BaseColor.a);
            }
            """, static values => values.GetColor("_BaseColor") == Color.White && values.GetFloat("_GradientRow") <= .5f));

        // A streak that runs along its strip until _EffectMeshTimer is one half, and then burns out; with _Linger its tail stays
        // where it began until then.
        Shaders.Register(Shader.Compile("EffectMesh", """
            uniform shader image;
            uniform float2 size;
            uniform float _EffectMeshTimer;
            uniform float _Linger;
            uniform float _GradientRow;
            uniform float4 _BaseColor;
            half4 main(float2 p) {
                float across = abs(-p.x / size.x - .5) * 2, along = p.y / size.y - 1;
                float head = min(_EffectMeshTimer * 2, 1), tail = max(0, _EffectMeshTimer * 2.4 - .6 - _Linger);
                float behind = (head - along) / max(.001, head - tail);
                if (behind < 0 || behind > 1) return half4(0);
                half3 row = half3(_BaseColor.rgb);
                if (_GradientRow > .5) row = half3(1, .36, .26);
                if (_GradientRow > 1.5) row = half3(.36, .8, .3);
                if (_GradientRow > 2.5) row = half3(.2, .66, 1);
                if (_GradientRow > 3.5) row = half3(1, .78, .3);
                if (_GradientRow > 4.5) row = half3(.65, .36, 1);
                float taper = smoothstep(0, .06, behind) * (1 - behind);
                float body = smoothstep(taper, taper * .55, across);
                float core = smoothstep(taper * .5, 0, across);
                float alpha = body * (1 - behind * .7);
                return half4(mix(row, half3(1, .97, .86), half(core)) * half(alpha), half(alpha));
            }
            """));
    }
}
