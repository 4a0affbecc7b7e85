namespace Corvel.Engine;

using SkiaSharp;

/// <summary>Shows the particles of the effect on its object, all with one sprite.</summary>
public sealed class ParticleRenderer : Renderer
{
    SKRect[] parts = [];
    SKRotationScaleMatrix[] places = [];
    SKColor[] colors = [];

    /// <summary>What each particle looks like; none: a soft spot of light.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Particles add their light to what is behind them.</summary>
    public bool Glows { get; set; }

    internal override void Draw(Painter painter)
    {
        if (Owner.Get<ParticleSystem>() is not { } effect) return;
        var particles = effect.Particles;
        if (particles.Length == 0) return;
        if (effect.IsInWorld) painter.MoveTo(System.Numerics.Matrix4x4.Identity);
        var largest = 0f;
        foreach (ref readonly var particle in particles) largest = Math.Max(largest, particle.Size);
        var sprite = Sprite ?? Spot.Sprite;
        var image = painter.Pictures.Get(sprite, painter.Scale * largest / Math.Max(sprite.Size.X, sprite.Size.Y));
        image = painter.Colour(Material, image);
        if (parts.Length < particles.Length) Grow(particles.Length);
        var (halfWidth, halfHeight, whole) = (image.Width / 2f, image.Height / 2f, SKRect.Create(image.Width, image.Height));
        var pixels = Math.Max(image.Width, image.Height);
        for (var i = 0; i < parts.Length; i++)
        {
            // The arrays are longer than needed, so that they last: the rest is drawn with no size.
            if (i >= particles.Length)
            {
                places[i] = default;
                colors[i] = default;
                continue;
            }
            ref readonly var particle = ref particles[i];
            parts[i] = whole;
            places[i] = SKRotationScaleMatrix.CreateDegrees(particle.Size / pixels, -particle.Angle, particle.Position.X, -particle.Position.Y, halfWidth, halfHeight);
            colors[i] = particle.Color.ToSkia();
        }
        painter.Draw(image, parts, places, colors, Glows);
    }

    void Grow(int wanted)
    {
        var room = 16;
        while (room < wanted) room *= 2;
        (parts, places, colors) = (new SKRect[room], new SKRotationScaleMatrix[room], new SKColor[room]);
    }
}
