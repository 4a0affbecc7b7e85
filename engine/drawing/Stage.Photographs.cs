namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Pictures of the stage that somebody keeps.</summary>
public sealed partial class Stage
{
    const string PhotographName = "Photograph";

    bool wantsPhotograph;
    Texture? photograph;

    /// <summary>
    /// What is on the screen at the end of this frame. It stays where it was painted: should the paper be lost, nothing is on it any more.
    /// </summary>
    public async Task<Texture> PhotographScreenAsync()
    {
        wantsPhotograph = true;
        await Loop.FrameEnd();
        var taken = photograph;
        (wantsPhotograph, photograph) = (false, null);
        return taken ?? Photograph((int)MathF.Round(Frame.Width));
    }

    void TakePhotograph(SKSurface surface)
    {
        if (wantsPhotograph && surface.Snapshot(SKRectI.Round(Frame)) is { } seen) photograph = new(PhotographName, seen);
    }

    /// <summary>Paints the world as it stands onto a picture of its own, as wide as asked for. It outlives the paper.</summary>
    public Texture Photograph(int width = (int)Screen.Width)
    {
        Settle();
        var height = (int)MathF.Round(width * Height / Screen.Width);
        // With paper, pictures of the usual size stand in for small ones, whose thin lines would fall between the pixels: each is made of four.
        var finer = Paper is not null && width < Frame.Width / 2 ? 2 : 1;
        using var surface = painter.Pictures.MakeSurface(width * finer, height * finer);
        using (painter.Pictures.Look(Sight.Photograph)) Paint(surface.Canvas, SKRect.Create(width * finer, height * finer));
        var picture = finer == 1 ? surface.Snapshot() : Shrink(surface, width, height);
        if (!picture.IsTextureBacked) return new(PhotographName, picture);
        using var work = Work.Begin(WorkKind.Fetching);
        // Whoever keeps it may outlive the paper.
        var copy = picture.ToRasterImage(ensurePixelData: true);
        picture.Dispose();
        return new(PhotographName, copy);
    }

    SKImage Shrink(SKSurface large, int width, int height)
    {
        using var whole = large.Snapshot();
        using var small = painter.Pictures.MakeSurface(width, height);
        small.Canvas.DrawImage(whole, SKRect.Create(width, height), new SKSamplingOptions(SKFilterMode.Linear));
        return small.Snapshot();
    }

    /// <summary>Paints what one camera sees into its texture.</summary>
    internal void Render(Camera camera)
    {
        if (camera.TargetTexture is not { } target)
            throw new InvalidOperationException($"The camera \"{camera.Owner.Path}\" has no texture to paint into.");
        Settle();
        var size = target.Size;
        using var surface = painter.Pictures.MakeSurface((int)size.X, (int)size.Y);
        surface.Canvas.Clear(SKColors.Transparent);
        Paint(surface.Canvas, camera, SKRect.Create(size.X, size.Y), last: false);
        target.Take(surface.Snapshot());
    }
}
