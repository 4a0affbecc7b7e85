namespace Corvel.Engine;

/// <summary>The names of object layers, by which cameras choose what they show. The game adds its own at the start.</summary>
public static class Layers
{
    const int Most = 32;

    static readonly Lock Gate = new();
    static volatile string[] known = ["Default", "UI"];

    public static IReadOnlyList<string> Names => known;

    /// <summary>Names a further layer, or gives the number of one that has the name.</summary>
    public static int Define(string name)
    {
        lock (Gate)
        {
            if (Array.IndexOf(known, name) is >= 0 and var there) return there;
            if (known.Length == Most)
                throw new InvalidOperationException($"There is no room for layer \"{name}\": a mask holds {Most}.");
            known = [.. known, name];
            return known.Length - 1;
        }
    }

    /// <exception cref="FormatException">No layer has the name.</exception>
    public static int Find(string name) =>
        Array.IndexOf(known, name) is >= 0 and var layer ? layer : throw new FormatException($"no layer is called \"{name}\": the layers are {string.Join(", ", known)}");

    /// <summary>The bits of several layers, as cameras take them.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        var mask = 0;
        foreach (var name in names) mask |= 1 << Find(name);
        return mask;
    }
}
