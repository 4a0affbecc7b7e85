/*
 * Holds a map position as a coordinate array beside a fixed type tag, and compares positions by
 * value.
 */
namespace Orlend.Sdk.Spatial;

using System.Diagnostics.CodeAnalysis;

/// <summary>A place on the globe in the form that maps exchange: longitude first, then latitude.</summary>
[SuppressMessage("Style", "IDE1006", Justification = "The exchange format fixes the member names.")]
public sealed class Point : IEquatable<Point>
{
    public readonly string type = "Point";
    public double[] coordinates = new double[2];

    public Point()
    {
    }

    public Point(double longitude, double latitude) => coordinates = [longitude, latitude];

    public bool Equals(Point? other) =>
        other is not null && coordinates[0] == other.coordinates[0] && coordinates[1] == other.coordinates[1];

    public override bool Equals(object? obj) => Equals(obj as Point);

    /// <summary>
    /// Uses the same two elements as Equals. Changing them while the point is a dictionary key
    /// makes the entry unfindable.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(coordinates[0], coordinates[1]);
}
