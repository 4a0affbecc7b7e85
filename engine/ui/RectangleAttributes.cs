/*
 * Turns four XML attributes into settings of an object's Rectangle. Apply takes one attribute at a
 * time, adds the component if it is missing, and reads names from the two tables or numbers
 * through ValueTexts. It writes through the properties, so a change can refresh the rectangle at
 * once. As margin rewrites anchors and size, the attribute applied last wins where they overlap.
 */
namespace Corvel.Engine;

using System.Numerics;
using System.Xml.Linq;

/// <summary>
/// The short way to write a rectangle, on the object itself: anchor="bottom", pivot="0 1", size="620 160", margin="40". An anchor
/// is a side, a corner, "center" or "stretch", two numbers for a point or four for an area; a side with "stretch" before it
/// runs along that whole side, as in "stretchTop".
/// </summary>
static class RectangleAttributes
{
    static readonly Dictionary<string, Vector2> Points = new(StringComparer.OrdinalIgnoreCase)
    {
        ["center"] = new(.5f, .5f), ["left"] = new(0, .5f), ["right"] = new(1, .5f), ["top"] = new(.5f, 1), ["bottom"] = new(.5f, 0),
        ["topLeft"] = new(0, 1), ["topRight"] = new(1, 1), ["bottomLeft"] = new(0, 0), ["bottomRight"] = new(1, 0),
    };

    static readonly Dictionary<string, (Vector2 Min, Vector2 Max)> Areas = new(StringComparer.OrdinalIgnoreCase)
    {
        ["stretch"] = (new(0, 0), new(1, 1)), ["stretchTop"] = (new(0, 1), new(1, 1)), ["stretchBottom"] = (new(0, 0), new(1, 0)),
        ["stretchLeft"] = (new(0, 0), new(0, 1)), ["stretchRight"] = (new(1, 0), new(1, 1)), ["stretchWide"] = (new(0, .5f), new(1, .5f)), ["stretchHigh"] = (new(.5f, 0), new(.5f, 1)),
    };

    public static bool Has(string name) => name is "anchor" or "pivot" or "size" or "margin";

    /// <summary>
    /// Names other than anchor, pivot and size fall through to the margin branch, so Has must be
    /// asked first.
    /// </summary>
    public static Rectangle Apply(XAttribute attribute, SceneObject target)
    {
        var rectangle = target.GetOrAdd<Rectangle>();
        switch (attribute.Name.LocalName)
        {
            // Looks for size on the same element, so anchor and size give the same result in
            // either order.
            case "anchor": SetAnchor(rectangle, attribute.Value, sized: attribute.Parent!.Attribute("size") is not null); break;
            case "pivot": rectangle.Pivot = Points.TryGetValue(attribute.Value, out var point) ? point : (Vector2)ValueTexts.Read(typeof(Vector2), attribute.Value); break;
            case "size": rectangle.SizeDelta = (Vector2)ValueTexts.Read(typeof(Vector2), attribute.Value); break;
            default: SetMargin(rectangle, (Padding)ValueTexts.Read(typeof(Padding), attribute.Value)); break;
        }
        return rectangle;
    }

    static void SetAnchor(Rectangle rectangle, string text, bool sized)
    {
        (rectangle.AnchorMin, rectangle.AnchorMax) = ReadAnchor(text);
        if (sized) return;
        // Between two anchors the parent says how large it is.
        var (width, height) = (rectangle.AnchorMin.X != rectangle.AnchorMax.X, rectangle.AnchorMin.Y != rectangle.AnchorMax.Y);
        // "stretchTop" without a size differs only in X, so a new rectangle's 100 by 100 becomes 0
        // by 100: as wide as its parent and 100 high.
        rectangle.SizeDelta = new(width ? 0 : rectangle.SizeDelta.X, height ? 0 : rectangle.SizeDelta.Y);
    }

    static (Vector2 Min, Vector2 Max) ReadAnchor(string text)
    {
        if (Points.TryGetValue(text, out var point)) return (point, point);
        if (Areas.TryGetValue(text, out var area)) return area;
        // Four numbers are the lower left, then the upper right point: "0 0 1 .5" is the parent's
        // lower half.
        if (!char.IsLetter(text.FirstOrDefault()) && text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length == 4)
            return (Vector4)ValueTexts.Read(typeof(Vector4), text) is var four ? (new(four.X, four.Y), new(four.Z, four.W)) : default;
        // Text that starts with a letter and is in neither table fails here, with the list of
        // known names.
        if (char.IsLetter(text.FirstOrDefault())) throw new FormatException($"\"{text}\" is no anchor: there are {string.Join(", ", Points.Keys.Concat(Areas.Keys))}");
        var numbers = (Vector2)ValueTexts.Read(typeof(Vector2), text);
        return (numbers, numbers);
    }

    static void SetMargin(Rectangle rectangle, Padding margin)
    {
        (rectangle.AnchorMin, rectangle.AnchorMax) = (Vector2.Zero, Vector2.One);
        rectangle.OffsetMin = new(margin.Left, margin.Bottom);
        // Offsets count to the right and up, so these are negated: 40 on every side leaves
        // SizeDelta at -80, -80.
        rectangle.OffsetMax = new(-margin.Right, -margin.Top);
    }
}
