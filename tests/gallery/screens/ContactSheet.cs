/*
 * Scales saved pictures into a grid of five columns and writes the pages as PNG files beside them.
 * Write takes one height for all from the first picture, splits the names into pages and hands
 * each page to WritePage. FileOf gives the path both to whoever saves a picture and to the reading
 * here, so every named picture must be on disk before Write runs.
 */
namespace Corvel.Gallery;

using SkiaSharp;

/// <summary>Lays the pictures of a folder side by side, each with its name below.</summary>
static class ContactSheet
{
    const int Columns = 5, PictureWidth = 320, Gap = 16, NameHeight = 36, LongestPage = 1900;

    static readonly SKColor s_night = SKColor.Parse("#0b1826"), s_cream = SKColor.Parse("#fff3cf");

    /// <summary>On as many pages as they need: "Sheet-1.png" and so on.</summary>
    public static void Write(string folder, IReadOnlyList<string> names)
    {
        if (names.Count == 0) return;
        using var first = SKBitmap.Decode(FileOf(folder, names[0]));
        // A first picture of 1080x1920 gives 320 * 1920 / 1080 = 568; pictures of another shape
        // are stretched to it.
        var height = PictureWidth * first.Height / first.Width;
        // With that height a row takes 620, so three rows fit into 1900; a taller picture still
        // gets one row.
        var rows = Math.Max(1, LongestPage / (height + NameHeight + Gap));
        foreach (var (index, page) in names.Chunk(Columns * rows).Index()) WritePage(FileOf(folder, $"Sheet-{index + 1}"), folder, page, height);
    }

    /// <summary>Names may be ways with several steps.</summary>
    public static string FileOf(string folder, string name) => Path.Combine(folder, name.Replace('/', '-') + ".png");

    static void WritePage(string file, string folder, string[] names, int height)
    {
        // Rounds up, so that seven names take two lines.
        var lines = (names.Length + Columns - 1) / Columns;
        using var surface = SKSurface.Create(new SKImageInfo(Gap + Columns * (PictureWidth + Gap), Gap + lines * (height + NameHeight + Gap)));
        using var face = SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "fonts", "OpenSans-Bold.ttf"));
        using var paint = new SKPaint { Color = s_cream, IsAntialias = true };
        surface.Canvas.Clear(s_night);
        foreach (var (index, name) in names.Index())
        {
            var (left, top) = (Gap + index % Columns * (PictureWidth + Gap), Gap + index / Columns * (height + NameHeight + Gap));
            using var picture = SKImage.FromEncodedData(FileOf(folder, name));
            surface.Canvas.DrawImage(picture, SKRect.Create(left, top, PictureWidth, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            using var font = new SKFont(face, 22);
            // Only shrinks: a name 400 wide goes from 22 to 17.6.
            font.Size *= Math.Min(1, PictureWidth / font.MeasureText(name));
            surface.Canvas.DrawText(name, left + PictureWidth / 2f, top + height + 26, SKTextAlign.Center, font, paint);
        }
        using var png = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
