namespace Corvel.Engine;

using System.Numerics;

/// <summary>Turns between degrees and rotations.</summary>
public static class Angles
{
    const float Degree = MathF.PI / 180;

    /// <summary>A turn in the picture's plane.</summary>
    public static Quaternion Turn(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * Degree);

    /// <summary>A turn about z first, then x, then y, in degrees.</summary>
    public static Quaternion Euler(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    /// <summary>The degrees from which <see cref="Euler"/> makes the rotation.</summary>
    public static Vector3 ToEuler(Quaternion q) => new Vector3(
        MathF.Asin(Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1)),
        MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)),
        MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z))) / Degree;

    /// <summary>The part of a rotation that lies in the picture's plane, from -180 to 180 degrees.</summary>
    public static float AboutZ(Quaternion rotation) => MathF.Atan2(
        2 * (rotation.W * rotation.Z + rotation.X * rotation.Y),
        1 - 2 * (rotation.Y * rotation.Y + rotation.Z * rotation.Z)) / Degree;

    /// <summary>The shortest way from one angle to another, from -180 to 180 degrees.</summary>
    public static float Difference(float from, float to) => MathF.IEEERemainder(to - from, 360);
}
