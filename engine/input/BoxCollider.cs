namespace Corvel.Engine;

using System.Numerics;

/// <summary>An area of the world that can be found by a point in it, such as the finger's.</summary>
public sealed class BoxCollider : Component
{
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>From the object's place to the middle of the area.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>The point lies in the area; its depth does not matter. An area that has shrunk to nothing holds none.</summary>
    public bool Contains(Vector2 world)
    {
        if (!Matrix4x4.Invert(Owner.WorldMatrix, out var toLocal)) return false;
        var place = Vector2.Transform(world, toLocal) - Offset;
        return MathF.Abs(place.X) <= Size.X / 2 && MathF.Abs(place.Y) <= Size.Y / 2;
    }

    /// <summary>The nearest one at a point of the world, or none.</summary>
    public static BoxCollider? At(Vector2 world)
    {
        BoxCollider? nearest = null;
        foreach (var box in Stage.Current.Boxes)
            if (box.Contains(world) && (nearest is null || box.Owner.WorldPosition.Z < nearest.Owner.WorldPosition.Z))
                nearest = box;
        return nearest;
    }

    protected override void OnEnabled() => Stage.Current.Boxes.Add(this);

    protected override void OnDisabled() => Stage.Current.Boxes.Remove(this);
}
