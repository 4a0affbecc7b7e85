namespace Corvel.Engine;

using System.Numerics;

/// <summary>
/// A part of a figure that turns about its pin. It is drawn as sheets in a fixed order, between which its own moving parts lie.
/// </summary>
public sealed class FigurePart(string name, Vector2 pivot)
{
    internal readonly record struct Layer(Sprite? Sheet, FigurePart? Part);

    public string Name { get; } = name;

    /// <summary>The pin, in units of the picture from its upper left corner, y downwards.</summary>
    public Vector2 Pivot { get; } = pivot;

    /// <summary>For splinters: the way that a piece has flown from the whole, and its turn in degrees.</summary>
    public Vector3 Flight { get; internal init; }

    internal List<Layer> Layers { get; } = [];

    public IEnumerable<FigurePart> Parts => from layer in Layers where layer.Part is not null select layer.Part;
}
