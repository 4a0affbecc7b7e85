/*
 * Turns the transform attributes of the groups around an SVG element into one matrix. Around
 * climbs from the parent to the root and has Read turn each text into a matrix; the element's own
 * transform stays out.
 */
namespace Corvel.Engine;

using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

/// <summary>Where the groups of an SVG file put what is in them.</summary>
static partial class SvgTransforms
{
    [GeneratedRegex(@"(\w+)\s*\(([^)]*)\)")]
    private static partial Regex Steps { get; }

    /// <summary>From the units around an element to those of the whole file.</summary>
    public static SKMatrix Around(XElement element)
    {
        // Goes from the inside out, so each outer group is appended and acts after the inner ones.
        var matrix = SKMatrix.Identity;
        for (var group = element.Parent; group is not null; group = group.Parent)
            if ((string?)group.Attribute("transform") is { } text) matrix = matrix.PostConcat(Read(text));
        return matrix;
    }

    /// <summary>
    /// The step written last acts first: "translate(10) scale(2)" takes x = 3 to 6, then to 16.
    /// </summary>
    static SKMatrix Read(string text)
    {
        var matrix = SKMatrix.Identity;
        foreach (Match step in Steps.Matches(text))
        {
            var n = step.Groups[2].Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
            // SVG lists a matrix by columns but SKMatrix takes rows, hence the order 0, 2, 4, 1,
            // 3, 5.
            matrix = matrix.PreConcat(step.Groups[1].Value switch
            {
                "translate" => SKMatrix.CreateTranslation(n[0], n.Length > 1 ? n[1] : 0),
                "scale" => SKMatrix.CreateScale(n[0], n.Length > 1 ? n[1] : n[0]),
                "rotate" => n.Length > 1 ? SKMatrix.CreateRotationDegrees(n[0], n[1], n[2]) : SKMatrix.CreateRotationDegrees(n[0]),
                "matrix" => new(n[0], n[2], n[4], n[1], n[3], n[5], 0, 0, 1),
                "skewX" => SKMatrix.CreateSkew(MathF.Tan(n[0] * MathF.PI / 180), 0),
                "skewY" => SKMatrix.CreateSkew(0, MathF.Tan(n[0] * MathF.PI / 180)),
                var other => throw new InvalidDataException($"\"{other}\" is no way to place a group."),
            });
        }
        return matrix;
    }
}
