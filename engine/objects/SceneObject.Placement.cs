namespace Corvel.Engine;

using System.Numerics;

/// <summary>Where the object stands: below its parent, and in the world.</summary>
public sealed partial class SceneObject
{
    Placement placement = new();

    public Vector3 LocalPosition
    {
        get => placement.Position;
        set { if (placement.Position != value) { placement.Position = value; MarkMoved(); } }
    }

    public Quaternion LocalRotation
    {
        get => placement.Rotation;
        set { if (placement.Rotation != value) { placement.Rotation = value; MarkMoved(); } }
    }

    public Vector3 LocalScale
    {
        get => placement.Scale;
        set { if (placement.Scale != value) { placement.Scale = value; MarkMoved(); } }
    }

    /// <summary>The turn in the picture's plane, in degrees, counter-clockwise.</summary>
    public float LocalAngle
    {
        get => Angles.AboutZ(LocalRotation);
        set => LocalRotation = Angles.Turn(value);
    }

    public Vector3 WorldPosition
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent is null ? value : Vector3.Transform(value, Parent.WorldToLocal);
    }

    public Quaternion WorldRotation
    {
        get => Parent is null ? LocalRotation : Parent.WorldRotation * LocalRotation;
        set => LocalRotation = Parent is null ? value : Quaternion.Inverse(Parent.WorldRotation) * value;
    }

    /// <summary>The product of all scales from the root down.</summary>
    public Vector3 WorldScale
    {
        get => Parent is null ? LocalScale : Parent.WorldScale * LocalScale;
        set
        {
            var above = Parent?.WorldScale ?? Vector3.One;
            LocalScale = new(Ratio(value.X, above.X), Ratio(value.Y, above.Y), Ratio(value.Z, above.Z));
        }
    }

    /// <summary>Takes a point of this object into the world.</summary>
    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (placement.Moved)
            {
                placement.World = placement.Local * (Parent?.WorldMatrix ?? Matrix4x4.Identity);
                placement.Moved = false;
            }
            return placement.World;
        }
    }

    /// <summary>Takes a point of the world into this object; an object scaled to nothing maps everything to its origin.</summary>
    public Matrix4x4 WorldToLocal => Matrix4x4.Invert(WorldMatrix, out var inverse) ? inverse : default;

    /// <summary>Counts every change of the world placement, so that a drawer may keep what it worked out.</summary>
    public int PlacementVersion { get; private set; }

    void MarkMoved()
    {
        PlacementVersion++;
        placement.Moved = true;
        foreach (var child in children) child.MarkMoved();
    }

    static float Ratio(float value, float divisor) => divisor == 0 ? 0 : value / divisor;
}
