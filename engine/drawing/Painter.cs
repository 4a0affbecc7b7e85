namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Paints the things of one picture. Each thing is painted in its own units, with y growing downwards.</summary>
public sealed class Painter : IDisposable
{
    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear), SmoothSmall = new(SKFilterMode.Linear, SKMipmapMode.Linear), Sharp = new(SKFilterMode.Nearest);

    readonly SKPaint paint = new() { IsAntialias = true };
    readonly Dictionary<SKColor, SKColorFilter> tints = [];
    readonly SKImage blank = MakeBlank();
    readonly int[] columns = new int[2], rows = new int[2], none = [];
    SKMatrix view;

    public SKCanvas Canvas { get; private set; } = null!;

    internal PaintedPictures Pictures { get; } = new();

    /// <summary>How much of everything shows: the product of the groups around.</summary>
    public float Alpha { get; internal set; } = 1;

    /// <summary>Nothing is painted, only asked for: also what is hidden, but will be seen next.</summary>
    internal bool LooksAhead => Pictures.Sight == Sight.Ahead;

    /// <summary>Pixels for each unit of the thing that is being painted.</summary>
    public float Scale { get; private set; } = 1;

    internal void Begin(SKCanvas canvas, SKMatrix nextView)
    {
        (Canvas, view, Alpha) = (canvas, nextView, 1);
    }

    /// <summary>Moves to the place of an object.</summary>
    internal void MoveTo(in Matrix4x4 world)
    {
        var matrix = world.ToSkia();
        // A thing's own y grows downwards, the world's upwards.
        (matrix.SkewX, matrix.ScaleY) = (-matrix.SkewX, -matrix.ScaleY);
        matrix = view.PreConcat(matrix);
        Scale = MathF.Sqrt(Math.Max(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY, matrix.ScaleY * matrix.ScaleY + matrix.SkewX * matrix.SkewX));
        Canvas.SetMatrix(matrix);
    }

    /// <summary>The pixels that a rectangle of the world fills to their edges.</summary>
    internal SKRectI PixelsIn(Rect world) => SKRectI.Floor(view.MapRect(SKRect.Create(world.X, world.Y, world.Width, world.Height)), inwards: true);

    /// <summary>Moves all that is painted from now on, in units of the world.</summary>
    internal void Shift(Vector2 way) => view = view.PreConcat(SKMatrix.CreateTranslation(way.X, way.Y));

    /// <summary>Lays a clear sheet over the picture. What is painted from now on fades and takes the tint as one, when the sheet is laid down.</summary>
    /// <param name="within">The sheet below, which ends together with this one.</param>
    internal Sheet BeginSheet(float alpha, Color tint, Sheet? within = null)
    {
        var sheet = new Sheet(Canvas, new(), alpha, tint, within);
        // The tree knows in the end how far the things reached: a bar at the edge needs no sheet as large as the screen.
        Canvas = sheet.Recorder.BeginRecording(Canvas.DeviceClipBounds, useRTree: true);
        return sheet;
    }

    internal void LayDown(Sheet sheet)
    {
        for (var next = sheet; next is not null; next = next.Within)
        {
            using var things = next.Recorder.EndRecording();
            next.Recorder.Dispose();
            Canvas = next.Under;
            Alpha = next.Alpha;
            SetColor(next.Tint);
            var place = Canvas.TotalMatrix;
            Canvas.ResetMatrix();
            Canvas.DrawPicture(things, paint);
            Canvas.SetMatrix(place);
        }
    }

    /// <summary>Paints what belongs on an area of the canvas into a picture of its own, pixel by pixel the same.</summary>
    internal SKImage PaintApart(SKRectI area, bool isOpaque, Action<Painter> thing)
    {
        var (outerCanvas, outerView, outerAlpha, outerScale) = (Canvas, view, Alpha, Scale);
        using var surface = Pictures.MakeSurface(area.Width, area.Height, isOpaque);
        surface.Canvas.Clear(isOpaque ? Stage.Night : SKColors.Transparent);
        var shift = SKMatrix.CreateTranslation(-area.Left, -area.Top);
        surface.Canvas.SetMatrix(shift.PreConcat(Canvas.TotalMatrix));
        (Canvas, view, Alpha) = (surface.Canvas, shift.PreConcat(outerView), 1);
        thing(this);
        (Canvas, view, Alpha, Scale) = (outerCanvas, outerView, outerAlpha, outerScale);
        return surface.Snapshot();
    }

    /// <summary>Goes through a thing as if it were painted, and orders what is missing. False when something has no picture of any size.</summary>
    internal bool HasAllFor(Action<Painter> thing)
    {
        var (canvas, alpha, scale) = (Canvas, Alpha, Scale);
        using var glance = Pictures.Look(Sight.Hidden);
        using var nowhere = new SKNoDrawCanvas(canvas.DeviceClipBounds.Right, canvas.DeviceClipBounds.Bottom);
        nowhere.SetMatrix(canvas.TotalMatrix);
        Canvas = nowhere;
        thing(this);
        (Canvas, Alpha, Scale) = (canvas, alpha, scale);
        return glance.HasAll;
    }

    /// <summary>Lays a picture down as it is, its upper left corner at a place of the canvas in pixels.</summary>
    internal void Lay(SKImage picture, float x, float y)
    {
        SetColor(Color.White);
        var place = Canvas.TotalMatrix;
        Canvas.ResetMatrix();
        Canvas.DrawImage(picture, x, y, x == MathF.Round(x) && y == MathF.Round(y) ? Sharp : Smooth, paint);
        Canvas.SetMatrix(place);
    }

    public void Draw(Sprite sprite, SKRect area, Color color, Material? material = null)
    {
        float x = area.Width / sprite.Size.X, y = area.Height / sprite.Size.Y;
        var isSeen = color.A * Alpha > 0 && material is not { IsClear: true };
        var image = Pictures.Get(sprite, Scale * Math.Max(Math.Abs(x), Math.Abs(y)), isSeen);
        if (!isSeen) return;
        var covered = SKRect.Create(area.Left + sprite.Area.Left * x, area.Top + sprite.Area.Top * y, sprite.Area.Width * x, sprite.Area.Height * y);
        // Shapes bring soft edges of their own; softening the rectangle around them would only cost time.
        paint.IsAntialias = false;
        Draw(image, covered, color, material, Smooth);
        paint.IsAntialias = true;
    }

    public void Draw(Texture texture, SKRect area, Rect window, Color color, Material? material = null)
    {
        if (window is not { X: 0, Y: 0, Width: 1, Height: 1 })
        {
            var size = texture.Size;
            var part = SKRect.Create(window.X * size.X, (1 - window.YMax) * size.Y, window.Width * size.X, window.Height * size.Y);
            SetColor(color);
            Canvas.DrawImage(texture.Image, part, area, texture.PointFilter ? Sharp : SmoothSmall, paint);
            return;
        }
        // Only what is shrunk needs the smaller copies, which are made for it first.
        var isShrunk = Scale * area.Width < texture.Size.X * .99f;
        Draw(texture.Image, area, color, material, texture.PointFilter ? Sharp : isShrunk ? SmoothSmall : Smooth);
    }

    /// <summary>Stretches a sprite's middle; its corners are drawn at their own scale.</summary>
    public void DrawStretched(Sprite sprite, SKRect area, float cornerScale, Color color)
    {
        var corners = sprite.Corners;
        var scale = corners.Y == 0 ? area.Height / sprite.Size.Y : cornerScale;
        scale = Math.Min(scale, corners.X > 0 ? area.Width / (2 * corners.X) : scale);
        if (corners.Y > 0) scale = Math.Min(scale, area.Height / (2 * corners.Y));
        if (scale <= 0) return;
        var image = Pictures.Get(sprite, Scale * scale);
        float density = image.Width / sprite.Size.X, shrink = scale / density;
        columns[0] = (int)MathF.Round(corners.X * density);
        columns[1] = image.Width - columns[0];
        rows[0] = (int)MathF.Round(corners.Y * density);
        rows[1] = image.Height - rows[0];
        SetColor(color);
        Canvas.Save();
        Canvas.Translate(area.Left, area.Top);
        Canvas.Scale(shrink);
        Canvas.DrawImageLattice(image, corners.X > 0 ? columns : none, corners.Y > 0 ? rows : none, SKRect.Create(area.Width / shrink, area.Height / shrink), SKFilterMode.Linear, paint);
        Canvas.Restore();
    }

    public void Draw(Mesh mesh, Sprite? sprite, Color color) => Draw(mesh, sprite is null ? null : Pictures.Get(sprite, Scale), color);

    public void Draw(Mesh mesh, Texture? texture, Color color) => Draw(mesh, texture?.Image, color);

    /// <summary>Many small copies of one image, each turned, sized and coloured on its own.</summary>
    internal void Draw(SKImage image, SKRect[] parts, SKRotationScaleMatrix[] places, SKColor[] colors, bool glowing)
    {
        SetColor(Color.White);
        if (glowing) paint.BlendMode = SKBlendMode.Plus;
        Canvas.DrawAtlas(image, parts, places, colors, SKBlendMode.Modulate, Smooth, paint);
        paint.BlendMode = SKBlendMode.SrcOver;
    }

    /// <summary>Fills an area with one colour.</summary>
    public void Fill(SKRect area, Color color)
    {
        paint.ColorFilter = null;
        paint.Color = color.WithAlpha(color.A * Alpha).ToSkia();
        Canvas.DrawRect(area, paint);
    }

    void Draw(SKImage image, SKRect area, Color color, Material? material, SKSamplingOptions sampling)
    {
        SetColor(color);
        if (Shade(material, image, area, sampling, paint.ColorFilter) is { } shader)
        {
            paint.ColorFilter = null;
            paint.Shader = shader;
            Canvas.DrawRect(area, paint);
            paint.Shader = null;
        }
        else Canvas.DrawImage(image, area, sampling, paint);
    }

    internal void Draw(Mesh mesh, SKImage? image, Color color, Material? material = null)
    {
        SetColor(color);
        // A material without a picture draws by itself, on a square of one unit.
        if (image is null && material?.Shader is not null) image = blank;
        using var plain = image?.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Smooth);
        paint.Shader = image is null ? null : Shade(material, image, SKRect.Create(image.Width, image.Height), Smooth, null) ?? plain;
        if (image is null) paint.Color = SKColors.White.WithAlpha(paint.Color.Alpha);
        mesh.Draw(Canvas, paint, image is null ? Vector2.One : new(image.Width, image.Height));
        paint.Shader = null;
    }

    /// <summary>The image as the material colours it, for what is drawn many times over.</summary>
    internal SKImage Colour(Material? material, SKImage image)
    {
        if (material?.Colour(image, Pictures) is not { } coloured) return image;
        Pictures.Remember(material);
        return coloured;
    }

    SKShader? Shade(Material? material, SKImage image, SKRect area, SKSamplingOptions sampling, SKColorFilter? tint)
    {
        if (material?.Over(image, area, sampling, tint) is not { } shader) return null;
        Pictures.Remember(material);
        return shader;
    }

    void SetColor(Color color)
    {
        paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(Math.Clamp(color.A * Alpha, 0, 1) * 255));
        paint.ColorFilter = color is { R: 1, G: 1, B: 1 } ? null : TintOf(color.WithAlpha(1).ToSkia());
    }

    /// <summary>Tints are few, except where a colour wanders: then the oldest are of no use any more.</summary>
    SKColorFilter TintOf(SKColor color)
    {
        if (tints.TryGetValue(color, out var tint)) return tint;
        if (tints.Count > 400) ForgetTints();
        return tints[color] = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
    }

    void ForgetTints()
    {
        paint.ColorFilter = null;
        foreach (var tint in tints.Values) tint.Dispose();
        tints.Clear();
    }

    static SKImage MakeBlank()
    {
        using var pixel = new SKBitmap(1, 1);
        pixel.Erase(SKColors.White);
        return SKImage.FromBitmap(pixel);
    }

    public void Dispose()
    {
        ForgetTints();
        Pictures.Dispose();
        paint.Dispose();
        blank.Dispose();
    }
}
