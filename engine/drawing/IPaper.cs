namespace Corvel.Engine;

using SkiaSharp;

/// <summary>What pictures are painted on: a window's, or none that anybody sees.</summary>
public interface IPaper : IDisposable
{
    /// <summary>The canvas for the next picture, of the size that the paper has now; none while nothing can be painted.</summary>
    SKSurface? Begin();

    /// <summary>Pixels of the paper for each pixel of the window.</summary>
    float Density { get; }

    /// <summary>Shows what was painted.</summary>
    void Present();

    /// <summary>A surface beside the paper, for cameras that paint into textures.</summary>
    /// <param name="isOpaque">Nothing shines through what is painted on it.</param>
    SKSurface MakeSurface(int width, int height, bool isOpaque = false);

    /// <summary>Takes over a picture that will be drawn often, and gives back one that is drawn quickly.</summary>
    SKImage Keep(SKImage picture) => picture;
}
