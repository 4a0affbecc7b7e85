namespace Corvel.Benchmarks;

using SkiaSharp;

/// <summary>
/// Paints every drawing at its own size and lists the dearest. With a folder behind it only what lies there, such as
/// "assets/places".
/// </summary>
static class Drawings
{
    const int Tries = 3, Shown = 40;

    public static int Run(string[] arguments)
    {
        var folder = arguments is [var asked] ? asked : Path.Combine(AppContext.BaseDirectory, "assets");
        var times = Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories)
            .Select(file => (Name: Path.GetRelativePath(folder, file), Time: Measure(file)))
            .OrderByDescending(drawing => drawing.Time)
            .ToList();
        foreach (var (name, time) in times.Take(Shown)) Console.WriteLine($"{time,7:0.0} ms  {name}");
        Console.WriteLine($"{times.Sum(drawing => drawing.Time),7:0} ms  all {times.Count}");
        return 0;
    }

    /// <summary>Processor time: what other programs do meanwhile does not count.</summary>
    static double Measure(string file)
    {
        var drawing = SvgFile.Read(file);
        using var shapes = drawing.Picture();
        using var written = shapes.Serialize();
        using var surface = SKSurface.Create(new SKImageInfo((int)drawing.Size.X, (int)drawing.Size.Y));
        return Enumerable.Range(0, Tries).Min(_ =>
        {
            var start = Environment.CpuUsage.TotalTime;
            // A picture that is drawn again keeps what its filters made; the game draws each once.
            using var picture = SKPicture.Deserialize(written);
            surface.Canvas.DrawPicture(picture);
            return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds;
        });
    }
}
