namespace Corvel.ChapterMap;

/// <summary>Paints the road of a chapter's map: paper in the light as far as the player has come, night beyond.</summary>
static class RoadShader
{
    const string Name = "Road";

    /// <summary>Lengths are in units of the map. The light follows _PathProgress, from 0 at the start of the road to 1 at its end.</summary>
    const string Program = """
        uniform float2 size;
        uniform float _PathProgress;
        uniform float _Repeats;
        uniform float _Length;
        uniform float _Width;
        uniform float _FarWidth;
        uniform float4 _LitColor;
        uniform float4 _LitMarkColor;
        uniform float4 _AheadColor;
        uniform float4 _AheadMarkColor;
        uniform float4 _EdgeColor;

        const float Margin = 13;
        const float Edge = 5;
        const float RepeatsPerMark = 6;

        half4 main(float2 p) {
            float along = 1 - p.y / size.y;
            float width = mix(_Width, _FarWidth, along);
            float side = (p.x / size.x - .5) * width;
            float inside = width * .5 - Margin - abs(side);

            float ahead = smoothstep(-2, 2, (along - _PathProgress) * _Length);
            float4 ground = mix(_LitColor, _AheadColor, ahead);
            float4 mark = mix(_LitMarkColor, _AheadMarkColor, ahead);

            // Printed lozenges lead the eye along the way.
            float marks = max(1, _Repeats / RepeatsPerMark);
            float onMark = abs(side) / (width * .11) + abs(fract(along * marks) - .5) * _Length / marks / (width * .08);
            float4 color = mix(ground, mark, mark.a * smoothstep(1.1, .9, onMark));
            color = mix(_EdgeColor, color, smoothstep(-.7, .7, inside));

            float shadow = .3 * smoothstep(-Margin, -Edge, inside);
            float cover = mix(shadow, 1, smoothstep(-Edge - .7, -Edge + .7, inside));
            color = mix(_EdgeColor, color, smoothstep(-Edge - .7, -Edge + .7, inside));
            return half4(half3(color.rgb), 1) * half(cover);
        }
        """;

    public static void Register() => Shaders.Register(Shader.Compile(Name, Program));
}
