/*
 * Computes with triples of FixedPoint values and builds distances, angles and clamping on Dot,
 * Magnitude and Normalize. Multiplying two vectors gives their dot product, while Cross gives a
 * vector. A scale stands on the right of the vector, and Negative takes the place of a unary
 * minus.
 */
namespace Orlend.Sdk.Math;

using Newtonsoft.Json;

/// <summary>A point or a direction in space, in fixed-point numbers.</summary>
public struct FixedVec3 : IEquatable<FixedVec3>
{
    /// <summary>
    /// Never assigned, so it keeps the default with all three parts zero.
    /// </summary>
    public static readonly FixedVec3 Zero;

    public FixedPoint X;
    public FixedPoint Y;
    public FixedPoint Z;

    public FixedVec3(FixedVec3 other) => this = other;

    public FixedVec3(FixedPoint x, FixedPoint y, FixedPoint z) => (X, Y, Z) = (x, y, z);

    [JsonIgnore] public readonly FixedPoint Magnitude => FixedPoint.Sqrt(SqrMagnitude);
    [JsonIgnore] public readonly FixedPoint SqrMagnitude => X * X + Y * Y + Z * Z;

    public static bool operator ==(FixedVec3 a, FixedVec3 b) => a.X == b.X && a.Y == b.Y && a.Z == b.Z;
    public static bool operator !=(FixedVec3 a, FixedVec3 b) => !(a == b);
    public static FixedVec3 operator +(FixedVec3 a, FixedVec3 b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);
    public static FixedVec3 operator -(FixedVec3 a, FixedVec3 b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);
    public static FixedVec3 operator *(FixedVec3 a, FixedPoint scale) => new(a.X * scale, a.Y * scale, a.Z * scale);
    public static FixedPoint operator *(FixedVec3 a, FixedVec3 b) => Dot(a, b);
    public static FixedVec3 operator /(FixedVec3 a, FixedPoint divisor) => new(a.X / divisor, a.Y / divisor, a.Z / divisor);

    public static FixedVec3 Negative(FixedVec3 a) => new(-a.X, -a.Y, -a.Z);

    public static FixedPoint Dot(FixedVec3 a, FixedVec3 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;

    public static FixedPoint Distance(FixedVec3 a, FixedVec3 b) => (b - a).Magnitude;

    /// <summary>
    /// Spares the square root when distances are only compared, but the limit must then be squared
    /// too: a difference of (1, 2, 2) gives 9, not 3.
    /// </summary>
    public static FixedPoint DistanceSquared(FixedVec3 a, FixedVec3 b) => (b - a).SqrMagnitude;

    /// <summary>
    /// The result stands at right angles to both, and swapping the arguments reverses it: (1, 0, 0)
    /// with (0, 1, 0) gives (0, 0, 1).
    /// </summary>
    public static FixedVec3 Cross(FixedVec3 a, FixedVec3 b) =>
        new(a.Y * b.Z - a.Z * b.Y, a.Z * b.X - a.X * b.Z, a.X * b.Y - a.Y * b.X);

    public static FixedVec3 Normalize(FixedVec3 v)
    {
        var magnitude = v.Magnitude;
        return magnitude.Value == 0 ? default : v / magnitude;
    }

    public static FixedVec3 Abs(FixedVec3 v) => new(FixedPoint.Abs(v.X), FixedPoint.Abs(v.Y), FixedPoint.Abs(v.Z));

    /// <summary>The angle between two vectors in radians; 0 when one of them has no length.</summary>
    public static FixedPoint Angle(FixedVec3 a, FixedVec3 b)
    {
        var magnitudes = a.Magnitude * b.Magnitude;
        // The quotient is the cosine of the angle; testing the product first covers either length
        // being zero.
        return magnitudes.Value == 0 ? default : FixedPoint.Acos(Dot(a, b) / magnitudes);
    }

    /// <summary>
    /// Only a longer vector is rescaled: (0, 6, 8) has length 10 and with limit 5 becomes about (0,
    /// 3, 4). The limit must not be negative, as that would reverse the vector.
    /// </summary>
    public static FixedVec3 ClampMagnitude(FixedVec3 vec, FixedPoint maxMagnitude) =>
        maxMagnitude < vec.Magnitude ? Normalize(vec) * maxMagnitude : vec;

    public readonly bool Equals(FixedVec3 other) => this == other;

    public override readonly bool Equals(object? obj) => obj is FixedVec3 other && this == other;

    public override readonly int GetHashCode() =>
        unchecked(X.GetHashCode() + (Y.GetHashCode() << 16) + Z.GetHashCode());
}
