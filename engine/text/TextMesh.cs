/*
 * Turns a laid-out text into one box of four corners per glyph, and paints each glyph moved and
 * scaled to fit its box. Build fills the parts, glyph blobs and characters; callers then change
 * Vertices and Colors, directly or through SetLetter; Draw compares Vertices with the untouched
 * Original to find place and scale. Build has to come first, and each new Build drops the changes
 * made before.
 */
namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// The corners and colours of every sign of a text, for those who move or fade single letters. Changes are seen with the next
/// picture and last until the text is built anew.
/// </summary>
public sealed class TextMesh : IDisposable
{
    readonly List<TextMeshPart> parts = [];
    readonly List<TextCharacter> characters = [];
    /// <summary>
    /// Runs parallel to layout.Glyphs; the indexes in a part's Glyphs pick from both.
    /// </summary>
    readonly List<SKTextBlob> glyphs = [];
    readonly SKPaint paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, Style = SKPaintStyle.StrokeAndFill };
    TextLayout? layout;

    /// <summary>One part for each font that the text needs.</summary>
    public IReadOnlyList<TextMeshPart> Parts => parts;

    public IReadOnlyList<TextCharacter> Characters => characters;

    /// <summary>Shows a sign larger than it is, around its middle, and with its own transparency.</summary>
    public void SetLetter(TextCharacter letter, float scale, float alpha)
    {
        var part = parts[letter.Part];
        // Starting from Original keeps repeated calls from adding up: scale 1 puts the letter
        // back. Signs that are not visible carry 0 as first vertex, which is no corner of theirs,
        // so look at IsVisible before calling.
        var from = part.Original.AsSpan(letter.FirstVertex, 4);
        var middle = (from[1] + from[3]) / 2;
        for (var i = 0; i < 4; i++) part.Vertices[letter.FirstVertex + i] = middle + (from[i] - middle) * scale;
        // Replaces the alpha that the colour had: .5 is stored as 127.
        for (var i = 0; i < 4; i++) part.Colors[letter.FirstVertex + i] = part.Colors[letter.FirstVertex + i] with { A = (byte)(alpha * 255) };
    }

    /// <param name="corner">The upper left corner of the text, y upwards.</param>
    internal void Build(TextLayout next, Vector2 corner, Color color)
    {
        Clear();
        layout = next;
        var faces = new List<FontFace>();
        var glyphOfSign = new Dictionary<int, int>();
        for (var i = 0; i < layout.Glyphs.Count; i++)
        {
            var glyph = layout.Glyphs[i];
            var part = faces.IndexOf(glyph.Face);
            if (part < 0)
            {
                part = faces.Count;
                faces.Add(glyph.Face);
                parts.Add(new());
            }
            // When several glyphs share a sign, the first is kept, and the character points to its
            // corners.
            glyphOfSign.TryAdd(glyph.Sign, i);
            parts[part].Glyphs.Add(i);
            glyphs.Add(MakeBlob(glyph, layout.StyleOf(glyph.Style)));
        }
        foreach (var part in parts) FillCorners(part, corner, color);
        for (var i = 0; i < layout.Text.Length; i++)
        {
            var part = glyphOfSign.TryGetValue(i, out var glyph) ? faces.IndexOf(layout.Glyphs[glyph].Face) : 0;
            // A sign without a glyph leaves 0 in glyph, which is also a real index, so the key is
            // asked for again.
            var visible = glyph < layout.Glyphs.Count && glyphOfSign.ContainsKey(i) && !char.IsWhiteSpace(layout.Text[i]);
            characters.Add(new(layout.Text[i], visible, part, visible ? parts[part].Glyphs.IndexOf(glyph) * 4 : 0));
        }
    }

    static SKTextBlob MakeBlob(PlacedGlyph glyph, TextStyle style)
    {
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun([glyph.Id], glyph.Face.At(glyph.Size, style.Italic), [new SKPoint(0, 0)]);
        return builder.Build()!;
    }

    void FillCorners(TextMeshPart part, Vector2 corner, Color color)
    {
        part.Vertices = new Vector3[part.Glyphs.Count * 4];
        part.Colors = new Color32[part.Glyphs.Count * 4];
        for (var i = 0; i < part.Glyphs.Count; i++)
        {
            var glyph = layout!.Glyphs[part.Glyphs[i]];
            // Layout y grows downwards, mesh y upwards, hence the subtraction. With corner.Y 0,
            // baseline 40, size 50 and descent .2, foot is -50.
            float left = corner.X + glyph.X, right = left + glyph.Advance, foot = corner.Y - glyph.Y - glyph.Face.Descent * glyph.Size, top = corner.Y - glyph.Y + glyph.Face.Ascent * glyph.Size;
            part.Vertices[i * 4] = new(left, foot, 0);
            part.Vertices[i * 4 + 1] = new(left, top, 0);
            part.Vertices[i * 4 + 2] = new(right, top, 0);
            part.Vertices[i * 4 + 3] = new(right, foot, 0);
            Array.Fill(part.Colors, Color32.From(layout.StyleOf(glyph.Style).Color ?? color), i * 4, 4);
        }
        part.Original = [.. part.Vertices];
    }

    internal void Draw(SKCanvas canvas, int visible, float outline, Color outlineColor, float alpha)
    {
        if (layout is null) return;
        // All outlines come before all letters, so none covers a neighbour. Half of a stroke lies
        // inside the contour, hence the doubling: outline .1 at size 50 gives a stroke of 10, of
        // which 5 show.
        if (outline > 0) DrawAll(canvas, visible, outline * 2, outlineColor, alpha, .42f * outline);
        DrawAll(canvas, visible, .035f, null, alpha, 0);
    }

    void DrawAll(SKCanvas canvas, int visible, float stroke, Color? color, float alpha, float drop)
    {
        foreach (var part in parts)
            for (var i = 0; i < part.Glyphs.Count; i++)
            {
                var glyph = layout!.Glyphs[part.Glyphs[i]];
                if (glyph.Sign >= visible) continue;
                Color own = part.Colors[i * 4];
                paint.Color = (color ?? own).WithAlpha((color?.A ?? 1) * own.A * alpha).ToSkia();
                paint.StrokeWidth = glyph.Size * stroke;
                // Lower left gives the place, lower right the width, upper left the height. The
                // upper right corner is not read, so a box can shift or stretch its glyph but not
                // turn it.
                var from = part.Original.AsSpan(i * 4, 4);
                var now = part.Vertices.AsSpan(i * 4, 4);
                var wide = from[3].X - from[0].X;
                // A glyph without advance has no width to divide by.
                var scaleX = wide == 0 ? 1 : (now[3].X - now[0].X) / wide;
                var scaleY = (now[1].Y - now[0].Y) / (from[1].Y - from[0].Y);
                canvas.Save();
                canvas.Translate(now[0].X, -now[0].Y);
                canvas.Scale(scaleX, scaleY);
                // The origin is now the foot of the box, so the baseline lies one descent above
                // it.
                canvas.DrawText(glyphs[part.Glyphs[i]], 0, -glyph.Face.Descent * glyph.Size + glyph.Size * drop, paint);
                canvas.Restore();
            }
    }

    void Clear()
    {
        foreach (var glyph in glyphs) glyph.Dispose();
        glyphs.Clear();
        parts.Clear();
        characters.Clear();
    }

    public void Dispose()
    {
        Clear();
        paint.Dispose();
    }
}
