namespace Corvel.Engine;

using System.Numerics;
using System.Xml.Linq;

/// <summary>
/// The short way to give an object a rectangle: anchor="bottom" size="620 160". An anchor names one or two sides;
/// "stretch" fills the axes that have no side: "left top", "top stretch", "stretch" for both.
/// </summary>
static class RectangleAttributes
{
    /// <returns>False for an attribute that does not belong to a rectangle.</returns>
    public static bool TryRead(XAttribute attribute, SceneObject target, TemplateErrors errors)
    {
        switch (attribute.Name.LocalName)
        {
            case "anchor": errors.Try(attribute, () => SetAnchor(target.GetOrAdd<Rectangle>(), attribute.Value)); return true;
            case "pivot": errors.Try(attribute, () => target.GetOrAdd<Rectangle>().Pivot = Read<Vector2>(attribute)); return true;
            case "size": errors.Try(attribute, () => target.GetOrAdd<Rectangle>().SizeDelta = Read<Vector2>(attribute)); return true;
            case "margin": errors.Try(attribute, () => SetMargin(target.GetOrAdd<Rectangle>(), Read<Padding>(attribute))); return true;
            default: return false;
        }
    }

    static T Read<T>(XAttribute attribute) => (T)ValueTexts.Read(typeof(T), attribute.Value);

    static Rectangle SetAnchor(Rectangle rectangle, string words)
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
                default: throw new FormatException($"\"{side}\" is none of left, right, top, bottom, center, stretch");
            }
        }
        (rectangle.AnchorMin, rectangle.AnchorMax) = (new(left, bottom), new(right, top));
        // Along an axis that is filled, the size says how much larger than the parent: nothing, unless a template says so.
        rectangle.SizeDelta *= new Vector2(left == right ? 1 : 0, bottom == top ? 1 : 0);
        return rectangle;
    }

    static Rectangle SetMargin(Rectangle rectangle, Padding margin)
    {
        rectangle.Stretch(margin);
        return rectangle;
    }
}
