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
    SKSurface MakeSurface(int width, int height);
}
