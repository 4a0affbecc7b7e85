namespace Corvel.Engine;

using System.Numerics;

/// <summary>Where an object stands relative to its parent, and the world matrix worked out from it.</summary>
struct Placement()
{
    public Vector3 Position;
    public Quaternion Rotation = Quaternion.Identity;
    public Vector3 Scale = Vector3.One;
    public Matrix4x4 World = Matrix4x4.Identity;
    public bool Moved;

    public readonly Matrix4x4 Local =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);
}
