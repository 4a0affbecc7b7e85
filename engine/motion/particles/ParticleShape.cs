namespace Corvel.Engine;

/// <summary>Where particles appear, and which way they fly: away from the centre, or upwards from a line or a box.</summary>
public enum ParticleShape { Point, Circle, Ring, Cone, Line, Box }
