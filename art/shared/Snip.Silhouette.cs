using ShimSkiaSharp;
using Svg.Skia;
using SKMatrix = SkiaSharp.SKMatrix;
using SKPath = SkiaSharp.SKPath;
using SKPathOp = SkiaSharp.SKPathOp;

namespace ArtKit;

static partial class Snip
{
    /// <summary>What is fainter lets the light through.</summary>
    const byte Solid = 128;

    /// <summary>One outline around everything that a piece of markup draws; <paramref name="defs"/> holds what the markup refers to.</summary>
    public static string Silhouette(string markup, string defs)
    {
        using var drawing = SKSvg.CreateFromSvg($"<svg xmlns=\"http://www.w3.org/2000/svg\" xmlns:xlink=\"http://www.w3.org/1999/xlink\"><defs>{defs}</defs>{markup}</svg>");
        var sum = new SKPath();
        var (place, places) = (SKMatrix.Identity, new Stack<SKMatrix>());
        foreach (var command in drawing.Model!.Commands!)
        {
            switch (command)
            {
                case SaveCanvasCommand: places.Push(place); break;
                case RestoreCanvasCommand: place = places.Pop(); break;
                case SetMatrixCanvasCommand turn: place = drawing.SkiaModel.ToSKMatrix(turn.TotalMatrix); break;
                case DrawPathCanvasCommand { Path: { } path, Paint: { Color: { Alpha: >= Solid } } paint }: Add(path, paint); break;
            }
        }
        return Text(sum);

        void Add(ShimSkiaSharp.SKPath path, ShimSkiaSharp.SKPaint paint)
        {
            using var pen = drawing.SkiaModel.ToSKPaint(paint)!;
            using var piece = pen.GetFillPath(drawing.SkiaModel.ToSKPath(path))!;
            piece.Transform(place);
            sum = sum.Op(piece, SKPathOp.Union) ?? sum;
        }
    }
}
