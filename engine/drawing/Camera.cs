namespace Corvel.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>Shows a part of the world, on the screen or in a texture. Cameras of a higher depth paint over the others.</summary>
public sealed class Camera : Component
{
    public const string MainTag = "MainCamera";

    /// <summary>Half the height that the camera sees, in units of the world.</summary>
    public float OrthographicSize { get; set; } = 9.6f;

    public float Depth { get; set; }

    /// <summary>The object layers that it sees, one bit each.</summary>
    public int CullingMask { get; set; } = -1;

    /// <summary>Painted first; fully transparent: what is there already stays.</summary>
    public Color Background { get; set; } = Color.Clear;

    /// <summary>Where it paints to instead of the screen.</summary>
    public Texture? TargetTexture { get; set; }

    /// <summary>Width by height of what it sees.</summary>
    public float Aspect => TargetTexture is { } texture ? texture.Size.X / texture.Size.Y : Screen.Width / Screen.Height;

    /// <summary>The one tagged as main camera, or the first.</summary>
    public static Camera? Main => Stage.Current.MainCamera;

    /// <summary>The part of the world that is seen when the camera is not turned.</summary>
    public Rect View
    {
        get
        {
            var (center, half) = (Owner.WorldPosition, new Vector2(OrthographicSize * Aspect, OrthographicSize));
            return new(center.X - half.X, center.Y - half.Y, 2 * half.X, 2 * half.Y);
        }
    }

    /// <summary>From the world to the view, which runs from 0,0 at the lower left to 1,1.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point, Owner.WorldToLocal);
        return new(seen.X / (2 * OrthographicSize * Aspect) + .5f, seen.Y / (2 * OrthographicSize) + .5f, seen.Z);
    }

    public Vector3 ViewportToWorld(Vector3 point) => Vector3.Transform(
        new Vector3((point.X - .5f) * 2 * OrthographicSize * Aspect, (point.Y - .5f) * 2 * OrthographicSize, point.Z), Owner.WorldMatrix);

    public Vector3 WorldToScreen(Vector3 point)
    {
        var place = WorldToViewport(point);
        return new(place.X * Target.X, place.Y * Target.Y, place.Z);
    }

    public Vector3 ScreenToWorld(Vector3 point) => ViewportToWorld(new(point.X / Target.X, point.Y / Target.Y, point.Z));

    /// <summary>Paints one picture into the target texture now.</summary>
    public void Render() => Stage.Current.Render(this);

    internal bool Sees(SceneObject thing) => (CullingMask >> thing.Layer & 1) != 0;

    /// <summary>From the world to pixels of an area.</summary>
    internal SKMatrix ViewInto(SKRect area)
    {
        var scale = area.Height / (2 * OrthographicSize);
        return SKMatrix.CreateTranslation(area.MidX, area.MidY)
            .PreConcat(SKMatrix.CreateScale(scale, -scale))
            .PreConcat(Owner.WorldToLocal.ToSkia());
    }

    protected override void OnEnabled() => Stage.Current.Add(this);

    protected override void OnDisabled() => Stage.Current.Remove(this);

    Vector2 Target => TargetTexture?.Size ?? new(Screen.Width, Screen.Height);
}
