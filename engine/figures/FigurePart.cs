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

    /// <param name="figure">Its sheets are called after it.</param>
    internal static FigurePart Read(string figure, BinaryReader page)
    {
        var part = new FigurePart(page.ReadString(), new(page.ReadSingle(), page.ReadSingle())) { Flight = new(page.ReadSingle(), page.ReadSingle(), page.ReadSingle()) };
        for (var left = page.ReadInt32(); left > 0; left--)
            part.Layers.Add(page.ReadBoolean() ? new(null, Read(figure, page)) : new(new Sprite($"{figure}[{part.Name}]", page), null));
        return part;
    }

    internal void Write(BinaryWriter page)
    {
        page.Write(Name);
        foreach (var number in (ReadOnlySpan<float>)[Pivot.X, Pivot.Y, Flight.X, Flight.Y, Flight.Z]) page.Write(number);
        page.Write(Layers.Count);
        foreach (var (sheet, part) in Layers)
        {
            page.Write(part is not null);
            if (part is null) sheet!.Write(page);
            else part.Write(page);
        }
    }
}
