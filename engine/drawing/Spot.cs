namespace Corvel.Engine;

using SkiaSharp;

/// <summary>A soft spot of white light, for particles without a picture of their own.</summary>
static class Spot
{
    const float Size = 64;

    public static Sprite Sprite { get; } = Make();

    static Sprite Make()
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(Size, Size));
        using var shader = SKShader.CreateRadialGradient(new(Size / 2, Size / 2), Size / 2, [SKColors.White, SKColors.White.WithAlpha(110), SKColors.White.WithAlpha(0)], [0, .4f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(SKRect.Create(Size, Size), paint);
        using var spot = recorder.EndRecording();
        return new("Spot", spot, new(Size)) { Most = 2 };
    }
}
