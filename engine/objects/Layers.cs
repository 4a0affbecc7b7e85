namespace Corvel.Engine;

/// <summary>The names of object layers, by which cameras choose what they show. The game adds its own at the start.</summary>
public static class Layers
{
    const int Most = 32;

    static readonly List<string> Known = ["Default", "UI"];

    public static IReadOnlyList<string> Names => Known;

    /// <summary>Names a further layer, or gives the number of one that has the name.</summary>
    public static int Define(string name)
    {
        if (Known.IndexOf(name) is >= 0 and var known) return known;
        if (Known.Count == Most) throw new InvalidOperationException($"There is no room for layer \"{name}\": a mask holds {Most}.");
        Known.Add(name);
        return Known.Count - 1;
    }

    /// <exception cref="FormatException">No layer has the name.</exception>
    public static int Find(string name) =>
        Known.IndexOf(name) is >= 0 and var layer ? layer : throw new FormatException($"no layer is called \"{name}\": the layers are {string.Join(", ", Known)}");

    /// <summary>The bits of several layers, as cameras take them.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names) mask |= 1 << Find(name);
        return mask;
    }
}
