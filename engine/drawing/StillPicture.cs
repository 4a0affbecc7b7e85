namespace Corvel.Engine;

using SkiaSharp;

/// <summary>What never changes, painted once: exactly as large as it is seen, and a little further for a canvas that trembles.</summary>
/// <param name="isOpaque">Nothing lies behind it.</param>
sealed class StillPicture(Action<Painter> paint, bool isOpaque)
{
    SKMatrix paintedAt;
    SKMatrix asked;
    SKRectI area;

    /// <summary>It has been painted directly since it was last kept or forgotten, and at the end no part of it stood in for a better one.</summary>
    bool isWhole;

    /// <param name="seen">What must be there, in pixels of the canvas.</param>
    /// <param name="room">So much further it is painted, for the next times.</param>
    public void Draw(Painter painter, SKRectI seen, int room)
    {
        var place = painter.Canvas.TotalMatrix;
        var image = painter.Pictures.Find(this);
        if (image is null || !HasSameSize(place, paintedAt))
        {
            // A single photograph, a window that is being drawn larger, or what still gets better is not worth a picture.
            var isWorthIt = isWhole && HasSameSize(place, asked);
            asked = place;
            if (!isWorthIt)
            {
                using var glance = painter.Pictures.Look(painter.Pictures.Sight);
                paint(painter);
                isWhole = glance.IsWhole;
                return;
            }
            (paintedAt, area) = (place, SKRectI.Inflate(seen, room, room));
            image = painter.Pictures.Keep(this, 0, painter.PaintApart(area, isOpaque, paint));
            // When it has had to go, so may have what it was painted from.
            isWhole = false;
        }
        float x = place.TransX - paintedAt.TransX, y = place.TransY - paintedAt.TransY;
        if (Covers(seen, x, y)) painter.Lay(image, area.Left + x, area.Top + y);
        else paint(painter);
    }

    /// <summary>For whoever paints something else from now on: it may not all be there yet.</summary>
    public void Forget(Painter painter)
    {
        painter.Pictures.Forget(this);
        isWhole = false;
    }

    static bool HasSameSize(SKMatrix one, SKMatrix other) => (one.ScaleX, one.ScaleY, one.SkewX, one.SkewY) == (other.ScaleX, other.ScaleY, other.SkewX, other.SkewY);

    bool Covers(SKRectI seen, float x, float y) => area.Left + x <= seen.Left && area.Top + y <= seen.Top && area.Right + x >= seen.Right && area.Bottom + y >= seen.Bottom;
}
