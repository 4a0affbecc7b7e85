/*
 * Measures where the letters of each visible text land on the screen and reports those that do not
 * fit. Find drops what the player cannot see, lets FindPlace turn the laid-out size into a screen
 * rectangle, and keeps a text only if Examine returns a complaint. All rectangles here come from
 * ToScreen and count from the upper left corner.
 */
namespace Corvel.Gallery;

using System.Numerics;
using Corvel.DevTools;
using SkiaSharp;

/// <summary>A text that is too long for its place on the screen.</summary>
/// <param name="Place">Of its letters, in units of the screen from the upper left corner.</param>
sealed record CrampedText(Text Text, SKRect Place, string Complaint)
{
    /// <summary>Below that size nobody reads it on a telephone.</summary>
    const float SmallestSize = 24;

    /// <summary>Some strokes stand out of every letter's box.</summary>
    const float Slack = 2;

    /// <summary>Those that the player can see now. Below a popup nobody reads.</summary>
    public static IEnumerable<CrampedText> Find()
    {
        var isPopupOpen = Popups.Visible.Count > 0;
        // The filters run when the result is enumerated, but isPopupOpen is settled at the call,
        // so enumerate before the game moves on.
        return from text in World.FindAll<Text>()
               where text.Enabled && text.Value.Length > 0 && text.Canvas is { Enabled: true } && text.Owner.InParents<IDeveloperView>() is null
               where !isPopupOpen || text.Owner.InParents<Popup>() is not null
               where IsSeen(text)
               let place = FindPlace(text)
               let complaint = Examine(text, place)
               where complaint is not null
               select new CrampedText(text, place, complaint);
    }

    /// <summary>What stands in a template once, however many screens have copies of it.</summary>
    public (string? File, string Name) Origin => (Text.Owner.TemplateFile, Text.Owner.Name);

    /// <summary>
    /// The first complaint that holds wins, and null means that the text fits.
    /// </summary>
    static string? Examine(Text text, SKRect place)
    {
        var (layout, room) = (text.LaidOut, text.Rectangle.Size);
        if (place.Left < -Slack || place.Right > Screen.Width + Slack) return "is cut by the edge of the window";
        if (layout.Size.X > room.X + Slack) return "is wider than its place";
        // A single line may be higher than its place without a complaint.
        if (layout.Lines.Count > 1 && layout.Size.Y > room.Y + Slack) return "is higher than its place";
        if (layout.CutsWords) return "has a word that is cut in two";
        // A text of size 40 may shrink to 24 but not to 22; one meant to be 20 is told only when
        // it falls below 20.
        return layout.Format.Size < Math.Min(SmallestSize, text.Size) ? $"has shrunk from {text.Size:0} to {layout.Format.Size:0}" : null;
    }

    static SKRect FindPlace(Text text)
    {
        var frame = ToScreen(text.Rectangle);
        // Layout sizes are in the text's own units, so the frame's width on the screen gives the
        // factor for both directions; a place without width would divide by zero and keeps 1.
        var scale = text.Rectangle.Width > 0 ? frame.Width / text.Rectangle.Width : 1;
        var (width, height) = (text.LaidOut.Size.X * scale, text.LaidOut.Size.Y * scale);
        var left = text.Align switch { TextAlign.Left => frame.Left, TextAlign.Right => frame.Right - width, _ => frame.MidX - width / 2 };
        var top = text.Vertical switch { VerticalAlign.Top => frame.Top, VerticalAlign.Bottom => frame.Bottom - height, _ => frame.MidY - height / 2 };
        return SKRect.Create(left, top, width, height);
    }

    static SKRect ToScreen(Rectangle rectangle)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rectangle.GetWorldCorners(corners);
        var canvas = rectangle.Owner.InParents<Canvas>()!;
        // Starts inside out, so that the first corner replaces both ends.
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var corner in corners)
        {
            var point = canvas.ToScreen(corner);
            (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        }
        // Canvas points count upwards and SKRect downwards, so the highest point becomes the top:
        // 1900 on a stage 1920 high gives 20.
        return new(low.X, Stage.Current.Height - high.Y, high.X, Stage.Current.Height - low.Y);
    }

    static bool IsSeen(Text text)
    {
        var (alpha, window) = (text.Color.A, SKRect.Create(Screen.Width, Stage.Current.Height));
        for (var above = text.Owner; above is not null; above = above.Parent)
        {
            // Groups multiply: two of .3 leave .09 of a full colour, which counts as unseen.
            if (above.Get<CanvasGroup>() is { Enabled: true } group) alpha *= group.Alpha;
            if (above.Get<Mask>() is { Enabled: true }) window.Intersect(ToScreen(above.Get<Rectangle>()!));
        }
        return alpha > .1f && window.IntersectsWith(ToScreen(text.Rectangle));
    }
}
