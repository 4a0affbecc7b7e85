namespace Corvel.Engine;

using System.Text.RegularExpressions;
using System.Xml.Linq;

/// <summary>
/// Counts what has to be drawn before anything is: a few lines can repeat each other so often that no machine comes to an end,
/// or lie so deep within each other that the program does.
/// </summary>
sealed partial class SvgEffort(string name, XElement root)
{
    const int Deepest = 100, Most = 100_000;

    /// <summary>They colour a shape and hold no shapes themselves.</summary>
    static readonly HashSet<string> Gradients = ["linearGradient", "radialGradient"];

    readonly Dictionary<string, XElement> parts = [];
    readonly Dictionary<XElement, (long Shapes, int Depth)> known = [];

    /// <exception cref="InvalidDataException">There are too many shapes, repeated ones counted each time, or they lie too deep.</exception>
    public void Check()
    {
        foreach (var element in root.DescendantsAndSelf())
            if ((string?)element.Attribute("id") is { } id) parts.TryAdd(id, element);
        // A style sheet reaches any number of shapes.
        foreach (var sheet in root.Descendants().Where(element => element.Name.LocalName == "style"))
            if (PartsNamedBy(sheet.Value).Any(part => !Gradients.Contains(part.Name.LocalName)))
                throw new InvalidDataException($"{name}: in a picture from outside, a style sheet may name gradients only.");
        Measure(root, 1);
    }

    /// <param name="depth">How many lie around the element, and around those that refer to it.</param>
    (long Shapes, int Depth) Measure(XElement element, int depth)
    {
        if (!known.TryGetValue(element, out var effort))
        {
            if (depth > Deepest) throw TooDeep();
            effort = (1, 1);
            foreach (var inner in element.Elements().Concat(element.Attributes().SelectMany(attribute => PartsNamedBy(attribute.Value))))
            {
                var (shapes, below) = Measure(inner, depth + 1);
                effort = (effort.Shapes + shapes, Math.Max(effort.Depth, below + 1));
                if (effort.Shapes > Most)
                    throw new InvalidDataException($"{name}: more than {Most} shapes are too many for a picture.");
            }
            known[element] = effort;
        }
        return depth + effort.Depth > Deepest + 1 ? throw TooDeep() : effort;
    }

    IEnumerable<XElement> PartsNamedBy(string text) => Reference().Matches(text).Select(match => parts.GetValueOrDefault(match.Groups[1].Value)).OfType<XElement>();

    InvalidDataException TooDeep() => new($"{name}: a picture from outside may not have more than {Deepest} groups inside each other, or repeat itself.");

    /// <summary>A link to a part, or the address of one within a style.</summary>
    [GeneratedRegex("""(?:^\s*|url\s*\(\s*["']?)#([^)"'\s]+)""", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Reference();
}
