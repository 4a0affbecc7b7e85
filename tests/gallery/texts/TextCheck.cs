namespace Corvel.Gallery;

using SkiaSharp;

/// <summary>Collects the texts that are too long for their places, and frames them in the pictures. What the same template shows elsewhere is told once.</summary>
sealed class TextCheck
{
    static readonly SKColor s_frame = SKColor.Parse("#ff2fd6");

    readonly HashSet<(string?, string)> known = [];

    /// <summary>Looks at what the game shows now.</summary>
    /// <returns>Whether the picture shows any that was not known.</returns>
    public bool Examine(string screen, string picture)
    {
        var found = CrampedText.Find().Where(text => known.Add(text.Origin)).ToList();
        foreach (var text in found) Console.WriteLine($"{screen}: \"{text.Text.Value}\" {text.Complaint}: {text.Text.Owner.Path}");
        if (found.Count > 0) Frame(picture, found);
        return found.Count > 0;
    }

    static void Frame(string file, List<CrampedText> texts)
    {
        using var picture = SKBitmap.Decode(file);
        using (var canvas = new SKCanvas(picture))
        {
            using var paint = new SKPaint { Color = s_frame, Style = SKPaintStyle.Stroke, StrokeWidth = 4 };
            canvas.Scale(picture.Width / Screen.Width);
            foreach (var text in texts) canvas.DrawRect(SKRect.Inflate(text.Place, 4, 2), paint);
        }
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}
