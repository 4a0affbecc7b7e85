namespace Corvel.Engine;

using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

/// <summary>
/// The short way to give an object a rectangle: anchor="bottom" size="620 160". An anchor names one or two sides;
/// "stretch" fills the axes that have no side: "left top", "top stretch", "stretch" for both. A number is a height, from 0 at
/// the foot to 1: "left 0.6".
/// </summary>
static class RectangleAttributes
{
    /// <summary>In the order in which they build on each other, whatever the order in the file.</summary>
    static readonly (string Name, Action<Rectangle, string> Read)[] Known =
    [
        ("anchor", SetAnchor),
        ("pivot", static (rectangle, text) => rectangle.Pivot = Read<Vector2>(text)),
        ("size", static (rectangle, text) => rectangle.SizeDelta = Read<Vector2>(text)),
        ("margin", static (rectangle, text) => SetMargin(rectangle, Read<Padding>(text))),
    ];

    public static bool Has(string name) => Known.Any(known => known.Name == name);

    public static void Read(XElement element, SceneObject target, TemplateErrors errors)
    {
        foreach (var (name, read) in Known)
            if (element.Attribute(name) is { } attribute)
                errors.Try(attribute, () => { read(target.GetOrAdd<Rectangle>(), attribute.Value); return true; });
    }

    static T Read<T>(string text) => (T)ValueTexts.Read(typeof(T), text);

    static void SetAnchor(Rectangle rectangle, string words)
    {
        var sides = words.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var fill = sides.Contains("stretch") ? (0f, 1f) : (0.5f, 0.5f);
        var ((left, right), (bottom, top)) = (fill, fill);
        foreach (var side in sides)
        {
            switch (side)
            {
                case "left": (left, right) = (0, 0); break;
                case "right": (left, right) = (1, 1); break;
                case "bottom": (bottom, top) = (0, 0); break;
                case "top": (bottom, top) = (1, 1); break;
                case "center" or "stretch": break;
                case var number when float.TryParse(number, CultureInfo.InvariantCulture, out var height): (bottom, top) = (height, height); break;
                default: throw new FormatException($"\"{side}\" is none of left, right, top, bottom, center, stretch, and no height");
            }
        }
        (rectangle.AnchorMin, rectangle.AnchorMax) = (new(left, bottom), new(right, top));
        // Along an axis that is filled, the size says how much larger than the parent: nothing, unless a template says so.
        rectangle.SizeDelta *= new Vector2(left == right ? 1 : 0, bottom == top ? 1 : 0);
    }

    /// <summary>Keeps free room inside the parent, along the axes that are filled.</summary>
    static void SetMargin(Rectangle rectangle, Padding margin)
    {
        var (fillsAcross, fillsUp) = (rectangle.AnchorMin.X != rectangle.AnchorMax.X, rectangle.AnchorMin.Y != rectangle.AnchorMax.Y);
        if (!fillsAcross && !fillsUp)
            throw new FormatException("a margin needs an anchor that fills an axis: anchor=\"stretch\"");
        var (min, max) = (rectangle.OffsetMin, rectangle.OffsetMax);
        rectangle.OffsetMin = new(fillsAcross ? margin.Left : min.X, fillsUp ? margin.Bottom : min.Y);
        rectangle.OffsetMax = new(fillsAcross ? -margin.Right : max.X, fillsUp ? -margin.Top : max.Y);
    }
}
