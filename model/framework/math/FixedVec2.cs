/*
 * Does plane geometry on pairs of FixedPoint values. Lengths, distances and normalising rest on
 * SqrMagnitude and its root, and both Equals overloads defer to the == operator. X and Y can be
 * changed in place, but the operators and static methods return new values and leave their
 * operands alone.
 */
namespace Orlend.Sdk.Math;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>A point or a direction in the plane, in fixed-point numbers.</summary>
public struct FixedVec2 : IEquatable<FixedVec2>
{
    public FixedPoint X;
    public FixedPoint Y;

    public FixedVec2(FixedVec2 other) => this = other;

    public FixedVec2(FixedPoint x, FixedPoint y) => (X, Y) = (x, y);

    /// <summary>
    /// Computed from X and Y on each read and kept out of the JSON, so only the two fields are
    /// saved.
    /// </summary>
    [JsonIgnore] public readonly FixedPoint Magnitude => FixedPoint.Sqrt(SqrMagnitude);
    [JsonIgnore] public readonly FixedPoint SqrMagnitude => X * X + Y * Y;

    public static bool operator ==(FixedVec2 a, FixedVec2 b) => a.X == b.X && a.Y == b.Y;
    public static bool operator !=(FixedVec2 a, FixedVec2 b) => !(a == b);
    public static FixedVec2 operator +(FixedVec2 a, FixedVec2 b) => new(a.X + b.X, a.Y + b.Y);
    public static FixedVec2 operator -(FixedVec2 a, FixedVec2 b) => new(a.X - b.X, a.Y - b.Y);
    public static FixedVec2 operator -(FixedVec2 a) => new(-a.X, -a.Y);
    /// <summary>
    /// The product of two vectors is a number: (1, 2) * (3, 4) gives 3 + 8 = 11.
    /// </summary>
    public static FixedPoint operator *(FixedVec2 a, FixedVec2 b) => Dot(a, b);
    public static FixedVec2 operator *(FixedVec2 a, FixedPoint scale) => new(a.X * scale, a.Y * scale);
    public static FixedVec2 operator *(FixedPoint scale, FixedVec2 a) => a * scale;
    public static FixedVec2 operator /(FixedVec2 a, FixedPoint divisor) => new(a.X / divisor, a.Y / divisor);

    public static FixedPoint Dot(FixedVec2 a, FixedVec2 b) => a.X * b.X + a.Y * b.Y;

    /// <summary>The vector turned by a right angle.</summary>
    public static FixedVec2 Cross(FixedVec2 v) => new(v.Y, -v.X);

    /// <summary>
    /// The sign tells on which side of a the vector b lies: (1, 0) with (0, 1) gives 1, swapped it
    /// gives -1.
    /// </summary>
    public static FixedPoint Cross(FixedVec2 a, FixedVec2 b) => a.X * b.Y - a.Y * b.X;

    public static FixedVec2 Normalize(FixedVec2 v)
    {
        var magnitude = v.Magnitude;
        // A vector without length has no direction and comes back as (0, 0) instead of being
        // divided by zero.
        return magnitude.Value == 0 ? default : v / magnitude;
    }

    /// <summary>
    /// Alpha is not clamped: from (0, 0) to (10, 20), 0.5 gives (5, 10) and 1.5 runs on to (15,
    /// 30).
    /// </summary>
    public static FixedVec2 Lerp(FixedVec2 a, FixedVec2 b, FixedPoint alpha) =>
        a * (new FixedPoint(1) - alpha) + b * alpha;

    public static FixedPoint Distance(FixedVec2 a, FixedVec2 b) => (b - a).Magnitude;

    /// <summary>The angle between two vectors in radians; 0 when one of them has no length.</summary>
    public static FixedPoint Angle(FixedVec2 a, FixedVec2 b)
    {
        var magnitudes = a.Magnitude * b.Magnitude;
        return magnitudes.Value == 0 ? default : FixedPoint.Acos(Dot(a, b) / magnitudes);
    }

    public static FixedVec2 Abs(FixedVec2 v) => new(FixedPoint.Abs(v.X), FixedPoint.Abs(v.Y));

    public readonly bool Equals(FixedVec2 other) => this == other;

    public override readonly bool Equals(object? obj) => obj is FixedVec2 other && this == other;

    public override readonly int GetHashCode() => unchecked(X.GetHashCode() + (Y.GetHashCode() << 16));

    public override readonly string ToString() =>
        string.Format(CultureInfo.InvariantCulture, "[X:{0:0.000} Y:{1:0.000}]", (double)X, (double)Y);
}
