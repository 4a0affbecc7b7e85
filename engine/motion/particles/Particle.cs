namespace Corvel.Engine;

using System.Numerics;

/// <summary>One spark of an effect, as it is drawn now.</summary>
/// <param name="Position">In the space of the effect's object, or of the world if the effect says so.</param>
/// <param name="Angle">In degrees, counter-clockwise.</param>
public readonly record struct Particle(Vector3 Position, float Angle, float Size, Color Color);
