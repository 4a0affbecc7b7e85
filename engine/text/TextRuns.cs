/*
 * Gathers the visible glyphs of a layout into blobs and paints them with outline, texture and
 * bars. Build works in the layout's own coordinates, so Draw can be repeated with another place,
 * colour or alpha, while another count of visible signs needs a new Build. One paint serves all
 * steps, so each sets the colour and stroke width it relies on.
 */
namespace Corvel.Engine;

using SkiaSharp;

/// <summary>A laid-out text ready to be painted: the glyphs of one font, size and colour together.</summary>
sealed class TextRuns : IDisposable
{
    /// <summary>Round strokes that make our letters look cut by hand.</summary>
    const float Fattening = .035f;

    /// <summary>
    /// Size only measures strokes and is raised for bold; without a Color the one given to Draw is
    /// used.
    /// </summary>
    readonly record struct Run(SKTextBlob Glyphs, Color? Color, float Size);
    readonly record struct Bar(SKRect Area, Color? Color);

    readonly List<Run> runs = [];
    readonly List<Bar> bars = [];
    readonly SKPaint paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, Style = SKPaintStyle.StrokeAndFill };

    /// <param name="visible">How many signs show.</param>
    public void Build(TextLayout layout, int visible)
    {
        Clear();
        var glyphs = layout.Glyphs;
        var ids = new List<ushort>();
        var places = new List<SKPoint>();
        using var builder = new SKTextBlobBuilder();
        for (var i = 0; i < glyphs.Count; i++)
        {
            var glyph = glyphs[i];
            if (glyph.Sign < visible)
            {
                ids.Add(glyph.Id);
                places.Add(new(glyph.X, glyph.Y));
            }
            // A run ends where style or font changes, or with the last glyph. That glyph may be
            // hidden itself, but shares style and font with those gathered, so its size holds for
            // them.
            if (ids.Count == 0 || i + 1 < glyphs.Count && glyphs[i + 1].Style == glyph.Style && glyphs[i + 1].Face == glyph.Face)
                continue;
            var style = layout.StyleOf(glyph.Style);
            builder.AddPositionedRun(ids.ToArray(), glyph.Face.At(glyph.Size, style.Italic), places.ToArray());
            // Bold widens strokes, not glyphs: size 40 counts as 64, so the letter's stroke is
            // 2.24 instead of 1.4.
            runs.Add(new(builder.Build()!, style.Color, glyph.Size * (style.Bold ? 1.6f : 1)));
            ids.Clear();
            places.Clear();
        }
        foreach (var glyph in glyphs)
        {
            var style = layout.StyleOf(glyph.Style);
            if (glyph.Sign >= visible || !style.Underlined && !style.Struck) continue;
            var y = glyph.Y + glyph.Size * (style.Underlined ? .1f : -.3f);
            // The extra half unit lets neighbouring bars overlap, so no seam shows between glyphs.
            bars.Add(new(SKRect.Create(glyph.X, y, glyph.Advance + .5f, glyph.Size * .06f), style.Color));
        }
    }

    /// <param name="material">May cover the letters with a texture, and show an edge of another colour below their contour.</param>
    public void Draw(SKCanvas canvas, float x, float y, Color color, float outline, Color outlineColor, float alpha, Material? material, SKRect covered)
    {
        if (outline > 0)
        {
            // Comes first, as outline and letters have to lie over it.
            if (material?.Has("_UnderlayColor") == true)
                DrawOutline(canvas, x, y, outline, .62f, material.GetColor("_UnderlayColor"), color.A * alpha);
            DrawOutline(canvas, x, y, outline, 0, outlineColor, color.A * alpha);
        }
        using var face = material?.GetTexture("_FaceTex") is { } texture ? Cover(texture.Image, covered) : null;
        foreach (var run in runs)
        {
            // Under a texture only the alpha of this colour still counts, as a shader replaces the
            // rest.
            paint.Color = Blend(run.Color, color, alpha);
            paint.StrokeWidth = run.Size * Fattening;
            paint.Shader = face;
            canvas.DrawText(run.Glyphs, x, y, paint);
        }
        // Bars and the next call's outlines share this paint and must not take the texture, which
        // is disposed on return.
        paint.Shader = null;
        foreach (var bar in bars)
        {
            var area = bar.Area;
            area.Offset(x, y);
            paint.Color = Blend(bar.Color, color, alpha);
            paint.StrokeWidth = 0;
            canvas.DrawRect(area, paint);
        }
    }

    /// <param name="sunk">How far it lies below the letters, as a part of its own width.</param>
    void DrawOutline(SKCanvas canvas, float x, float y, float outline, float sunk, Color color, float alpha)
    {
        paint.Color = color.WithAlpha(color.A * alpha).ToSkia();
        foreach (var run in runs)
        {
            paint.StrokeWidth = run.Size * outline * 2;
            // At size 50 and outline .1 the plain outline sinks by 2.1, the one with sunk .62 by
            // 5.2.
            canvas.DrawText(run.Glyphs, x, y + run.Size * outline * (.42f + sunk), paint);
        }
    }

    /// <summary>
    /// Stretches the image over the area, given in the coordinates of Draw's x and y: 100 pixels on
    /// a width of 200 are scaled by 2.
    /// </summary>
    static SKShader Cover(SKImage image, SKRect area) => image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new(SKFilterMode.Linear),
        SKMatrix.CreateTranslation(area.Left, area.Top).PreConcat(SKMatrix.CreateScale(area.Width / image.Width, area.Height / image.Height)));

    /// <summary>Marked-up colours replace the text's own, but fade with it.</summary>
    static SKColor Blend(Color? own, Color color, float alpha) => (own ?? color).WithAlpha((own?.A ?? 1) * color.A * alpha).ToSkia();

    void Clear()
    {
        foreach (var run in runs) run.Glyphs.Dispose();
        runs.Clear();
        bars.Clear();
    }

    public void Dispose()
    {
        Clear();
        paint.Dispose();
    }
}
