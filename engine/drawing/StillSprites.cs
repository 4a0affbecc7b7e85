namespace Corvel.Engine;

using SkiaSharp;

/// <summary>
/// Paints the sprites below its object as one picture for as long as none of them changes, at its own place in the order of
/// drawing. The whole may move, and must let nothing through.
/// </summary>
public sealed class StillSprites : Renderer
{
    readonly StillPicture still;
    readonly List<SpriteRenderer> sprites = [];
    int look;

    public StillSprites() => still = new(PaintSprites, isOpaque: true);

    internal override void Draw(Painter painter)
    {
        if (Look() is var next && next != look)
        {
            look = next;
            still.Forget(painter);
            PaintSprites(painter);
        }
        else if (sprites.Count > 0)
        {
            var area = sprites[0].Bounds.ToSkia();
            foreach (var sprite in sprites) area.Union(sprite.Bounds.ToSkia());
            still.Draw(painter, painter.PixelsIn(new(area.Left, -area.Bottom, area.Width, area.Height)), room: 0);
        }
    }

    /// <summary>Finds the sprites, and all that decides how they look beside each other.</summary>
    int Look()
    {
        sprites.Clear();
        var hash = new HashCode();
        var drawables = Stage.Current.Drawables;
        for (var i = 0; i < drawables.Count; i++)
        {
            if (drawables[i].Picture != this || drawables[i] is not SpriteRenderer sprite) continue;
            sprites.Add(sprite);
            hash.Add(sprite.Sprite);
            hash.Add(sprite.Color);
            hash.Add(sprite.Size);
            hash.Add(sprite.Owner.WorldPosition - Owner.WorldPosition);
        }
        return hash.ToHashCode();
    }

    void PaintSprites(Painter painter)
    {
        foreach (var sprite in sprites)
        {
            painter.MoveTo(sprite.Owner.WorldMatrix);
            sprite.Draw(painter);
        }
    }
}
