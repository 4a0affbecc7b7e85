/*
 * Parse runs over the source once and splits it into plain Text and a list of styles, each with
 * the place in Text where it begins. Apply reads one mark: it changes the running style and keeps
 * the former one on a stack, from which Close takes it back. br and sprite put a sign into the
 * text instead. A mark that is refused stays in the text as written. Literal skips all this and
 * keeps one plain style.
 */
namespace Corvel.Engine;

using System.Globalization;
using System.Text;

/// <summary>
/// A text without its markup, and the style of every stretch. Known marks: color, #rrggbb, alpha, size, b, i, u, s, link,
/// sprite and br. Anything else in angle brackets is text.
/// </summary>
public sealed class StyledText
{
    /// <summary>Stands in the text where a picture is.</summary>
    public const char Picture = '\ufffc';

    readonly List<(int Start, TextStyle Style)> styles = [(0, TextStyle.Plain)];

    StyledText(string text) => Text = text;

    public string Text { get; private set; }

    internal IReadOnlyList<(int Start, TextStyle Style)> Styles => styles;

    public static StyledText Literal(string text) => new(Clean(text));

    /// <param name="size">The size that marks with a size of their own are measured against.</param>
    public static StyledText Parse(string source, float size)
    {
        source = Clean(source);
        if (!source.Contains('<')) return new(source);
        var result = new StyledText("");
        var text = new StringBuilder(source.Length);
        var open = new Stack<(string Mark, TextStyle Before)>();
        var style = TextStyle.Plain;
        for (var i = 0; i < source.Length; i++)
        {
            var end = source[i] == '<' ? source.IndexOf('>', i) : -1;
            // A refusal adds only the "<" and goes on with the next sign, so a lone bracket does
            // not swallow a mark that follows it.
            if (end < 0 || !Apply(source.AsSpan(i + 1, end - i - 1), size, open, ref style, text, result.styles))
            {
                text.Append(source[i]);
                continue;
            }
            // After a sprite this ends its stretch at once, so the picture's style covers one
            // sign.
            Begin(result.styles, text.Length, style);
            i = end;
        }
        result.Text = text.ToString();
        return result;
    }

    static string Clean(string text) => ThaiSigns.Restore(text.Contains('\r') ? text.ReplaceLineEndings("\n") : text);

    static void Begin(List<(int Start, TextStyle Style)> styles, int start, TextStyle style)
    {
        // Of several marks at one place only the last entry stays, which keeps the starts strictly
        // rising.
        if (styles[^1].Start == start) styles.RemoveAt(styles.Count - 1);
        styles.Add((start, style));
    }

    static bool Apply(ReadOnlySpan<char> mark, float size, Stack<(string Mark, TextStyle Before)> open, ref TextStyle style, StringBuilder text, List<(int, TextStyle)> styles)
    {
        if (mark.StartsWith("/")) return Close(mark[1..].ToString(), open, ref style);
        if (mark.StartsWith("#"))
        {
            if (!Color.TryParse(mark.ToString(), out var hue)) return false;
            // Pushed as "color", so /color closes it.
            open.Push(("color", style));
            style = style with { Color = hue };
            return true;
        }
        var equals = mark.IndexOf('=');
        var name = (equals < 0 ? mark : mark[..equals]).ToString().ToLowerInvariant();
        var value = equals < 0 ? "" : mark[(equals + 1)..].Trim("\"' ").ToString();
        // A value that cannot be read gives null, and the mark stays text. For alpha the digits go
        // behind six zeros, and only the alpha of the result is laid on the present colour, or on
        // white.
        TextStyle? next = name switch
        {
            "b" => style with { Bold = true },
            "i" => style with { Italic = true },
            "u" => style with { Underlined = true },
            "s" => style with { Struck = true },
            "link" => style with { Link = value },
            "color" when NamedColors.TryParse(value, out var color) => style with { Color = color },
            "alpha" when Color.TryParse("#000000" + value.TrimStart('#'), out var alpha) => style with { Color = (style.Color ?? Color.White).WithAlpha(alpha.A) },
            "size" when ReadScale(value, size) is { } scale => style with { Scale = scale },
            _ => null,
        };
        if (next is { } changed)
        {
            open.Push((name, style));
            style = changed;
            return true;
        }
        if (name == "br")
        {
            text.Append('\n');
            return true;
        }
        // The name is whatever stands before "=", blanks included, hence the second form. Nothing
        // is pushed, so no closing mark belongs to it.
        if (name is "sprite" or "sprite name")
        {
            Begin(styles, text.Length, style with { Sprite = value });
            text.Append(Picture);
            return true;
        }
        return false;
    }

    static bool Close(string name, Stack<(string Mark, TextStyle Before)> open, ref TextStyle style)
    {
        // Only the innermost open mark can be closed: with b and then i open, /b stays text.
        if (!open.TryPeek(out var top) || !top.Mark.Equals(name, StringComparison.OrdinalIgnoreCase)) return false;
        style = open.Pop().Before;
        return true;
    }

    static float? ReadScale(string value, float size)
    {
        var percent = value.EndsWith('%');
        if (!float.TryParse(value.TrimEnd('%', 'p', 'x'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) || number <= 0)
            return null;
        // At a size of 32, "150%" and "48px" both give 1.5.
        return percent ? number / 100 : number / size;
    }
}
